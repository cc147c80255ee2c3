/*
 * Builds the weapon family from its table and saved rows, and keeps three derived things current:
 * the assault rate, the total attack of the owned weapons and the battle picture. The first two
 * are recomputed on the family's events. The picture follows the worn weapon through an
 * asynchronous load: EquipmentChanged requests it and ShowBattleWeapon swaps it in, so the old
 * picture stays until the new one arrives.
 */
#include "rules/gear/WeaponStatusController.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/families/PointLevelRate.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int FirstWeaponId = 100001;

}  // namespace

void WeaponStatusController::Initialize() {
  const ResourceManager& resource = Director::I().Resource();
  const auto saved = DataStore::Weapon::LoadWeaponStatusData();
  for (const WeaponStatusMasterData& row : Director::I().MasterData().WeaponStatusMasterDataList()) {
    weaponStatusDataList.push_back(std::make_unique<WeaponStatusData>(
        row, WeaponStatusData::FindSaveData(saved, row.Id), resource.GetIconWeapon(row.FileName)));
  }
  LevelUpItemStatusController::Initialize(weaponStatusDataList, DataStore::Weapon::LoadAssaultLevel());

  LoadEquipment(DataStore::Weapon::LoadEquipmentId(), FirstWeaponId);
  // Restoring the worn weapon does not go through EquipmentChanged, so the first picture is
  // fetched directly here.
  battleWeaponFileName = EquipmentWeaponData().BattleFileName();
  battleWeaponSprite = resource.GetBattleWeapon(battleWeaponFileName);

  UpdateAssultRate();
  OnItemPointLevelUp.Subscribe(this, &WeaponStatusController::UpdateAssultRate);
  UpdateTotalAttackValue();
  // Gaining a weapon or levelling one changes the sum, so both events recompute it.
  OnHas.Subscribe(this, &WeaponStatusController::UpdateTotalAttackValue);
  OnLevelUp.Subscribe(this, &WeaponStatusController::UpdateTotalAttackValue);
}

void WeaponStatusController::SaveWeaponData() {
  if (!isDirty) return;
  DataStore::Weapon::SaveWeaponStatusData(SaveRowsOf(weaponStatusDataList));
  DataStore::Weapon::SaveAssaultLevel(ItemPointLevel());
  DataStore::Weapon::SaveEquipmentId(EquipmentId());
  isDirty = false;
}

void WeaponStatusController::SetAttackRate(const std::map<int, float>& valueList) {
  for (const auto& weapon : weaponStatusDataList) {
    // A weapon that the list does not name keeps the rate it had.
    if (const auto found = valueList.find(weapon->Id()); found != valueList.end()) weapon->SetAttackRate(found->second);
  }
  // Summed before the event, so listeners read the new total.
  UpdateTotalAttackValue();
  OnAddAttackValue.Raise();
}

void WeaponStatusController::EquipmentChanged() {
  const std::string& fileName = EquipmentWeaponData().BattleFileName();
  // Weapons that share a picture need no load. A missing picture is requested again even if the
  // name is the same.
  if (battleWeaponSprite && fileName == battleWeaponFileName) return;
  // The callback keeps its own copy of the name, to check on arrival whether that weapon's picture
  // is still wanted.
  Director::I().Resource().LoadBattleWeapon(
      fileName, Guard(this, [this, fileName](const Sprite* sprite) { ShowBattleWeapon(fileName, sprite); }));
}

void WeaponStatusController::ShowBattleWeapon(const std::string& fileName, const Sprite* sprite) {
  // The player may have changed weapons again while the picture loaded.
  if (!sprite || sprite == battleWeaponSprite || fileName != EquipmentWeaponData().BattleFileName()) return;
  // The old picture is released by its name, so this must come before battleWeaponFileName is
  // overwritten.
  if (battleWeaponSprite) Director::I().Resource().ReleaseBattleWeapon(battleWeaponFileName);
  battleWeaponSprite = sprite;
  battleWeaponFileName = fileName;
  OnChangeBattleWeaponSprite.Raise();
}

void WeaponStatusController::UpdateAssultRate() { assultRate = PointLevelRate(AttackUpperRate, ItemPointLevel()); }

// Counts each owned weapon, worn or not, and starts from zero each time, so no change has to be
// tracked as a difference.
void WeaponStatusController::UpdateTotalAttackValue() {
  float total = 0;
  for (const auto& weapon : weaponStatusDataList) {
    if (weapon->Has()) total += weapon->Attack();
  }
  totalAttackValue = total;
}

}  // namespace Vessil::MainGame::Data
