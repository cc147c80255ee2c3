/*
 * Keeps one item of the family worn and lets it be swapped for another owned one. LoadEquipment
 * must run before the worn item is read, and it accepts items that are not owned, unlike
 * SetEquipmentId.
 */
#include "rules/gear/IWeaponArmorStatusController.h"

#include <cassert>

namespace Vessil::MainGame::Data {

void IWeaponArmorStatusController::LoadEquipment(int savedId, int defaultId) {
  equipmentData = Find(savedId);
  if (!equipmentData) equipmentData = Find(defaultId);
  assert(equipmentData && "the table lacks the family's first item");
}

bool IWeaponArmorStatusController::SetEquipmentId(int equipmentId) {
  IWeaponArmorStatus* item = Find(equipmentId);
  if (!item || !item->Has()) return false;
  // Choosing the worn item again succeeds without marking a save or raising the event.
  if (item == equipmentData) return true;
  Dirty();
  equipmentData = item;
  EquipmentChanged();
  OnChangeEquipment.Raise();
  return true;
}

IWeaponArmorStatus* IWeaponArmorStatusController::GetHighestStatusData() const {
  IWeaponArmorStatus* highest = nullptr;
  for (LevelUpItemStatusData* data : LevelUpItemStatusDataList()) {
    auto* item = static_cast<IWeaponArmorStatus*>(data);
    if (item->Has() && (!highest || item->Value() > highest->Value())) highest = item;
  }
  return highest;
}

}  // namespace Vessil::MainGame::Data
