#pragma once

#include "rules/families/LevelUpItemStatusController.h"
#include "rules/gear/IWeaponArmorStatus.h"

namespace Vessil::MainGame::Data {

/// A family of which the hero always wears exactly one item. A new player wears the first before owning it.
class IWeaponArmorStatusController : public LevelUpItemStatusController {
 public:
  IWeaponArmorStatus& EquipmentData() const { return *equipmentData; }
  int EquipmentId() const { return equipmentData->Id(); }
  /// False for an item that is unknown or not owned.
  bool SetEquipmentId(int equipmentId);
  /// The owned item of the highest value, the first of equals; null while none is owned.
  IWeaponArmorStatus* GetHighestStatusData() const;

  Event<> OnChangeEquipment;

 protected:
  /// A saved id that the table has lost gives way to `defaultId`.
  void LoadEquipment(int savedId, int defaultId);
  /// Runs before `OnChangeEquipment`.
  virtual void EquipmentChanged() {}

 private:
  IWeaponArmorStatus* Find(int id) const { return static_cast<IWeaponArmorStatus*>(GetDataLevelUpData(id)); }

  IWeaponArmorStatus* equipmentData = nullptr;
};

}  // namespace Vessil::MainGame::Data
