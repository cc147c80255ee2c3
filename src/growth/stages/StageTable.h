#pragma once

#include <map>
#include <span>
#include <unordered_map>
#include <vector>

#include "growth/stages/StageStatusData.h"

namespace Vessil::MainGame::Data {

/// The endless road of stages as the tables lay it out: where each stage id lies and how strong it is. Every cycle
/// starts from the strength at which the one before it ended. Cycles are worked out once, as far as they are asked for.
class StageTable {
 public:
  StageTable() = default;
  /// The rows must outlive the table. Throws `ContentError` if the endless row is missing, or a cycle's stages are not
  /// numbered from 1 without gaps.
  StageTable(std::span<const StageStatusMasterData> statusRows, std::span<const StageContentMasterData> contentRows);

  /// The endless row for a cycle that has none of its own.
  const StageStatusMasterData& Status(int cycle) const;
  int StageCount(int cycle) const { return static_cast<int>(Stages(Status(cycle)).size()); }
  int GetStageId(int cycle, int stage) const { return Reach(cycle).stagesBefore + stage; }
  // Ids below 1 stand for the first stage.
  CycleAndStage Locate(int stageId) const;
  const StageStatusData& Get(int stageId) const;

 private:
  /// What the earlier cycles hand on to one.
  struct CycleStart {
    int stagesBefore = 0;
    BattleStageStatusData carried{1, 1, 1, 1, 1, 1};
  };

  const std::vector<const StageContentMasterData*>& Stages(const StageStatusMasterData& status) const;
  const CycleStart& Reach(int cycle) const;
  StageStatusData Compute(int stageId) const;

  std::span<const StageStatusMasterData> statusRows;
  const StageStatusMasterData* additionStatusData = nullptr;
  std::map<int, std::vector<const StageContentMasterData*>> stageSets;
  mutable std::vector<CycleStart> cycles;
  mutable std::unordered_map<int, StageStatusData> stages;
};

}  // namespace Vessil::MainGame::Data
