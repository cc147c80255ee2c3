#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The families of special moves; a move may belong to several.
enum class SpecialMoveCategory {
  None = 0,
  CatPad = 1,
  Wisdom = 2,
  Fire = 3,
  Sky = 4,
  Magic = 5,
};

}  // namespace Vessil
