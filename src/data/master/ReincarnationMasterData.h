#pragma once

#include "core/Namespaces.h"

namespace Vessil::Data {

/// The thresholds of one life.
struct ReincarnationMasterData {
  int ReincarnationCount = 0;  ///< -1 for the step per life beyond the table.
  int PreviousDungeonPossibleHeroLevel = 0;
  int PreviousDungeonLevelStageId = 0;
  int PreviousDungeonGoldStageId = 0;
  int PossibleReincarnationHeroLevel = 0;
  int OpenRankingBattleHeroLevel = 0;

  void Fields(auto& field) {
    field("a", ReincarnationCount);
    field("b", PreviousDungeonPossibleHeroLevel);
    field("c", PreviousDungeonLevelStageId);
    field("d", PreviousDungeonGoldStageId);
    field("e", PossibleReincarnationHeroLevel);
    field("f", OpenRankingBattleHeroLevel);
  }
};

}  // namespace Vessil::Data
