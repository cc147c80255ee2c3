/*
 * Teaches the two kinds of treasure, each on a tab of its own channel. The hidden treasure lesson
 * has the player find one if the fragments suffice, then equip one they own, with texts around
 * these steps. The sacred treasure lesson only opens the tab and explains it. Both wait for a
 * release before Run takes over the steps.
 */
#include "core/define/ItemType.h"
#include "data/release/ReleaseContentDefine.h"
#include "rules/hiddentreasures/HiddenTreasureStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "screens/hero/UIHeroStatusManager.h"
#include "screens/hero/treasures/HiddenTreasureDialog.h"
#include "screens/hero/treasures/HiddenTreasureGroupButton.h"
#include "screens/hero/treasures/HiddenTreasureScenes.h"
#include "screens/hero/treasures/UIHiddenTreasureContent.h"
#include "screens/portrait/UIHeroSubStatusManager.h"
#include "screens/portrait/UISacredTreasureContent.h"
#include "tutorial/TutorialManager.h"

namespace Vessil::MainGame::Tutorial {

Task<> TutorialManager::StartHiddenTreasureTutorial() {
  co_await ReleaseWait(ReleaseContentDefine::WeaponContent());
  co_await ItemWait(ItemType::HiddenTreasureFragment);
  co_await ReleaseWait(ReleaseContentDefine::HiddenTreasureContent());
  co_await Run(TutorialType::HiddenTreasureTutorial, HiddenTreasureSteps());
}

Task<> TutorialManager::HiddenTreasureSteps() {
  const HiddenTreasureStatusController& treasures = Player().HiddenTreasureStatusController();
  const UIHeroStatusManager& channel = *uIHeroStatusManager;
  const UIHiddenTreasureContent& page = channel.HiddenTreasureContent();
  GoHome();
  OpenDialog("HiddenTreasureTutorial_1");
  co_await OpenChannel(ChannelType::HeroStatus);
  co_await OpenTab(channel, channel.HiddenTreasureButton(), HeroStatusTab::HiddenTreasure);

  // At least one treasure must still be missing and the fragments must cover the price: 10 held at
  // a price of 10 is enough. The answer is stored because the find itself can change it.
  const bool canFind = !std::ranges::all_of(treasures.HiddenTreasureStatusDataList(), &HiddenTreasureStatusData::Has) &&
                       Item(ItemType::HiddenTreasureFragment).RealQuantity() >= treasures.ReleaseUseFragmentCount();
  co_await OpenDialogAsync("HiddenTreasureTutorial_2", Upper, canFind);
  if (canFind) {
    co_await PointAt(page.GetTreasureButton(), Shown(page.HiddenTreasureReleaseAnimation()));
    // The animation must have been seen first. It is hidden before it starts as well, so waiting
    // only for this would let the next text through at once.
    co_await WaitUntil(Hidden(page.HiddenTreasureReleaseAnimation()));
  }
  co_await Say("HiddenTreasureTutorial_3");
  co_await Conclude("HiddenTreasureTutorial_4");
  co_await EquipTreasure();
  co_await Say("HiddenTreasureTutorial_5");
  co_await Conclude("HiddenTreasureTutorial_6");
}

Task<> TutorialManager::EquipTreasure() {
  const HiddenTreasureStatusController& treasures = Player().HiddenTreasureStatusController();
  const auto owned = std::ranges::find_if(treasures.HiddenTreasureStatusDataList(), &HiddenTreasureStatusData::Has);
  // A player who owns none, and could not find one just now, skips the equipping; the caller goes
  // on with its closing texts.
  if (owned == treasures.HiddenTreasureStatusDataList().end()) co_return;
  const HiddenTreasureStatusData* treasure = owned->get();
  const UIHiddenTreasureContent& page = uIHeroStatusManager->HiddenTreasureContent();
  const HiddenTreasureDialog& dialog = page.HiddenTreasureDialog();

  // Two matches lead to the treasure: its group number picks the button that opens the dialog,
  // then the address of its data picks the entry inside. The entries are walked only after the
  // group step.
  for (const HiddenTreasureGroupButton* group : page.HiddenTreasureGroupButtonList()) {
    if (group->GroupNumber() == treasure->Group()) co_await PointAt(*group, Shown(dialog));
  }
  for (const HiddenTreasureSelectEquipButton* button : dialog.HiddenTreasureSelectEquipButtonList()) {
    if (button->HiddenTreasureStatusData() != treasure) continue;
    co_await PointAt(*button, [&] { return dialog.SelectData() == treasure; });
  }
  // Ends when the treasure is among the equipped ones, a test that also holds if it was equipped
  // before the lesson.
  co_await PointAt(dialog.EquipButton(), [&] { return std::ranges::count(treasures.EquipDataList(), treasure) > 0; });
}

Task<> TutorialManager::StartSacredTreasureTutorial() {
  co_await ReleaseWait(ReleaseContentDefine::SacredTreasureContent());
  co_await Run(TutorialType::SacredTreasureTutorial, SacredTreasureSteps());
}

Task<> TutorialManager::SacredTreasureSteps() {
  const UIHeroSubStatusManager& channel = *uIHeroSubStatusManager;
  GoHome();
  OpenDialog("SacredTreasureTutorial_1");
  co_await OpenChannel(ChannelType::HeroSubStatus);
  co_await OpenTab(channel, channel.SacredTreasureButton(), HeroSubStatusTab::SacredTreasure);
  co_await CloseDialogAsync();
  // The tab may still be animating after it opens, so the next text is held back until that is
  // over.
  co_await WaitWhile([&] { return channel.UISacredTreasureContent().IsAnimation(); });
  co_await Say("SacredTreasureTutorial_2", Lower);
  co_await Conclude("SacredTreasureTutorial_3", Lower);
}

}  // namespace Vessil::MainGame::Tutorial
