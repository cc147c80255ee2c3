#pragma once

#include <cassert>
#include <iterator>

#include "core/Namespaces.h"
#include "engine/base/Random.h"

/// Everyday draws, from the game's shared generator unless given another.
namespace Vessil::Utility::RandomEx {

/// One of `items`, which must not be empty.
const auto& Select(const auto& items, Random& random = Random::Shared()) {
  assert(!std::empty(items));
  return items[random.Range(0, static_cast<int>(std::size(items)))];
}

/// True with the chance `rate`, from 0 to 1. A sure outcome draws nothing.
inline bool Lottery(float rate) { return rate >= 1 || (rate > 0 && Random::Shared().Value() <= rate); }

}  // namespace Vessil::Utility::RandomEx
