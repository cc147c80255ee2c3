/*
 * Numbers the boosts from 900001 to 900031, with None at 0, and registers those values for the
 * enum helpers.
 */
#pragma once

#include "engine/base/Enum.h"

namespace Vessil {

/// The boosts; each value is the item id of the timed boost.
enum class SpecialStatusType {
  None = 0,
  AdSkip = 900001,
  CanningAutoUpdate = 900002,
  AdventureCapacity1 = 900003,
  ResearchRateUp = 900004,
  DungeonSkip = 900005,
  // The comrade releases are out of order: 11 and 12 come at 900006 and 900007, before 10 at
  // 900008.
  Comrade11Release = 900006,
  Comrade12Release = 900007,
  Comrade10Release = 900008,
  AutoAdventure = 900009,
  SpeedUpPowerUp = 900010,
  DungeonRewardUp = 900011,
  AdventureCapacity2 = 900012,
  AdventureReward1 = 900013,
  AdventureReward2 = 900014,
  ResearchFailureRisingSuccessRateUp = 900015,
  ResearchFailureRewardUp = 900016,
  TrainingTimeShorting1 = 900017,
  TrainingTimeShorting2 = 900018,
  TrainingAdCountUp = 900019,
  ParallelTraining = 900020,
  RankingBattleShopDiscount = 900021,
  RankingBattleShopReflesh = 900022,
  GachaCountUp1 = 900023,
  GachaCountUp2 = 900024,
  HiddenTreasureFragmentDiscount = 900025,
  GemProvidedDaily = 900026,
  PremiumPass = 900027,
  DungeonJump = 900028,
  GachaLevelBoost = 900029,
  ProteinDiscount1 = 900030,
  ProteinDiscount2 = 900031,
};

}  // namespace Vessil

// Two runs are needed because None lies far below the boosts: the first covers 0 alone, the second
// covers 900001 to 900099. A new boost up to 900099 needs no change here, but one beyond it would
// need a wider run.
template <>
inline constexpr std::array Engine::EnumRuns<Vessil::SpecialStatusType>{Engine::EnumRun{0, 0},
                                                                        Engine::EnumRun{900001, 900099}};
