#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The pictures that rich text can show inline.
enum class TextSpriteType {
  Hero = 0,
  Lock = 1,
  Gem = 2,
};

}  // namespace Vessil
