/*
 * Teaches drawing from the gacha machines and then equipping and levelling what was drawn, for
 * weapons and armour, special moves and tactics. The three lessons share one path: a first draw if
 * it is due, then the hero's channel, where an item is equipped, all items are levelled and the
 * point level is raised. Small predicates on the controllers decide which of these parts apply, so
 * a player who has already done some of them skips ahead. `CanTeach` asks the same questions
 * beforehand, so that a lesson doesn't begin with nothing to show.
 */
#include "data/release/ReleaseContentDefine.h"
#include "hub/UIManager.h"
#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIconScroll.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "rules/gacha/NormalGachaData.h"
#include "rules/gear/ArmorStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/tactics/TacticsStatusController.h"
#include "screens/details/SpecialMoveStatusDialog.h"
#include "screens/details/TacticsStatusDialog.h"
#include "screens/details/WeaponArmorStatusDialog.h"
#include "screens/hero/UIHeroStatusManager.h"
#include "screens/hero/equipment/UISpecialMoveContent.h"
#include "screens/hero/equipment/UITacticsContent.h"
#include "screens/hero/equipment/UIWeaponArmorContent.h"
#include "shop/UIShopManager.h"
#include "shop/gacha/GachaPanel.h"
#include "shop/gacha/UIGachaContent.h"
#include "tutorial/TutorialManager.h"

namespace Vessil::MainGame::Tutorial {

namespace {

// True if either kind of growth is possible: the family's point level, or the level of at least
// one item.
bool CanGrow(const LevelUpItemStatusController& family) {
  return family.IsPossibleItemPointLevelUp() ||
         std::ranges::any_of(family.LevelUpItemStatusDataList(), &LevelUpItemStatusData::IsPossibleLevelUp);
}

/// Null if the hero wears it already, or owns nothing.
const LevelUpItemStatusData* ToEquip(const IWeaponArmorStatusController& family) {
  const LevelUpItemStatusData* strongest = family.GetHighestStatusData();
  // If the strongest has id 7, a hero wearing 3 gets item 7, and one wearing 7 gets null.
  return strongest && strongest->Id() != family.EquipmentId() ? strongest : nullptr;
}

/// Null if a slot is filled already, or the player owns nothing.
const LevelUpItemStatusData* ToEquip(const SlottedItemController& family) {
  const auto& items = family.LevelUpItemStatusDataList();
  // Takes the first owned item in list order, whatever its strength.
  const auto owned = std::ranges::find_if(items, &LevelUpItemStatusData::Has);
  return owned != items.end() && family.EquipCount() == 0 ? *owned : nullptr;
}

// The family's type picks the `ToEquip` overload: weapons and armour compare with the strongest,
// while slotted items only ask whether every slot is empty.
bool HasWork(const auto& family) { return ToEquip(family) || CanGrow(family); }

// Exactly enough counts: at a price of 300, 300 gems pay and 299 don't.
bool CanPay(const ItemStatusData& gems, const GachaPanel& machine, GachaLotType draw) {
  return gems.RealQuantity() >= machine.GachaData().GetGachaNeedGemCount(draw);
}

}  // namespace

bool TutorialManager::IsFirstDrawDue(const GachaPanel& machine) const {
  return machine.GachaData().TotalCount() <= 0 && CanPay(Item(ItemType::Gem), machine, GachaLotType::LowGacha);
}

// The larger draw is tried first. If the draws cost 100 and 1000, then 1000 gems give the high
// button, 400 the low one and 50 the video.
const Component& TutorialManager::DrawButton(const GachaPanel& machine) const {
  if (CanPay(Item(ItemType::Gem), machine, GachaLotType::HighGacha)) return machine.GachaHighButton();
  if (CanPay(Item(ItemType::Gem), machine, GachaLotType::LowGacha)) return machine.GachaLowButton();
  return machine.AdButton();
}

// False only for a machine that has never been used, whose draw can't be paid for, and whose items
// offer nothing to equip or level. A used machine gives true even without work; the steps then end
// early by themselves.
bool TutorialManager::CanTeach(const GachaPanel& machine) const {
  if (machine.GachaData().TotalCount() > 0 || IsFirstDrawDue(machine)) return true;
  switch (machine.GachaData().GachaType()) {
    case GachaType::SpecialMove: return HasWork(Player().SpecialMoveStatusController());
    case GachaType::Tactics: return HasWork(Player().TacticsStatusController());
    // The weapon and armour machine serves two families, and work in either is enough.
    default: return HasWork(Player().WeaponStatusController()) || HasWork(Player().ArmorStatusController());
  }
}

// Callers check `IsFirstDrawDue` first. It may leave a text open for the way to the shop, which is
// closed on arrival.
Task<> TutorialManager::FirstDraw(GachaPanel* machine) {
  const ItemLotteryManager& lottery = uIManager->ItemLotteryManager();
  uIShopManager->ForceChangeContent(ShopDialogType::Gacha);
  co_await OpenChannel(ChannelType::Shop);
  CloseDialog();
  {
    // The inner scope takes the machine out of the front again before the results are dealt with.
    const Finally front = SetFrontObject(machine->GetNode());
    const Finally draws = SetFrontObject(machine->DrawRow(), true);
    // The step also ends if the draw stops being due, for instance because the gems went
    // elsewhere.
    co_await PointAt(DrawButton(*machine), [&] { return Shown(lottery)() || !IsFirstDrawDue(*machine); });
  }
  // No results on screen means that there is nothing to wait for or close.
  if (!Shown(lottery)()) co_return;
  // A tap on a card would leave its details open under the cover.
  co_await Watch([&] { return !lottery.IsAnimation(); });
  // What was drawn stays bright.
  const Finally front = SetFrontObject(lottery.GetNode());
  // From the left, since the prices of further draws stand above.
  co_await SetFrontAndFingerArrow(&lottery.CloseButtonObject(), Hidden(lottery), WithoutGlow({{-45, 0}, -90}));
}

// Does nothing if the strongest item is worn already. The choice is made once, so the dialog
// opened and the item awaited are the same.
Task<> TutorialManager::EquipStrongest(IWeaponArmorStatusController* family) {
  const LevelUpItemStatusData* strongest = ToEquip(*family);
  if (!strongest) co_return;
  const UIWeaponArmorContent& page = uIHeroStatusManager->WeaponArmorContent();
  WeaponArmorStatusDialog& dialog = page.WeaponArmorStatusDialog();
  co_await OpenDetails(&page.ReinforceIconScroll(), family->GetDataIndex(*strongest), Shown(dialog));
  co_await PointAt(dialog.EquipButton(), [&] { return family->EquipmentId() == strongest->Id(); });
  co_await CloseDetails(&dialog);
}

// `ToEquip` is dereferenced unchecked, so callers must first make sure that it isn't null.
Task<> TutorialManager::EquipFirst(UILevelUpItemContent* page, SlottedItemController* family,
                                   LevelUpItemStatusDialog* dialog) {
  co_await OpenDetails(&page->ReinforceIconScroll(), family->GetDataIndex(*ToEquip(*family)), Shown(*dialog));
  // Any filled slot ends the step, whichever item fills it.
  co_await PointAt(dialog->EquipButton(), [family] { return family->EquipCount() > 0; });
}

// Callers needn't check for work first: with no item ready to level, or an empty list, the end
// condition holds from the start.
Task<> TutorialManager::LevelUpAll(UILevelUpItemContent* page, Family* family) {
  const auto isDone = [family] {
    return std::ranges::none_of(family->LevelUpItemStatusDataList(), &LevelUpItemStatusData::IsPossibleLevelUp);
  };
  return PointAt(page->AllLevelUpButton(), isDone, FromAbove);
}

// Ends when no further point level is possible, so a player who can afford several is kept here
// for all of them.
Task<> TutorialManager::RaisePointLevel(UILevelUpItemContent* page, Family* family) {
  return PointAt(page->ItemPointLevelUpButton(), [family] { return !family->IsPossibleItemPointLevelUp(); });
}

Task<> TutorialManager::WeaponArmorGacha() {
  GachaPanel& machine = uIShopManager->UIGachaContent().WeaponArmorGachaPanel();
  if (IsFirstDrawDue(machine)) {
    co_await Say("StartTutorial_10");
    OpenDialog("StartTutorial_11");
    co_await FirstDraw(&machine);
    co_await Conclude("StartTutorial_11_1", Middle);
  }

  WeaponStatusController& weapons = Player().WeaponStatusController();
  ArmorStatusController& armor = Player().ArmorStatusController();
  // Asked after the draw, since its results may be what gives the player something to do.
  if (!HasWork(weapons) && !HasWork(armor)) co_return;
  UIHeroStatusManager& channel = *uIHeroStatusManager;
  UIWeaponArmorContent& page = channel.WeaponArmorContent();
  co_await Conclude("StartTutorial_12");
  // By way of home, since only an opening channel turns the page from armour to weapons.
  if (NowChannel() == ChannelType::HeroStatus) GoHome();
  // Set while the channel is closed, so that it opens on the weapons.
  channel.ForceChangeContent(HeroStatusTab::Weapon);
  co_await OpenChannel(ChannelType::HeroStatus);

  co_await EquipStrongest(&weapons);
  co_await LevelUpAll(&page, &weapons);
  // The check is for the text, which should appear only if there is a level to raise. The armour
  // below has no text and needs no such check.
  if (weapons.IsPossibleItemPointLevelUp()) {
    OpenDialog("StartTutorial_13", Middle);
    co_await RaisePointLevel(&page, &weapons);
    CloseDialog();
  }
  // The armour tab is visited only if there is something to do on it.
  if (HasWork(armor)) {
    co_await OpenTab(channel, channel.ArmorButton(), HeroStatusTab::Armor);
    co_await EquipStrongest(&armor);
    co_await LevelUpAll(&page, &armor);
    co_await RaisePointLevel(&page, &armor);
  }
  co_await CloseChannel();
}

Task<> TutorialManager::SpecialMoveGacha() {
  GachaPanel& machine = uIShopManager->UIGachaContent().SpecialMoveGachaPanel();
  if (IsFirstDrawDue(machine)) {
    co_await Conclude("StartTutorial_22");
    co_await FirstDraw(&machine);
  }

  // Reached with or without a draw, so moves owned from before are taught as well.
  SpecialMoveStatusController& moves = Player().SpecialMoveStatusController();
  if (!HasWork(moves)) co_return;
  const UIHeroStatusManager& channel = *uIHeroStatusManager;
  UISpecialMoveContent& page = channel.SpecialMoveContent();
  co_await Conclude("StartTutorial_23");
  co_await OpenChannel(ChannelType::HeroStatus);
  co_await OpenTab(channel, channel.SpecialMoveButton(), HeroStatusTab::SpecialMove);
  // `EquipFirst` needs a non-null result, and leaves the dialog open for the caller to close.
  if (ToEquip(moves)) {
    co_await EquipFirst(&page, &moves, &page.SpecialMoveStatusDialog());
    co_await CloseDetails(&page.SpecialMoveStatusDialog());
  }
  co_await LevelUpAll(&page, &moves);
  // The closing texts belong to the point level, so they are left out if it can't be raised.
  if (moves.IsPossibleItemPointLevelUp()) {
    co_await RaisePointLevel(&page, &moves);
    co_await Say("StartTutorial_24", Lower);
    co_await Conclude("StartTutorial_25", Lower);
  }
  co_await CloseChannel();
}

Task<> TutorialManager::StartTacticsTutorial() {
  co_await ReleaseWait(ReleaseContentDefine::TacticsContent());
  // Asked again until the lesson can begin, since the gems may be spent during a dungeon.
  co_await WaitUntil(
      [this] { return IsPossibleStartTutorial() && CanTeach(uIShopManager->UIGachaContent().TacticsGachaPanel()); });
  co_await Run(TutorialType::TacticsTutorial, TacticsSteps());
}

Task<> TutorialManager::TacticsSteps() {
  GoHome();
  GachaPanel& machine = uIShopManager->UIGachaContent().TacticsGachaPanel();
  if (IsFirstDrawDue(machine)) {
    co_await Conclude("TacticsTutorial_1");
    co_await FirstDraw(&machine);
  }

  TacticsStatusController& tactics = Player().TacticsStatusController();
  // After a draw there is usually work; without any, the lesson ends here and `Run` can still
  // record it.
  if (!HasWork(tactics)) co_return;
  const UIHeroStatusManager& channel = *uIHeroStatusManager;
  UITacticsContent& page = channel.TacticsContent();
  co_await Conclude("TacticsTutorial_2");
  co_await OpenChannel(ChannelType::HeroStatus);
  co_await OpenTab(channel, channel.TacticsButton(), HeroStatusTab::Tactics);
  // The dialog that `EquipFirst` leaves open is used for two texts before it is closed.
  if (ToEquip(tactics)) {
    TacticsStatusDialog& dialog = page.TacticsStatusDialog();
    co_await EquipFirst(&page, &tactics, &dialog);
    co_await Explain(&dialog, "TacticsTutorial_3", "TacticsTutorial_4", Top);
    co_await CloseDetails(&dialog);
  }
  co_await LevelUpAll(&page, &tactics);
  // Unlike the weapon and special move chapters, this lesson doesn't close the channel, so leaving
  // here skips only the texts about the point level.
  if (!tactics.IsPossibleItemPointLevelUp()) co_return;
  co_await RaisePointLevel(&page, &tactics);
  co_await Say("TacticsTutorial_5", Lower);
  co_await Conclude("TacticsTutorial_6", Lower);
}

}  // namespace Vessil::MainGame::Tutorial
