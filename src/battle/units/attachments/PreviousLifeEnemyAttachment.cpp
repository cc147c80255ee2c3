/*
 * Builds a boss and its comrades from the record of a previous life and runs them as one group.
 * The constructor splits the attack among them, summons the comrades and ties their fall to the
 * boss's death. From then on Update steps the comrades, which take their lead and their target
 * from here through ILeaderUnit. Clear undoes what the summons put on the pooled enemy.
 */
#include "battle/units/attachments/PreviousLifeEnemyAttachment.h"

#include <algorithm>

#include "battle/ISoldierUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/sides/FollowOffsets.h"
#include "battle/sides/Stances.h"
#include "battle/units/EnemyComradeUnit.h"
#include "battle/units/EnemyUnit.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/task/Waits.h"
#include "engine/templates/Templates.h"
#include "rules/gear/WeaponStatusController.h"

namespace Vessil::MainGame::Battle {

namespace {

using Comrade = PreviousLifeDungeonComradeSaveData;

/// The end of the boss's fall, in which all of them fade.
constexpr float FadeSeconds = 0.4f;

// A record without a list gives an empty span. The span looks into the record, so it must not
// outlive it.
std::span<const Comrade> ComradesOf(const PreviousLifeDungeonSaveData& life) {
  const auto& comrades = life.PreviousLifeDungeonComradeSaveDataList;
  return comrades ? *comrades : std::span<const Comrade>();
}

// Null for an id that the master data does not have; both callers then skip that comrade.
const ComradeStatusMasterData* RowOf(const Comrade& comrade) {
  const auto& rows = Director::I().MasterData().ComradeStatusMasterDataList();
  const auto row = std::ranges::find(rows, static_cast<ComradeType>(comrade.Id), &ComradeStatusMasterData::Type);
  return row == rows.end() ? nullptr : &*row;
}

// An evolution count of 0 goes in as 1. GetSkeletonFileNameList and SummonComrade both name the
// skeleton through here, so the one that is listed is the one that is looked up.
SkeletonName LookOf(const Comrade& comrade, const ComradeStatusMasterData& row) {
  return SkeletonDataAssetManager::CharacterFileName(row.SkeletonFileName, comrade.EvolutionCount + 1, 0);
}

}  // namespace

PreviousLifeEnemyAttachment::PreviousLifeEnemyAttachment(EnemyUnit& enemy, const EnemyUnitManager& enemies,
                                                         ISoldierUnitManager& opponents,
                                                         const WeaponStatusController& weapons,
                                                         const PreviousLifeDungeonSaveData& life)
    : enemyUnit(enemy), opponentUnitManager(opponents), weaponStatusController(weapons) {
  LoadWeapon(life.WeaponId);

  EnemyParameter& boss = enemy.EnemyParameter();
  // Recovers the rates the enemy was summoned with by dividing its status by its master data. With
  // four comrades in the record the attack is split five ways, so an attack rate of 10 becomes 2.
  // The hit points are not split: the boss keeps its own, and the same rate goes to the comrades.
  const NumeralEx hitPointRate = boss.MaxHitPoint() / boss.EnemyMasterData().MaxHitPoint;
  const NumeralEx attackRate = boss.Attack() / boss.EnemyMasterData().Attack / (ComradesOf(life).size() + 1);
  boss.SetStatus(hitPointRate, attackRate);
  for (const Comrade& comrade : ComradesOf(life)) SummonComrade(comrade, enemies, hitPointRate, attackRate);

  enemy.SkeletonAnimation().SetColor(UnitColor);
  enemy.OnSoldierDeadCallback.Subscribe(this, [this] { Start(this, FallWithBoss()); });
}

std::vector<SkeletonName> PreviousLifeEnemyAttachment::GetSkeletonFileNameList(
    const PreviousLifeDungeonSaveData& life) {
  std::vector<SkeletonName> names;
  for (const Comrade& comrade : ComradesOf(life)) {
    if (const ComradeStatusMasterData* row = RowOf(comrade)) names.push_back(LookOf(comrade, *row));
  }
  return names;
}

// An unknown id leaves the boss without a weapon and weaponSprite null, so Clear has nothing to
// release. The sprite arrives through a callback, which Guard ties to this attachment.
void PreviousLifeEnemyAttachment::LoadWeapon(int weaponId) {
  const auto& rows = Director::I().MasterData().WeaponStatusMasterDataList();
  const auto row = std::ranges::find(rows, weaponId, &WeaponStatusMasterData::Id);
  if (row == rows.end()) return;
  weaponFileName = row->BattleFileName;
  Director::I().Resource().LoadBattleWeapon(weaponFileName, Guard(this, [this](const Sprite* sprite) {
                                              weaponSprite = sprite;
                                              enemyUnit.SkeletonAnimation().SetAttachment(HeroUnit::WeaponSlotName,
                                                                                          sprite);
                                            }));
}

void PreviousLifeEnemyAttachment::SummonComrade(const Comrade& comrade, const EnemyUnitManager& enemies,
                                                NumeralEx hitPointRate, NumeralEx attackRate) {
  const ComradeStatusMasterData* row = RowOf(comrade);
  if (!row) return;
  EnemyParameter parameter(enemyUnit.EnemyParameter().EnemyMasterData());
  // The share is divided by the comrade's speed and blows per attack, so that fast attackers gain
  // nothing by it: a share of 6 at speed 1.5 with 2 blows makes 2 a blow, and 2 * 1.5 * 2 is 6
  // again. The base figures are the boss's, not the comrade's.
  parameter.Initialize(hitPointRate, attackRate / (row->BaseAttackSpeed * static_cast<float>(row->AttackCount)),
                       EnemyGrade::Normal, EnemyType::Normal);

  auto& unit = Templates::I().Instantiate<EnemyComradeUnit>("EnemyComradeUnit", *enemyUnit.GetNode().Parent());
  unit.GetNode().SetActive(true);
  unit.SkeletonAnimation().GetNode().SetScale(enemyUnit.SkeletonAnimation().GetNode().Scale());
  const auto type = static_cast<std::size_t>(row->Type);
  unit.SkeletonAnimation().SetStance(ComradeStanceList.at(type));
  unit.Initialize(*this, parameter, row->Type, enemies.GetEnemySkeletonData(LookOf(comrade, *row)));
  unit.PositionOffset(ComradePositionOffsetList.at(type));
  unit.SkeletonAnimation().SetColor(UnitColor);
  enemyComradeUnitList.push_back(&unit);
}

const SoldierUnitBase& PreviousLifeEnemyAttachment::Body() const { return enemyUnit; }

bool PreviousLifeEnemyAttachment::IsStageMovement() const { return enemyUnit.State() == UnitState::Movement; }

// Keeps one target until it dies or is gone, even if it leaves the attack range. While there is
// none, each call searches again, and the result may be null.
SoldierUnitBase* PreviousLifeEnemyAttachment::TargetUnit() {
  if (!targetUnit || !targetUnit->IsAlive()) {
    targetUnit = opponentUnitManager.GetLeaderUnit(enemyUnit, enemyUnit.EnemyParameter().AttackRange());
  }
  return targetUnit;
}

void PreviousLifeEnemyAttachment::Update() {
  for (EnemyComradeUnit* comrade : enemyComradeUnitList) comrade->ObjectUpdate();
}

Task<> PreviousLifeEnemyAttachment::FallWithBoss() {
  for (EnemyComradeUnit* comrade : enemyComradeUnitList) {
    comrade->ForceDead();
    // A dead follower is no longer stepped, so its fall runs on the battle's frames.
    comrade->SkeletonAnimation().SetType(BattleSkeletonAnimation::UpdateType::Update);
  }
  // Follows the boss's first animation track. The handle turns null when the entry is gone, which
  // ends the loop.
  const Handle<TrackEntry> fall = enemyUnit.SkeletonAnimation().FirstItem();
  while (fall) {
    // Stays at 1 until the last 0.4 seconds: in a clip of 1 second, the time 0.8 gives 0.2 / 0.4 =
    // 0.5. The clamp covers both ends.
    const float alpha = std::clamp((fall->AnimationEnd() - fall->TrackTime()) / FadeSeconds, 0.f, 1.f);
    enemyUnit.SkeletonAnimation().SetAlpha(alpha);
    for (EnemyComradeUnit* comrade : enemyComradeUnitList) comrade->SkeletonAnimation().SetAlpha(alpha);
    co_await NextFrame();
  }
}

void PreviousLifeEnemyAttachment::DestroyComrades() {
  // The list is emptied before the loop, so the destructor finds nothing left to destroy after
  // Clear has run.
  for (EnemyComradeUnit* comrade : std::exchange(enemyComradeUnitList, {})) {
    if (!comrade) continue;  // The scene is being torn down.
    comrade->GetNode().SetActive(false);
    comrade->GetNode().Destroy();
  }
}

void PreviousLifeEnemyAttachment::Clear() {
  DestroyComrades();
  // The skeleton goes back to the pool with its unit, and the next enemy to use it must not carry
  // this weapon.
  enemyUnit.SkeletonAnimation().SetAttachment(HeroUnit::WeaponSlotName, nullptr);
  // The hero may hold the same weapon now. Releasing it then would take away a sprite that is
  // still being drawn.
  if (weaponSprite && weaponSprite != weaponStatusController.BattleWeaponSprite()) {
    Director::I().Resource().ReleaseBattleWeapon(weaponFileName);
  }
}

}  // namespace Vessil::MainGame::Battle
