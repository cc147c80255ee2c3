/*
 * Picks a stage's waves once, at construction, by the kind of battle, and wraps the wave index at
 * each lookup when the battle loops.
 */
#include "rules/stages/NormalBattleStageData.h"

#include "rules/stages/StageStatusData.h"

namespace Vessil::MainGame::Data {

namespace {

std::vector<EnemyGroupData> Waves(const StageStatusData& stage, StageDataType type) {
  std::vector<EnemyGroupData> waves;
  if (type != StageDataType::BossOnly) {
    for (const EnemyGroupMasterData& group : stage.NormalGroupList()) {
      // Groups without enemies are left out, so a wave's index can be lower than its group's place
      // in the table.
      if (!group.EnemyAppearanceDataList.empty()) {
        waves.emplace_back(group.EnemyAppearanceDataList, EnemyType::Normal, false);
      }
    }
  }
  if (type != StageDataType::NormalLoop) {
    waves.emplace_back(stage.BossGroup().EnemyAppearanceDataList, EnemyType::Normal, true);
  }
  return waves;
}

}  // namespace

// The last base argument copies just the BattleStageStatusData part of the stage.
NormalBattleStageData::NormalBattleStageData(const StageStatusData& stage, StageDataType dataType,
                                             std::vector<int> sacredBoxList, float bossBattleTime)
    : BattleStageData(Waves(stage, dataType), stage.BackgroundFileName(), stage.Name(), stage.Stage, stage),
      dataType(dataType),
      sacredBoxList(std::move(sacredBoxList)),
      bossBattleTime(bossBattleTime) {}

const EnemyGroupData* NormalBattleStageData::GetEnemyGroup(int groupIndex) const {
  // The cursor itself keeps growing; with 3 waves, index 3 gives wave 0 and 4 gives wave 1. The
  // empty check keeps the remainder from dividing by zero.
  if (dataType == StageDataType::NormalLoop && !GroupList().empty()) groupIndex %= static_cast<int>(GroupList().size());
  return BattleStageData::GetEnemyGroup(groupIndex);
}

}  // namespace Vessil::MainGame::Data
