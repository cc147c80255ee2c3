#pragma once

#include <vector>

#include "rules/Forward.h"
#include "rules/stages/BattleStageData.h"

namespace Vessil::MainGame::Data {

enum class StageDataType {
  Normal,      ///< The waves, then the boss.
  NormalLoop,  ///< The waves without end, and no boss.
  BossOnly,
};

/// A battle on the main road of stages.
class NormalBattleStageData : public BattleStageData {
 public:
  NormalBattleStageData(const StageStatusData& stage, StageDataType dataType, std::vector<int> sacredBoxList,
                        float bossBattleTime);

  StageType Type() const override { return StageType::Normal; }
  const EnemyGroupData* GetEnemyGroup(int groupIndex) const override;

  StageDataType DataType() const { return dataType; }
  /// The treasures in the boxes that clearing the stage grants.
  const std::vector<int>& SacredBoxList() const { return sacredBoxList; }
  /// Seconds.
  float BossBattleTime() const { return bossBattleTime; }

 private:
  StageDataType dataType;
  std::vector<int> sacredBoxList;
  float bossBattleTime;
};

}  // namespace Vessil::MainGame::Data
