/*
 * Numbers the four gachas from 1; no enumerator has the value 0.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

enum class GachaType {
  WeaponArmor = 1,
  SpecialMove = 2,
  Tactics = 3,
  Guardian = 4,
};

}  // namespace Vessil
