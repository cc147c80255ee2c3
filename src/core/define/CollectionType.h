#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// What a collection is made of.
enum class CollectionType {
  WeaponArmor = 1,
  SpecialMove = 2,
  Tactics = 3,
};

}  // namespace Vessil
