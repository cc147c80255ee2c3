#pragma once

#include <memory>

#include "core/utility/NumeralEx.h"
#include "rules/gear/ArmorStatusData.h"
#include "rules/gear/IWeaponArmorStatusController.h"

namespace Vessil::MainGame::Data {

/// The armour, the piece that the hero wears, and the heart level that they add up to.
class ArmorStatusController : public IWeaponArmorStatusController {
 public:
  static constexpr float HitPointUpperRate = 1.12f;
  /// The change in the growth per level, for each further hundred levels.
  static constexpr float HitPointUpperRisingRate = -0.01f;

  void Initialize();
  void SaveArmorData();

  ArmorStatusData& EquipmentArmorData() const { return static_cast<ArmorStatusData&>(EquipmentData()); }
  ArmorStatusData* GetHighestHitPointData() const { return static_cast<ArmorStatusData*>(GetHighestStatusData()); }
  /// Unlike the other families' rates, it starts at 1.1.
  const NumeralEx& HeartRate() const { return heartRate; }

 private:
  void UpdateHeartRate();

  std::vector<std::unique_ptr<ArmorStatusData>> armorStatusDataList;
  NumeralEx heartRate;
};

}  // namespace Vessil::MainGame::Data
