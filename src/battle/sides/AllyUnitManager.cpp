/*
 * Builds the player's party and keeps it in step with the player's data. Initialize summons the
 * hero first, because the followers are set up with a reference to it, then the open comrades and
 * the main guardian, and subscribes to the changes that may follow. Changes to comrades that come
 * while summoning is not possible are left for Reflesh, which compares the data with the party.
 * Each unit is announced through OnAddUnit once it is set up. The targeting queries look at the
 * hero alone and need Initialize to have run.
 */
#include "battle/sides/AllyUnitManager.h"

#include "battle/field/FieldManager.h"
#include "battle/hits/AttackCollision.h"
#include "battle/hits/ShootObject.h"
#include "battle/sides/FollowOffsets.h"
#include "battle/sides/Stances.h"
#include "battle/units/ComradeUnit.h"
#include "battle/units/GuardianUnit.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/comrades/ComradeStatusData.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr float StartPositionX = 35;
/// Cats are drawn large enough for the screens that show them close up.
constexpr float CatScale = 0.45f;

}  // namespace

void AllyUnitManager::Fields(FieldList& field) {
  ObjectManager::Fields(field);
  field("reinforceEffect", reinforceEffect);
}

void AllyUnitManager::CreateOriginalCallback(SoldierUnitBase& original, const std::string& key) {
  // Guardian keys are left out, so their originals keep the scale they came with.
  if (key == HeroName || key == ComradeName) original.SkeletonAnimation().GetNode().SetScale(CatScale);
  ObjectManager::CreateOriginalCallback(original, key);
}

void AllyUnitManager::Initialize(ISoldierUnitManager& opponent, PlayerDataManager& player,
                                 Reference<bool> isPossibleSummon, Reference<bool> isHeroInvincible) {
  opponeneUnitManager = &opponent;
  playerDataManager = &player;
  isPossibleSummonComrade = std::move(isPossibleSummon);

  SummonHeroUnit();
  heroUnit->SetPositionXZ(StartPositionX, FieldManager::GameFieldSize.z * 0.5f);
  heroUnit->SetHeroInvincible(std::move(isHeroInvincible));
  // The hero exists by now, so HeroConditionAttackRate has a value to give.
  player.UpdateAttackRate();
  heroUnit->OnUpdateUnitConditionAttackRate.Subscribe(&player, &PlayerDataManager::UpdateAttackRate);

  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    if (comrade->IsOpen()) {
      SummonComradeUnit(*comrade);
      continue;
    }
    // Captures the comrade's data itself rather than the loop's variable, which is gone by the
    // time the callback runs.
    comrade->OnOpenCallback.Subscribe(this, [this, &joined = *comrade] {
      // If summoning is not possible at that moment nothing is queued: Reflesh later finds an open
      // comrade without a unit and summons it.
      if (isPossibleSummonComrade) SummonComradeUnit(joined);
    });
  }

  CheckGuardianUnit();
  player.GuardianStatusController().OnChangeEquipment.Subscribe(this, &AllyUnitManager::CheckGuardianUnit);
  // Needs the hero, and sets the skills already owned; the subscription below covers only later
  // changes.
  SetSkillValue();
  player.MainSkillManager().OnSkillUpdateCallback.Subscribe(this, &AllyUnitManager::SetSkillValue);
}

void AllyUnitManager::SummonHeroUnit() {
  heroUnit = &GetObject<class HeroUnit>(HeroName);
  heroUnit->SkeletonAnimation().SetSkeletonEntry(Director::I().Resource().GetHeroSkeleton());
  heroUnit->SkeletonAnimation().SetStance(HeroStance);
  heroUnit->Initialize(*opponeneUnitManager, playerDataManager->HeroStatusController(),
                       playerDataManager->WeaponStatusController(), *reinforceEffect);
  // Range and hit queries return this list or an empty one, so it has to hold the current hero.
  heroUnitList = {heroUnit};
  // Raised from within Initialize, so whoever wants to hear of the hero must have subscribed
  // before that. It comes last so that listeners find the hero's status ready.
  OnAddUnit.Raise(*heroUnit);
}

ComradeUnit& AllyUnitManager::SummonComradeUnit(ComradeStatusData& comradeStatusData) {
  ComradeUnit& unit = GetObject<ComradeUnit>(ComradeName);
  SkeletonDataAssetInstance::Replace(unit.SkeletonAnimation(), comradeStatusData.SkeletonEntry());
  // The type is the index into both the stance and the offset list; `at` throws if a type has no
  // entry.
  const auto type = static_cast<std::size_t>(comradeStatusData.Type());
  unit.SkeletonAnimation().SetStance(ComradeStanceList.at(type));
  unit.Initialize(*heroUnit, comradeStatusData, playerDataManager->HeroStatusController());
  unit.PositionOffset(ComradePositionOffsetList.at(type));
  unit.OnShoot.Subscribe(this, &AllyUnitManager::ReportHitsOf);
  comradeUnitList.push_back(&unit);
  OnAddUnit.Raise(unit);
  // A look that loads while summoning is not possible is skipped here and picked up by the
  // comparison in Reflesh.
  comradeStatusData.OnLoadSkeletonEntryCallback.Subscribe(&unit, [this, &unit, &comradeStatusData] {
    if (isPossibleSummonComrade) unit.UpdateSkeletonEntry(comradeStatusData.SkeletonEntry());
  });
  return unit;
}

void AllyUnitManager::ReportHitsOf(ShootObject& shot) {
  // Subscribed for each shot, since it is the projectile that knows what it struck, perhaps well
  // after it was fired.
  shot.OnHitUnit.Subscribe(this, [this](SoldierUnitBase& struck) { OnComradeAttackUnit.Raise(struck); });
}

// Brings the guardian in line with the player's choice. The same id changes nothing, another id
// returns the old unit and summons the new one, and no main guardian only returns the old one.
void AllyUnitManager::CheckGuardianUnit() {
  const GuardianStatusData* main = playerDataManager->GuardianStatusController().MainGuardian();
  if (guardianUnit) {
    if (main && main->Id() == guardianUnit->Number()) return;
    // The key is built first, because the exchange in the next statement clears the pointer it is
    // read from.
    const std::string key = GuardianObjectName(guardianUnit->Number());
    ReturnObject(*std::exchange(guardianUnit, nullptr), key);
  }
  if (main) SummonGuardianUnit();
}

void AllyUnitManager::SummonGuardianUnit() {
  const GuardianStatusController& guardians = playerDataManager->GuardianStatusController();
  const GuardianStatusData& main = *guardians.MainGuardian();
  guardianUnit = &GetObject<class GuardianUnit>(GuardianObjectName(main.Id()));
  guardianUnit->Initialize(*heroUnit, main, guardians, playerDataManager->HeroStatusController());
  // Hidden until the skeleton arrives, which also keeps ObjectUpdate from running it without one.
  guardianUnit->GetNode().SetActive(false);

  // The handle expires if the player changes guardians meanwhile, even back to this one.
  const auto appear = [this, unit = Handle<class GuardianUnit>(guardianUnit)](const SkeletonData* skeleton) {
    // With no skeleton the guardian stays hidden and is never announced to the listeners of
    // OnAddUnit.
    if (!unit || !skeleton) return;
    unit->GetNode().SetActive(true);
    unit->SkeletonAnimation().SetStance(GuardianStance);
    unit->SummonGuardian(skeleton);
    unit->PositionOffset(GuardianPositionOffset);
    unit->OnSlash.Subscribe(this, [this](SoldierUnitBase& struck) { OnComradeAttackUnit.Raise(struck); });
    unit->OnShoot.Subscribe(this, &AllyUnitManager::ReportHitsOf);
    OnAddUnit.Raise(*unit.Get());
  };
  Director::I().SkeletonDataAsset().LoadGuardianSkeleton(main.MasterData().SkeletonName, appear);
}

// Sets every one of these values again on each skill update, so it does not matter which skill
// changed.
void AllyUnitManager::SetSkillValue() {
  const MainSkillManager& skills = playerDataManager->MainSkillManager();
  heroUnit->SetAllEnemyAttack(skills.IsContains(SkillType::AllEnemyAttack));
  // Saturates, so that a value beyond the range of int becomes its limit instead of wrapping.
  heroUnit->SetOneTimeAvoidanceCount(SaturatingCast<int>(skills.GetValue(SkillType::OneTimeAvoidance)));
  heroUnit->SetReviveHitPointRateList(skills.GetParcents(SkillType::Revive));
  heroUnit->SetWithstandAndAttackUpList(skills.GetRates(SkillType::WithstandAndAttackUp));
}

// Empty until the hero has been summoned, so a caller can tell a missing hero from a rate.
std::optional<float> AllyUnitManager::HeroConditionAttackRate() const {
  return heroUnit ? std::optional(heroUnit->UnitConditionAttackRate()) : std::nullopt;
}

void AllyUnitManager::ObjectUpdate() {
  heroUnit->ObjectUpdate();
  // A blow may end the wave, and what follows from that may bring in a comrade.
  for (std::size_t i = 0; i < comradeUnitList.size(); ++i) comradeUnitList[i]->ObjectUpdate();
  // The pointer is set as soon as loading begins, so the active check is needed as well.
  if (guardianUnit && guardianUnit->GetNode().IsActiveSelf()) guardianUnit->ObjectUpdate();
}

void AllyUnitManager::SetHeroPositionX(float positionX) {
  // The hero moves first, as the followers take their places in relation to it.
  heroUnit->SetPositionX(positionX);
  for (ComradeUnit* comrade : comradeUnitList) comrade->SetPositionAdjust();
  if (guardianUnit) guardianUnit->SetPositionAdjust();
}

void AllyUnitManager::Reflesh() {
  SetHeroPositionX(StartPositionX);
  heroUnit->Reflesh();
  for (const auto& comrade : playerDataManager->ComradeStatusController().ComradeStatusDataList()) {
    if (!comrade->IsOpen()) continue;
    // A comrade's unit carries the id of its data as its number, so an open comrade without a
    // match is one that had to wait.
    const auto found = std::ranges::find(comradeUnitList, comrade->Id(), &ComradeUnit::Number);
    ComradeUnit& unit = found != comradeUnitList.end() ? **found : SummonComradeUnit(*comrade);
    const SkeletonData* look = comrade->SkeletonEntry();
    // Replaces the skeleton only if the look differs, which leaves unchanged comrades alone.
    if (!SkeletonDataAssetInstance::IsSame(unit.SkeletonAnimation().Data(), look)) unit.UpdateSkeletonEntry(look);
  }
}

SoldierUnitBase* AllyUnitManager::GetLeaderUnit(Vec3 position, float targetDistance) const {
  // The limit is inclusive: a hero at exactly targetDistance is found.
  return heroUnit->GetDistance(position) <= targetDistance ? heroUnit : nullptr;
}

SoldierUnitBase* AllyUnitManager::GetLeaderUnit(const SoldierUnitBase& soldierUnit, float targetDistance) const {
  return heroUnit->GetDistance(soldierUnit) <= targetDistance ? heroUnit : nullptr;
}

UnitList AllyUnitManager::GetRangeUnits(Vec3 position, float targetDistance) const {
  // Goes through GetLeaderUnit, so the list and the single query cannot disagree about the range.
  return GetLeaderUnit(position, targetDistance) ? heroUnitList : UnitList{};
}

UnitList AllyUnitManager::GetRangeUnits(const SoldierUnitBase& soldierUnit, float targetDistance) const {
  return GetLeaderUnit(soldierUnit, targetDistance) ? heroUnitList : UnitList{};
}

SoldierUnitBase* AllyUnitManager::GetHitUnit(const AttackCollision& attackCollision) const {
  return attackCollision.IsCollision(heroUnit->Collision()) ? heroUnit : nullptr;
}

UnitList AllyUnitManager::GetHitUnits(const AttackCollision& attackCollision) const {
  return GetHitUnit(attackCollision) ? heroUnitList : UnitList{};
}

}  // namespace Vessil::MainGame::Battle
