/*
 * Numbers the six dungeons from 1, with 0 for none.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

enum class DungeonType {
  None = 0,
  GoldDungeon = 1,
  MatatabiDungeon = 2,
  TreasureDungeon = 3,
  BossRushDungeon = 4,
  ChallengeDungeon = 5,
  PreviousLifeDungeon = 6,
};

}  // namespace Vessil
