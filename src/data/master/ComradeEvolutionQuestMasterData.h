#pragma once

#include <string>
#include <vector>

#include "data/master/EnemyGroupMasterData.h"

namespace Vessil::Data {

/// The battle that a comrade must win to evolve.
struct ComradeEvolutionQuestMasterData {
  int Id = 0;
  std::vector<EnemyGroupMasterData> NormalGroup;
  EnemyGroupMasterData BossGroup;
  int StrongStageId = 0;  ///< The stage whose strength the enemies take.
  float BattleTime = 0;   ///< Seconds.
  std::string BackgroundFileName;

  void Fields(auto& field) {
    field("a", Id);
    field("b", NormalGroup);
    field("c", BossGroup);
    field("d", StrongStageId);
    field("e", BattleTime);
    field("f", BackgroundFileName);
  }
};

}  // namespace Vessil::Data
