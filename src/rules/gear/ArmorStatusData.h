#pragma once

#include "data/master/ArmorStatusMasterData.h"
#include "rules/gear/IWeaponArmorStatus.h"

namespace Vessil::MainGame::Data {

/// A piece of armour.
class ArmorStatusData : public LevelUpItemOf<ArmorStatusMasterData, ArmorStatusSaveData, IWeaponArmorStatus> {
 public:
  ArmorStatusData(const ArmorStatusMasterData& masterData, ArmorStatusSaveData saveData, const Sprite* iconSprite)
      : LevelUpItemOf(masterData, saveData, iconSprite) {}

  /// Percent.
  float HitPoint() const { return AtLevel(master.BaseHitPoint, master.RisingHitPoint); }
  float Value() const override { return HitPoint(); }
  /// The factor on the hero's hit points while it is equipped.
  float HitPointRate() const { return HitPoint() / 100 + 1; }
};

}  // namespace Vessil::MainGame::Data
