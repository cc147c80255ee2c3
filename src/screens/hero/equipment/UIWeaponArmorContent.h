#pragma once

#include "core/define/ItemKind.h"
#include "rules/gear/ArmorStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "screens/Forward.h"
#include "screens/details/WeaponArmorStatusDialog.h"
#include "screens/hero/equipment/UILevelUpItemContent.h"

namespace Vessil::MainGame::UI {

/// The one page behind the Weapon and the Armour tab: the hero on his stand, what he has on, and the whole family.
class UIWeaponArmorContent : public UILevelUpItemContent {
 public:
  void Initialize(const HeroStatusController& hero, WeaponStatusController& weapons, ArmorStatusController& armor);
  /// Takes effect at the next `Open`.
  void SetItemKind(ItemKind kind) { itemKind = kind; }
  void Open() override;
  void Close() override;
  /// Remembers how far this kind's grid is scrolled.
  void UpdateLastPosition();

  class WeaponArmorStatusDialog& WeaponArmorStatusDialog() const;

  void Fields(FieldList& field) override;

 private:
  bool IsWeapon() const { return itemKind == ItemKind::Weapon; }
  IWeaponArmorStatusController& LevelUpItemStatusController() const override;
  const NumeralEx& Rate() const override;
  LevelUpItemStatusDialog& Dialog() const override { return WeaponArmorStatusDialog(); }
  LevelUpItemStatusData* DialogItem() const override { return WeaponArmorStatusDialog().StatusData(); }
  void LevelsChanged() override;
  Vec2& LastPosition() { return IsWeapon() ? lastWeaponPosition : lastArmorPosition; }

  void Watch(IWeaponArmorStatusController& family, NoticeIcon& badge);
  void ShowKind();
  void ShowHeroLevel();
  void StatusUpdate();
  /// Null if the player owns none.
  const IWeaponArmorStatus* MarkStrongest();
  void GlideTo(const IWeaponArmorStatus& item);
  void TapItem(LevelUpItemStatusData& item);

  TextEx* heroLevelText = nullptr;
  ItemIcon* equipItemIcon = nullptr;
  CommonButton *equipItemButton = nullptr, *profileButton = nullptr;
  TextEx *equipItemNameText = nullptr, *levelText = nullptr, *statusText = nullptr, *itemPointLevelNameText = nullptr;
  Node* equipPossibleLevelUpIconObject = nullptr;
  std::vector<Image*> typeIconList, statusIconList;
  const Sprite *weaponIcon = nullptr, *armorIcon = nullptr, *attackIcon = nullptr, *hitPointIcon = nullptr;
  Engine::Button* dialogCloseButton = nullptr;
  NoticeIcon *weaponNoticeIcon = nullptr, *armorNoticeIcon = nullptr;
  ProfileDialog* profileDialog = nullptr;

  const HeroStatusController* heroStatusController = nullptr;
  WeaponStatusController* weaponStatusController = nullptr;
  ArmorStatusController* armorStatusController = nullptr;
  ItemKind itemKind = ItemKind::Weapon;
  Vec2 lastWeaponPosition, lastArmorPosition;
  int lastStrongestId = 0;  ///< When the page opened or a level last rose.
};

}  // namespace Vessil::MainGame::UI
