/*
 * Builds the armour family from its table and saved rows, restores the worn piece and derives the
 * heart rate from the item-point level. Initialize must register the items with the base class
 * before LoadEquipment looks them up by id. The rate is computed once at loading and again on each
 * OnItemPointLevelUp.
 */
#include "rules/gear/ArmorStatusController.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int FirstArmorId = 200001;
constexpr int LevelsPerBlock = 100;
constexpr float LowestUpperRate = 1.05f;

}  // namespace

void ArmorStatusController::Initialize() {
  const auto saved = DataStore::Armor::LoadArmorStatusData();
  for (const ArmorStatusMasterData& row : Director::I().MasterData().ArmorStatusMasterDataList()) {
    armorStatusDataList.push_back(std::make_unique<ArmorStatusData>(
        row, ArmorStatusData::FindSaveData(saved, row.Id), Director::I().Resource().GetIconGuard(row.FileName)));
  }
  LevelUpItemStatusController::Initialize(armorStatusDataList, DataStore::Armor::LoadHeartLevel());
  LoadEquipment(DataStore::Armor::LoadEquipmentId(), FirstArmorId);

  UpdateHeartRate();
  OnItemPointLevelUp.Subscribe(this, &ArmorStatusController::UpdateHeartRate);
}

void ArmorStatusController::SaveArmorData() {
  if (!isDirty) return;
  DataStore::Armor::SaveArmorStatusData(SaveRowsOf(armorStatusDataList));
  DataStore::Armor::SaveHeartLevel(ItemPointLevel());
  DataStore::Armor::SaveEquipmentId(EquipmentId());
  isDirty = false;
}

// Multiplies the growth in blocks of 100 levels, each block with a smaller factor. Level 250 gives
// 1.12^100 * 1.11^100 * 1.10^50, then a tenth of that plus 1. The factor falls to 1.05 by the
// eighth block and stays there.
void ArmorStatusController::UpdateHeartRate() {
  NumeralEx growth = 1;
  float upperRate = HitPointUpperRate;
  for (int levels = ItemPointLevel(); levels > 0; levels -= LevelsPerBlock) {
    growth *= NumeralEx::Pow(upperRate, std::min(levels, LevelsPerBlock));
    upperRate = std::max(upperRate + HitPointUpperRisingRate, LowestUpperRate);
  }
  heartRate = growth / 10 + 1;
}

}  // namespace Vessil::MainGame::Data
