#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// What this game reports to its partner apps.
enum class CooperationMissionType {
  Install = 1,
  HeroLevel50 = 2,
  HeroLevel100 = 3,
  HeroLevel150 = 4,
  HeroLevel200 = 5,
  HeroLevel250 = 6,
  ComradeCount9 = 7,
  BossRush20 = 8,
  EvolutionComradeCount5 = 9,
  ReleaseTactics = 10,
  ReleaseHiddenTreasure = 11,
  UltimateWeapon = 12,
  AdVideo = 13,
  HeroLevel300 = 14,
  HeroLevel350 = 15,
  HeroLevel400 = 16,
};

}  // namespace Vessil
