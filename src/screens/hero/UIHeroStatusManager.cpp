/*
 * Sets up the hero's five tabs and switches between them. Join hands what the screen host offers
 * to Initialize, which gives the pages their controllers, then sets up the buttons, then registers
 * the table that pairs each tab with a page and a button. Weapon and Armor share one page object,
 * so OpenContent has to tell that page which kind to show, and has to save its scroll position
 * before the kind changes.
 */
#include "screens/hero/UIHeroStatusManager.h"

#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/FieldList.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"

namespace Vessil::MainGame::UI {

void UIHeroStatusManager::Join(const ScreenHost& host) {
  // The action captures its own copy of the host, so it does not depend on the reference passed to
  // Join when the button is clicked later.
  Initialize(host.player, host.specialMoves, [host] { host.GoToDungeon(DungeonType::TreasureDungeon); });
}

void UIHeroStatusManager::Initialize(PlayerDataManager& player,
                                     const Battle::BattleSpecialMoveManager& battleSpecialMoveManager,
                                     Action<> onClickDungeonButton) {
  weaponArmorContent->Initialize(player.HeroStatusController(), player.WeaponStatusController(),
                                 player.ArmorStatusController());
  specialMoveContent->Initialize(player.SpecialMoveStatusController(), battleSpecialMoveManager);
  tacticsContent->Initialize(player.TacticsStatusController());
  hiddenTreasureContent->Initialize(
      player.HiddenTreasureStatusController(),
      *player.ItemStatusController().GetItemStatusData(ItemType::HiddenTreasureFragment),
      *player.UserStatusManager().GetData(SpecialStatusType::HiddenTreasureFragmentDiscount),
      std::move(onClickDungeonButton));
  // SetWeapon reads the controller that is stored here, and showing a page calls it, so these
  // calls must come before any of the three pages opens.
  weaponArmorContent->FollowWeapon(player.WeaponStatusController());
  specialMoveContent->FollowWeapon(player.WeaponStatusController());
  tacticsContent->FollowWeapon(player.WeaponStatusController());

  weaponButton->Initialize(player, ReleaseContentDefine::WeaponContent(), true);
  armorButton->Initialize(player, ReleaseContentDefine::ArmorContent(), true);
  specialMoveButton->Initialize(player, ReleaseContentDefine::SpecialMoveContent(), true);
  tacticsButton->Initialize(player, ReleaseContentDefine::TacticsContent(), true);
  hiddenTreasureButton->Initialize(player, ReleaseContentDefine::HiddenTreasureContent(), true);

  using enum HeroStatusTab;
  // Weapon and Armor name the same page with different buttons, which is why OpenContent treats a
  // move between them as a change of kind and not of page.
  ChannelManagerBase::Initialize({{Weapon, {weaponArmorContent, weaponButton}},
                                  {Armor, {weaponArmorContent, armorButton}},
                                  {SpecialMove, {specialMoveContent, specialMoveButton}},
                                  {Tactics, {tacticsContent, tacticsButton}},
                                  {HiddenTreasure, {hiddenTreasureContent, hiddenTreasureButton}}},
                                 Weapon);
}

// Going from Weapon to Armor keeps the page open and only stores its scroll position. Going from
// Tactics to Armor, or from Armor to Tactics, closes the current content first.
void UIHeroStatusManager::OpenContent(DialogType type) {
  const auto isGear = [](DialogType tab) { return tab == DialogType::Weapon || tab == DialogType::Armor; };
  if (isGear(NowType()) && isGear(type)) {
    // This must run before SetItemKind, because the page picks where to store the position by its
    // current kind. Done afterwards, the weapon grid's scroll would be saved as the armour's.
    weaponArmorContent->UpdateLastPosition();
  } else {
    CloseContent();
  }
  // The page reads its kind in Open, so it is set before EnterPage.
  if (isGear(type)) weaponArmorContent->SetItemKind(type == DialogType::Weapon ? ItemKind::Weapon : ItemKind::Armor);
  EnterPage(static_cast<int>(type));
}

std::string UIHeroStatusManager::GetTitleText(DialogType type) const {
  // In the order of HeroStatusTab, whose value is the index: Tactics is 3 and gives
  // "Common/Tactics". A tab without a term here makes at() throw.
  static constexpr std::array Terms{"Common/Weapon", "Common/Armor", "Common/SpecialMove", "Common/Tactics",
                                    "Common/HiddenTreasure"};
  return Localization::GetText(Terms.at(static_cast<int>(type)));
}

void UIHeroStatusManager::Fields(FieldList& field) {
  ChannelManagerBase::Fields(field);
  field("weaponArmorContent", weaponArmorContent);
  field("weaponButton", weaponButton);
  field("armorButton", armorButton);
  field("specialMoveContent", specialMoveContent);
  field("specialMoveButton", specialMoveButton);
  field("tacticsContent", tacticsContent);
  field("tacticsButton", tacticsButton);
  field("hiddenTreasureContent", hiddenTreasureContent);
  field("hiddenTreasureButton", hiddenTreasureButton);
}

}  // namespace Vessil::MainGame::UI
