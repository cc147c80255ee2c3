#pragma once

#include <map>
#include <unordered_map>
#include <vector>

#include "rules/stages/StageStatusData.h"

namespace Vessil::MainGame::Data {

/// The endless road of stages as the tables lay it out: where each stage id lies and how strong it is. Every cycle
/// starts from the strength at which the one before it ended. A stage is worked out once, when first asked for.
class StageTable {
 public:
  StageTable() = default;
  /// The rows must outlive the table. Throws `ContentError` if the endless row is missing, or a cycle's stages are not
  /// numbered from 1 without gaps.
  StageTable(const std::vector<StageStatusMasterData>& statusRows,
             const std::vector<StageContentMasterData>& contentRows);

  /// The endless row for a cycle that has none of its own.
  const StageStatusMasterData& Status(int cycle) const { return *AreaOf(cycle).status; }
  int StageCount(int cycle) const { return static_cast<int>(AreaOf(cycle).stages.size()); }
  int GetStageId(int cycle, int stage) const;
  // Ids below 1 stand for the first stage.
  CycleAndStage Locate(int stageId) const;
  const StageStatusData& Get(int stageId) const;

 private:
  /// A row of the cycle table, with its stages and what one whole cycle of it multiplies by.
  struct Area {
    const StageStatusMasterData* status = nullptr;
    std::vector<const StageContentMasterData*> stages;
    NumeralEx hitPointStep, attackStep, goldStep, matatabiStep;
  };

  static Area MakeArea(const StageStatusMasterData& status, const std::vector<StageContentMasterData>& contentRows);
  const Area& AreaOf(int cycle) const;
  /// An endless stage that lists no waves is fought in the land that it is named after.
  const StageContentMasterData& LandOf(const CycleAndStage& place) const;
  BattleStageStatusData CarriedInto(int cycle) const;
  StageStatusData Compute(int stageId) const;

  std::map<int, Area> areas;  ///< By cycle.
  int lastListedCycle = 0;
  mutable std::unordered_map<int, StageStatusData> computed;
};

}  // namespace Vessil::MainGame::Data
