#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "core/define/BuffType.h"
#include "core/define/EnemyGrade.h"
#include "core/define/EnemyType.h"
#include "data/master/EnemyGroupMasterData.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// One wave of a battle. As with any event, a copy has no subscribers, so subscribe once the wave is in its stage.
class EnemyGroupData {
 public:
  EnemyGroupData(std::vector<EnemyAppearanceMasterData> appearances, Vessil::EnemyType enemyType,
                 Vessil::EnemyGrade enemyGrade, bool isBoss, std::vector<BuffType> buffs = {})
      : appearances(std::move(appearances)),
        buffs(std::move(buffs)),
        enemyType(enemyType),
        enemyGrade(enemyGrade),
        isBoss(isBoss),
        isBossField(isBoss) {}
  EnemyGroupData(std::vector<EnemyAppearanceMasterData> appearances, Vessil::EnemyType enemyType, bool isBoss,
                 std::vector<BuffType> buffs = {})
      : EnemyGroupData(std::move(appearances), enemyType, isBoss ? EnemyGrade::Boss : EnemyGrade::Normal, isBoss,
                       std::move(buffs)) {}

  const std::vector<EnemyAppearanceMasterData>& EnemyAppearanceDataList() const { return appearances; }
  Vessil::EnemyType EnemyType() const { return enemyType; }
  Vessil::EnemyGrade EnemyGrade() const { return enemyGrade; }
  bool IsBoss() const { return isBoss; }
  /// Whether the field fades to its boss background when the wave starts.
  bool IsBossField() const { return isBossField; }
  void SetBossFieldFlag(bool value) { isBossField = value; }
  /// What every enemy of the wave carries from the start.
  const std::vector<BuffType>& BuffTypeList() const { return buffs; }

  /// The battle calls this for each enemy that it summons from the wave.
  void OnSummonEnemy(ISummonedEnemy& enemyUnit) const { OnSummonEnemyCallback.Raise(enemyUnit); }

  Event<ISummonedEnemy&> OnSummonEnemyCallback;

 private:
  std::vector<EnemyAppearanceMasterData> appearances;
  std::vector<BuffType> buffs;
  Vessil::EnemyType enemyType;
  Vessil::EnemyGrade enemyGrade;
  bool isBoss;
  bool isBossField;
};

}  // namespace Vessil::MainGame::Data
