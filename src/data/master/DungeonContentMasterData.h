/*
 * Describes the enemies of one dungeon battle as a list of waves, with the boss wave kept apart
 * from them, and names the background.
 */
#pragma once

#include <string>
#include <vector>

#include "data/master/EnemyGroupMasterData.h"

namespace Vessil::Data {

/// The waves of a dungeon battle.
struct DungeonContentMasterData {
  int Id = 0;
  std::vector<EnemyGroupMasterData> Group;
  EnemyGroupMasterData BossGroup;
  std::string BackgroundFileName;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Group);
    field("c", BossGroup);
    field("d", BackgroundFileName);
  }
};

}  // namespace Vessil::Data
