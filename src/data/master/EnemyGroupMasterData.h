#pragma once

#include <vector>

#include "core/Namespaces.h"

namespace Vessil::Data {

/// One kind of enemy within a wave.
struct EnemyAppearanceMasterData {
  int EnemyId = 0;
  int EnemyCount = 0;
  float Distance = 0;     ///< Field units ahead of the hero.
  float RandomRange = 0;  ///< How far that distance may vary.

  void Fields(auto& field) {
    field("a", EnemyId);
    field("b", EnemyCount);
    field("c", Distance);
    field("d", RandomRange);
  }
};

/// One wave of enemies.
struct EnemyGroupMasterData {
  std::vector<EnemyAppearanceMasterData> EnemyAppearanceDataList;

  void Fields(auto& field) { field("a", EnemyAppearanceDataList); }
};

}  // namespace Vessil::Data
