#pragma once

#include "rules/gear/ArmorStatusData.h"
#include "rules/gear/WeaponStatusData.h"
#include "screens/details/LevelUpItemStatusDialog.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

/// A weapon or a piece of armour, and how it compares with the one that the hero has on.
class WeaponArmorStatusDialog : public LevelUpItemStatusDialog {
 public:
  using LevelUpItemStatusDialog::OpenDialog;
  /// `statusData` is a weapon or a piece of armour.
  void OpenDialog(LevelUpItemStatusData& statusData) { Open(statusData, false, {}); }
  void OpenEquipDialog(LevelUpItemStatusData& statusData, Action<> onCloseAction) {
    Open(statusData, true, std::move(onCloseAction));
  }
  /// Null while the dialog is closed.
  IWeaponArmorStatus* StatusData() const { return static_cast<IWeaponArmorStatus*>(Item()); }

  void SetEquipParameter(const WeaponStatusData& weapon);
  void SetEquipParameter(const ArmorStatusData& armor);
  /// The item whose equip button has a badge.
  void SetMaxStatusItemData(int id) { maxPowerItemId = id; }

  void Fields(FieldList& field) override;

 private:
  void SetData() override;
  void SetStatus() override;
  bool IsEquipped() const override { return Item() == &EequipStatus(); }
  bool IsWeapon() const;
  const IWeaponArmorStatus& EequipStatus() const { return IsWeapon() ? *equipWeaponStatus : *equipArmorStatus; }
  void ShowValue();
  void ShowChange();

  TextEx *changeParameter = nullptr, *statusNameText = nullptr, *statusText = nullptr;
  Node* parameterContent = nullptr;
  Image *statusChangeIcon = nullptr, *statusIconImage = nullptr, *typeIconImage = nullptr;
  const Sprite *statusUpSprite = nullptr, *statusDownSprite = nullptr;
  const Sprite *attackSprite = nullptr, *hitPointSprite = nullptr;
  const Sprite *weaponTypeSprite = nullptr, *armorTypeSprite = nullptr;
  NoticeIcon* maxPowerNoticeIcon = nullptr;

  int maxPowerItemId = 0;
  const IWeaponArmorStatus *equipWeaponStatus = nullptr, *equipArmorStatus = nullptr;
};

}  // namespace Vessil::MainGame::UI
