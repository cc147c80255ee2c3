#pragma once

#include "data/master/WeaponStatusMasterData.h"
#include "rules/gear/IWeaponArmorStatus.h"

namespace Vessil::MainGame::Data {

/// A weapon. Passive skills can strengthen single weapons, through `SetAttackRate`.
class WeaponStatusData : public LevelUpItemOf<WeaponStatusMasterData, WeaponStatusSaveData, IWeaponArmorStatus> {
 public:
  WeaponStatusData(const WeaponStatusMasterData& masterData, WeaponStatusSaveData saveData, const Sprite* iconSprite)
      : LevelUpItemOf(masterData, saveData, iconSprite) {}

  // Percent.
  float DefaultAttack() const { return AtLevel(master.BaseAttack, master.RisingAttack); }
  float Attack() const { return attackRate * DefaultAttack(); }
  float DefaultValue() const override { return DefaultAttack(); }
  float Value() const override { return Attack(); }

  /// The factor on the hero's attack while it is equipped.
  float AttackRate() const { return Attack() / 100 + 1; }
  /// Sets the skills' factor on `Attack`.
  void SetAttackRate(float rate) { attackRate = rate; }
  const std::string& BattleFileName() const { return master.BattleFileName; }

 private:
  float attackRate = 1;
};

}  // namespace Vessil::MainGame::Data
