/*
 * Holds the enemy groups and the background of one ranking battle.
 */
#pragma once

#include <string>
#include <vector>

#include "data/master/EnemyGroupMasterData.h"

namespace Vessil::Data {

/// The waves of a ranking battle.
struct RankingStageContentMasterData {
  int Id = 0;
  std::vector<EnemyGroupMasterData> NormalGroup;
  // Held by value, so each row has exactly one, while the number of normal groups can vary.
  EnemyGroupMasterData BossGroup;
  std::string BackgroundFileName;

  void Fields(auto& field) {
    field("a", Id);
    field("b", NormalGroup);
    field("c", BossGroup);
    field("d", BackgroundFileName);
  }
};

}  // namespace Vessil::Data
