/*
 * Numbers a guardian's attacks, one slash and two sizes of shot, with 0 for none.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

enum class GuardianAttackType {
  None = 0,
  Slash = 1,
  MediumShoot = 2,
  LargeShoot = 3,
};

}  // namespace Vessil
