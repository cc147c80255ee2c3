#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// How a guardian strikes.
enum class GuardianAttackType {
  None = 0,
  Slash = 1,
  MediumShoot = 2,
  LargeShoot = 3,
};

}  // namespace Vessil
