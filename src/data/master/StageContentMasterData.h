/*
 * Describes a stage as a table row, with the boss's group and rates in members of their own.
 */
#pragma once

#include <string>
#include <vector>

#include "data/master/EnemyGroupMasterData.h"

namespace Vessil::Data {

/// One stage of every cycle: its waves and its rates.
struct StageContentMasterData {
  // `GetStageNameAndNumber` takes the largest value in the table as the length of a cycle, so one
  // row with a higher number shifts the names of later stages.
  int Stage = 0;  ///< Its place in the cycle, from 1.
  std::vector<EnemyGroupMasterData> NormalGroupList;
  EnemyGroupMasterData BossGroup;
  float GoldRate = 0;
  float MatatabiRate = 0;
  float HitPointRate = 0;
  float AttackRate = 0;
  float OfflineItemAmount = 0;
  std::string BackgroundFileName;
  int StageNumber = 0;
  float BossHitPointRate = 0;
  float BossAttackRate = 0;

  // The keys have gaps, such as from `e` to `g`, so they cannot be derived from the order.
  void Fields(auto& field) {
    field("a", Stage);
    field("b", NormalGroupList);
    field("c", BossGroup);
    field("d", GoldRate);
    field("e", MatatabiRate);
    field("g", HitPointRate);
    field("h", AttackRate);
    field("m", OfflineItemAmount);
    field("n", BackgroundFileName);
    field("o", StageNumber);
    field("p", BossHitPointRate);
    field("q", BossAttackRate);
  }
};

}  // namespace Vessil::Data
