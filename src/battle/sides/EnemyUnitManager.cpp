/*
 * Summons the enemies of a stage, updates them and pays for their deaths. An enemy leaves in two
 * steps: EnemyDead pays the reward and takes it off the lists of the living, while it goes on
 * being updated; EnemyDisappear later takes it off the last list and returns it to the pool. Both
 * run from the enemy's own callbacks, which SummonEnemy subscribes. Initialize must come first,
 * since summoning uses the opponent, the player's data and the move speed it stores.
 */
#include "battle/sides/EnemyUnitManager.h"

#include "battle/field/FieldManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/overlay/BattleUIManager.h"
#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "engine/field/Camera.h"
#include "rules/PlayerDataManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/items/ItemStatusController.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr int FirstNumber = 100, LastNumber = 1'000'000'000;

}  // namespace

void EnemyUnitManager::Initialize(ISoldierUnitManager& opponent, PlayerDataManager& player, BattleUIManager& battleUI,
                                  MoveCamera& camera) {
  opponentUnitManager = &opponent;
  playerDataManager = &player;
  battleUIManager = &battleUI;
  moveCamera = &camera;
  for (const auto& row : Director::I().MasterData().EnemyStatusMasterDataList())
    enemyStatusMasterDataList[row.Id] = row;

  enemyMoveSpeedData = &player.HeroStatusController().GetNormalData(HeroStatusType::EnemyMoveSpeed);
  // Reaches the enemies already alive; those summoned later read the current value in SummonEnemy.
  enemyMoveSpeedData->OnChangeValue.Subscribe(this, [this] { SetMoveSpeedRate(enemyMoveSpeedData->FloatValue()); });
}

void EnemyUnitManager::StartSummonEnemy(const BattleStageData& battleStageData, const EnemyGroupData& enemyGroupData,
                                        float enemyPosition) {
  constexpr float depth = FieldManager::GameFieldSize.z;
  for (const EnemyAppearanceMasterData& row : enemyGroupData.EnemyAppearanceDataList()) {
    const bool isBoss = KindOf(row.EnemyId).IsBoss;
    const NumeralEx& hitPointRate = isBoss ? battleStageData.BossHitPointRate() : battleStageData.HitPointRate();
    const NumeralEx& attackRate = isBoss ? battleStageData.BossAttackRate() : battleStageData.AttackRate();
    for (int i = 0; i < row.EnemyCount; ++i) {
      const float x = row.Distance + enemyPosition + Random::Shared().Range(0.f, row.RandomRange);
      // Keeps enemies in the middle half of the field's depth: with a depth of 4, z would lie
      // between 1 and 3.
      const float z = depth * 0.25f + Random::Shared().Range(0.f, depth * 0.5f);
      EnemyUnit& enemy = SummonEnemy(row.EnemyId, enemyGroupData.EnemyGrade(), enemyGroupData.EnemyType(), x, z,
                                     hitPointRate, attackRate, enemyGroupData.BuffTypeList());
      // Set after SummonEnemy has returned, so listeners of OnAddUnit run before the drop is
      // known.
      enemy.EnemyParameter().SetDropItem(battleStageData.Gold(), battleStageData.Matatabi());
      enemyGroupData.OnSummonEnemy(enemy);
    }
  }
}

EnemyUnit& EnemyUnitManager::SummonEnemy(int enemyId, EnemyGrade enemyGrade, EnemyType enemyType, float x, float z,
                                         const NumeralEx& hitPointRate, const NumeralEx& attackRate,
                                         const std::vector<BuffType>& buffTypeList) {
  // After 1,000,000,000 the count goes on from 100, which keeps it within an int.
  number = number >= LastNumber ? FirstNumber : number + 1;
  // KindOf throws for an unknown id, before a unit is taken from the pool or put on any list.
  EnemyUnit& enemy = GetObject(KindOf(enemyId).Id);
  enemy.SetPosition({x, 0, z});
  enemy.Summon(*opponentUnitManager, enemyGrade, enemyType, number, hitPointRate, attackRate);
  enemy.OnSoldierDeadCallback.Subscribe(this, [this, &enemy] { EnemyDead(enemy); });
  enemy.OnDisappearCallback.Subscribe(this, &EnemyUnitManager::EnemyDisappear);
  enemy.BuffManager().StartBuff(buffTypeList);
  enemy.SetMoveSpeedRate(enemyMoveSpeedData->FloatValue());
  enemy.SetAttachment(MakeEnemyAttachment(enemy, *this, *opponentUnitManager, *playerDataManager));

  // This list keeps the enemy until it disappears; the two below lose it at its death.
  enemyUnitList.push_back(&enemy);
  aliveEnemyUnitList.push_back(&enemy);
  soldierUnitList.push_back(&enemy);
  // Raised once the enemy is on every list, so listeners that query this side already find it.
  OnAddUnit.Raise(enemy);
  return enemy;
}

const EnemyStatusMasterData& EnemyUnitManager::KindOf(int enemyId) const {
  const auto found = enemyStatusMasterDataList.find(enemyId);
  if (found == enemyStatusMasterDataList.end()) throw std::out_of_range(fmt::format("There is no enemy {}", enemyId));
  return found->second;
}

void EnemyUnitManager::SetMoveSpeedRate(float rate) {
  for (EnemyUnit* enemy : aliveEnemyUnitList) enemy->SetMoveSpeedRate(rate);
}

void EnemyUnitManager::ObjectUpdate() {
  // A copy, because an enemy that disappears during its update is erased from enemyUnitList, which
  // would upset a loop over it. Reversed, so the newest is updated first.
  updating.assign(enemyUnitList.rbegin(), enemyUnitList.rend());
  for (EnemyUnit* enemy : updating) {
    if (enemy) enemy->ObjectUpdate();
  }
}

// Clears the field without going through EnemyDead, so no reward is paid and none of this class's
// removal events are raised here.
void EnemyUnitManager::Reflesh() {
  AllReturn();
  enemyUnitList.clear();
  aliveEnemyUnitList.clear();
  soldierUnitList.clear();
}

void EnemyUnitManager::EnemyDead(EnemyUnit& enemy) {
  // Paid first, while the enemy still stands where it fell: its position is where the icons start.
  PayKillReward(enemy);
  std::erase(aliveEnemyUnitList, &enemy);
  std::erase(soldierUnitList, &enemy);
  OnRemoveUnit.Raise(enemy);
  OnEnemyRemoved.Raise();
  // Checked after the events above, so if one of their listeners summons another enemy, the field
  // does not count as cleared.
  if (aliveEnemyUnitList.empty()) OnAllDeadCallback.Raise();
}

void EnemyUnitManager::EnemyDisappear(EnemyUnit& enemy) {
  std::erase(enemyUnitList, &enemy);
  OnDisappearUnit.Raise(enemy);
  // Comes last, so that listeners of OnDisappearUnit still see the enemy as it was before the pool
  // takes it back.
  ReturnObject(enemy, enemy.EnemyParameter().Id());
}

void EnemyUnitManager::PayKillReward(const EnemyUnit& enemy) const {
  const Vec2 start = moveCamera->Selfcamera().WorldToCanvas(enemy.WorldCenter());
  const auto pay = [&](ItemType type, ItemStatusData& item, const NumeralEx& drop, HeroStatusType rate) {
    const NumeralEx value =
        NumeralEx::Ceil(drop * playerDataManager->HeroStatusController().GetNormalData(rate).Value());
    if (value <= NumeralEx(0)) return;
    // The player owns the amount at once; the icons only bring the shown count up to it. The order
    // matters little to the eye but keeps the reward independent of the flight.
    item.AddReal(value, PaymentType::Free);
    battleUIManager->FlyReward(type, item, value, start);
  };
  const ItemStatusController& items = playerDataManager->ItemStatusController();
  pay(ItemType::Gold, items.GoldStatusData(), enemy.EnemyParameter().DropGold(), HeroStatusType::DropGold);
  pay(ItemType::Matatabi, items.MatatabiStatusData(), enemy.EnemyParameter().DropMatatabi(),
      HeroStatusType::DropMatatabi);
}

}  // namespace Vessil::MainGame::Battle
