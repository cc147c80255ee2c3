#pragma once

#include <map>
#include <memory>

#include "core/utility/NumeralEx.h"
#include "rules/gear/IWeaponArmorStatusController.h"
#include "rules/gear/WeaponStatusData.h"

namespace Vessil::MainGame::Data {

/// The weapons, the one in the hero's paw, and the assault level that they add up to.
class WeaponStatusController : public IWeaponArmorStatusController {
 public:
  static constexpr float AttackUpperRate = 1.175f;

  void Initialize();
  void SaveWeaponData();

  WeaponStatusData& EquipmentWeaponData() const { return static_cast<WeaponStatusData&>(EquipmentData()); }
  WeaponStatusData* GetHighestAttackData() const { return static_cast<WeaponStatusData*>(GetHighestStatusData()); }
  /// Follows a change of equipment once the new picture has loaded.
  const Sprite* BattleWeaponSprite() const { return battleWeaponSprite; }

  const NumeralEx& AssultRate() const { return assultRate; }
  /// The sum of the owned weapons' `Attack`.
  const NumeralEx& TotalAttackValue() const { return totalAttackValue; }
  /// The passive skills' factors, by weapon id.
  void SetAttackRate(const std::map<int, float>& valueList);

  Event<> OnChangeBattleWeaponSprite;
  Event<> OnAddAttackValue;

 private:
  void EquipmentChanged() override;
  void ShowBattleWeapon(const std::string& fileName, const Sprite* sprite);
  void UpdateAssultRate();
  void UpdateTotalAttackValue();

  std::vector<std::unique_ptr<WeaponStatusData>> weaponStatusDataList;
  NumeralEx totalAttackValue, assultRate;
  const Sprite* battleWeaponSprite = nullptr;
  std::string battleWeaponFileName;  ///< Of `battleWeaponSprite`.
};

}  // namespace Vessil::MainGame::Data
