/*
 * Wires the parts of a battle together, resets them and steps them. `Initialize` comes first: it
 * hands the parts the others that they need and ends with `Reflesh`, which puts the field at its
 * start. `SetEnemyGroup` then brings in a wave, and each `ObjectUpdate` moves the sides, the
 * special moves, the loose objects and the camera on by one step. The layout binds six of the
 * parts, while the clock, the field, the objects and the effects are reached through
 * `BattleUtility`, whose instance must exist by then.
 */
#include "battle/BattleManager.h"

#include "battle/BattleUtility.h"
#include "battle/field/MoveCamera.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/objects/EffectManager.h"
#include "battle/objects/SacredTreasureBoxObjectManager.h"
#include "battle/overlay/BattleUIManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "battle/units/HeroUnit.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"

namespace Vessil::MainGame::Battle {

void BattleManager::Fields(FieldList& field) {
  field("moveCamera", moveCamera);
  field("allyUnitManager", allyUnitManager);
  field("enemyUnitManager", enemyUnitManager);
  field("specialMoveManager", specialMoveManager);
  field("battleUIManager", battleUIManager);
  field("sacredTreasureBoxObjectManager", sacredTreasureBoxObjectManager);
}

FieldManager& BattleManager::FieldManager() const { return BattleUtility::I()->Field(); }

BattleTimeManager& BattleManager::TimeManager() const { return BattleUtility::I()->Time(); }

void BattleManager::Initialize(PlayerDataManager& playerDataManager, Reference<bool> isBattle,
                               Reference<bool> isPossibleSummonComrade, Reference<bool> isHeroInvincible) {
  const UserStatusManager& user = playerDataManager.UserStatusManager();
  // The gauges listen before the hero joins, and the camera looks for a new comrade after it has been summoned.
  battleUIManager->Initialize(*allyUnitManager, *enemyUnitManager);
  allyUnitManager->Initialize(*enemyUnitManager, playerDataManager, std::move(isPossibleSummonComrade),
                              std::move(isHeroInvincible));
  enemyUnitManager->Initialize(*allyUnitManager, playerDataManager, *battleUIManager, *moveCamera);
  // The option is handed over as a getter, so a change in the settings counts from the next shake
  // on.
  moveCamera->Initialize(Reference<bool>([&user] { return user.IsShakeScreen(); }),
                         playerDataManager.ComradeStatusController(), *allyUnitManager);
  specialMoveManager->Initialize(playerDataManager, *allyUnitManager, *enemyUnitManager);
  sacredTreasureBoxObjectManager->Initialize(playerDataManager, *allyUnitManager, *enemyUnitManager, *moveCamera);
  BattleUtility::I()->Initialize(user, std::move(isBattle));
  // This also drops any timer that the calls above have set.
  Reflesh();
}

// The camera comes last: its offset is measured from where the units stand after their reset, and
// its position is built from that offset.
void BattleManager::Reflesh() {
  BattleUtility& utility = *BattleUtility::I();
  allyUnitManager->Reflesh();
  enemyUnitManager->Reflesh();
  specialMoveManager->Reflesh();
  sacredTreasureBoxObjectManager->Reflesh();
  battleUIManager->Reflesh();
  utility.Time().Reflesh();
  utility.BattleObject().Reflesh();
  utility.Effect().Reflesh();
  moveCamera->SetOffset(*allyUnitManager);  // A comrade that had to wait may just have joined.
  moveCamera->SettingCameraPosition();
}

// The sides move before the camera, so it follows the hero's position of this same step. The clock
// moves last, so that all parts read one and the same `BattleTime()` within a step.
void BattleManager::ObjectUpdate() {
  BattleUtility& utility = *BattleUtility::I();
  allyUnitManager->ObjectUpdate();
  enemyUnitManager->ObjectUpdate();
  specialMoveManager->ObjectUpdate();
  utility.BattleObject().ObjectUpdate();
  moveCamera->ObjectUpdate();
  utility.Time().TimeUpdate();
}

void BattleManager::SetEnemyGroup(const BattleStageData& battleStageData, const EnemyGroupData& enemyGroupData) {
  enemyUnitManager->StartSummonEnemy(battleStageData, enemyGroupData, allyUnitManager->HeroUnit()->Position().x);
  sacredTreasureBoxObjectManager->SetSacredTreasureBox(battleStageData, enemyGroupData);
}

}  // namespace Vessil::MainGame::Battle
