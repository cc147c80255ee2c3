/*
 * Declares the Hero channel's manager and the enum that keys its tabs. The page and button
 * pointers start as null, are offered to the scene through Fields, and are then used without a
 * null check by Initialize and the accessors, so they have to be filled before either is called.
 */
#pragma once

#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelManagerBase.h"
#include "mainscreen/frame/ScreenHost.h"
#include "screens/hero/equipment/UISpecialMoveContent.h"
#include "screens/hero/equipment/UITacticsContent.h"
#include "screens/hero/equipment/UIWeaponArmorContent.h"
#include "screens/hero/treasures/UIHiddenTreasureContent.h"

namespace Vessil::MainGame::UI {

// The order matters: the values run from 0 to 4, index the title terms, and are cast to the page
// number for EnterPage.
enum class HeroStatusTab { Weapon, Armor, SpecialMove, Tactics, HiddenTreasure };

/// The Hero channel: all that the hero can equip. Its first two tabs share one page.
class UIHeroStatusManager : public ChannelManagerBase<HeroStatusTab>, public IScreen {
 public:
  using DialogType = HeroStatusTab;

  void Join(const ScreenHost& host) override;
  // The pages keep pointers to the player's controllers, and a callback keeps a reference to the
  // battle manager, so both must outlive the use of this screen.
  void Initialize(PlayerDataManager& player, const Battle::BattleSpecialMoveManager& battleSpecialMoveManager,
                  Action<> onClickDungeonButton);

  UI::ChannelType ChannelType() const override { return ChannelType::HeroStatus; }
  void OpenContent(DialogType type) override;

  UIWeaponArmorContent& WeaponArmorContent() const { return *weaponArmorContent; }
  UISpecialMoveContent& SpecialMoveContent() const { return *specialMoveContent; }
  UITacticsContent& TacticsContent() const { return *tacticsContent; }
  UIHiddenTreasureContent& HiddenTreasureContent() const { return *hiddenTreasureContent; }
  ChangeDialogButton& ArmorButton() const { return *armorButton; }
  ChangeDialogButton& SpecialMoveButton() const { return *specialMoveButton; }
  ChangeDialogButton& TacticsButton() const { return *tacticsButton; }
  ChangeDialogButton& HiddenTreasureButton() const { return *hiddenTreasureButton; }

  void Fields(FieldList& field) override;

 private:
  std::string GetTitleText(DialogType type) const override;

  // Plain pointers that this class neither creates nor deletes.
  UIWeaponArmorContent* weaponArmorContent = nullptr;
  UISpecialMoveContent* specialMoveContent = nullptr;
  UITacticsContent* tacticsContent = nullptr;
  UIHiddenTreasureContent* hiddenTreasureContent = nullptr;
  ChangeDialogButton *weaponButton = nullptr, *armorButton = nullptr, *specialMoveButton = nullptr;
  ChangeDialogButton *tacticsButton = nullptr, *hiddenTreasureButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
