/*
 * Numbers the attacks of enemies: two slashes, 1 and 12, around ten kinds of shot, with 0 for
 * none.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

enum class EnemyAttackType {
  None = 0,
  Slash = 1,
  NormalShoot = 2,
  SpiderWebShoot = 3,
  MucusShoot = 4,
  DragonflyShoot = 5,
  NeedleShoot = 6,
  ButterflyShoot = 7,
  FliesShoot = 8,
  PoisonBallShoot = 9,
  SporeShoot = 10,
  FluffyShoot = 11,
  HeroSlash = 12,
};

}  // namespace Vessil
