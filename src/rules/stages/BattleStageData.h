#pragma once

#include <string>
#include <vector>

#include "core/define/StageType.h"
#include "rules/stages/BattleStageStatusData.h"
#include "rules/stages/EnemyGroupData.h"

namespace Vessil::MainGame::Data {

/// What one battle of any kind fights: its waves with a cursor over them, its scenery and its multipliers. It is made
/// for that battle, and shared between the flow, the battle and whoever keeps score.
class BattleStageData : public Object {
 public:
  virtual StageType Type() const = 0;

  int Index() const { return index; }
  const std::vector<EnemyGroupData>& GroupList() const { return groupList; }
  const std::string& BackgroundFileName() const { return backgroundFileName; }
  const std::string& StageName() const { return stageName; }
  int Stage() const { return stage; }

  const NumeralEx& HitPointRate() const { return status.HitPointRate; }
  const NumeralEx& AttackRate() const { return status.AttackRate; }
  const NumeralEx& BossHitPointRate() const { return status.BossHitPointRate; }
  const NumeralEx& BossAttackRate() const { return status.BossAttackRate; }
  const NumeralEx& Gold() const { return status.Gold; }
  const NumeralEx& Matatabi() const { return status.Matatabi; }

  // Null past the last wave.
  virtual const EnemyGroupData* GetEnemyGroup(int groupIndex) const;
  const EnemyGroupData* GetNow() const { return GetEnemyGroup(index); }
  /// Moves the cursor on first.
  const EnemyGroupData* GetNext() { return GetEnemyGroup(++index); }
  /// Whether the cursor is at a boss wave.
  bool IsBoss() const;

  /// Each kind of enemy once, in order of first appearance.
  std::vector<int> GetEnemyIdList() const;

 protected:
  BattleStageData(std::vector<EnemyGroupData> groupList, std::string backgroundFileName, std::string stageName,
                  int stage, const BattleStageStatusData& status);

 private:
  int index = 0;
  std::vector<EnemyGroupData> groupList;
  std::string backgroundFileName;
  std::string stageName;
  int stage;
  BattleStageStatusData status;
};

}  // namespace Vessil::MainGame::Data
