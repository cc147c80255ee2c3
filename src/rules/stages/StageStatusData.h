#pragma once

#include <string>
#include <vector>

#include "data/master/StageContentMasterData.h"
#include "data/master/StageStatusMasterData.h"
#include "rules/stages/BattleStageStatusData.h"

namespace Vessil::MainGame::Data {

/// Where a stage id lies, and the table rows that describe it.
struct CycleAndStage {
  int Cycle = 0;
  int Stage = 0;  ///< Within the cycle, from 1.
  const StageStatusMasterData* Status = nullptr;
  const StageContentMasterData* Content = nullptr;
};

/// One normal stage with all of its multipliers worked out.
struct StageStatusData : CycleAndStage, BattleStageStatusData {
  int StageId = 0;
  const StageContentMasterData* Land = nullptr;  ///< Whose waves and scenery it has.
  NumeralEx OfflineGold;
  NumeralEx OfflineMatatabi;
  float OfflineItemAmount = 0;

  std::string Name() const;
  const std::vector<EnemyGroupMasterData>& NormalGroupList() const { return Land->NormalGroupList; }
  const EnemyGroupMasterData& BossGroup() const { return Land->BossGroup; }
  const std::string& BackgroundFileName() const { return Land->BackgroundFileName; }
  const std::string& ColorCode() const { return Status->ColorCode; }
};

}  // namespace Vessil::MainGame::Data
