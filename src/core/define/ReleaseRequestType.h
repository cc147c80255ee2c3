/*
 * Numbers the quantities that an unlock condition can test. A ReleaseRule pairs one of these
 * values with a float threshold, and None is the type that a default rule carries.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// What an unlock condition measures.
enum class ReleaseRequestType {
  None = 0,
  AttackLevel = 1,
  HitPointLevel = 2,
  HitPointRecoveryLevel = 3,
  AttackSpeedLevel = 4,
  CriticalRateLevel = 5,
  CriticalAttackRateLevel = 6,
  SuperCriticalRateLevel = 7,
  SuperCriticalAttackRateLevel = 8,
  HeroLevel = 9,
  StageProgress = 10,
  GoldDungeonClear = 11,
  MatatabiDungeonClear = 12,
  TreasureDungeonClear = 13,
  BossRushDungeonClear = 14,
  AssultLevel = 15,
  HeartLevel = 16,
  SmashLevel = 17,
  StrategyLevel = 18,
  // The numbers of the comrade releases do not follow the comrades: 11 and 12 have 19 and 20,
  // while 10 has 23.
  Comrade11Release = 19,
  Comrade12Release = 20,
  MissionProgress = 21,
  ComradeCount = 22,
  Comrade10Release = 23,
  ChallengeDungeonDamage = 24,
  // From here to Comrade12Level the value is 24 plus the comrade's number, so comrade 7 has 31.
  Comrade1Level = 25,
  Comrade2Level = 26,
  Comrade3Level = 27,
  Comrade4Level = 28,
  Comrade5Level = 29,
  Comrade6Level = 30,
  Comrade7Level = 31,
  Comrade8Level = 32,
  Comrade9Level = 33,
  Comrade10Level = 34,
  Comrade11Level = 35,
  Comrade12Level = 36,
  GuardianCount = 37,
  ReincarnationCount = 38,
  OpenLag = 39,
  OpenTraining = 40,
  GetSacredTreasure = 41,
  OpenRankingBattle = 42,
};

}  // namespace Vessil
