/*
 * Leads the player to a dungeon's card or to the adventure tab and explains it there. The feature
 * lessons pass through `DungeonLesson`, which waits for the dungeon channel and then for the
 * feature's own rule before it runs the steps. `DungeonChallenge` is a chapter without such waits,
 * and goes on to have the dungeon started. `ShowDungeon` must finish before `Central` is used,
 * since it brings the wanted card to the middle.
 */
#include "data/release/ReleaseContentDefine.h"
#include "rules/items/ItemStatusData.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "screens/adventure/AdventureComradeSelectDialog.h"
#include "screens/adventure/UIAdventureContent.h"
#include "screens/dungeon/UIDungeonContent.h"
#include "screens/dungeon/UIDungeonManager.h"
#include "tutorial/TutorialManager.h"

namespace Vessil::MainGame::Tutorial {

Task<> TutorialManager::ShowDungeon(DungeonType type) {
  UIDungeonContent& carousel = uIDungeonManager->DungeonContent();
  uIDungeonManager->ForceChangeContent(DungeonTab::Dungeon);
  co_await OpenChannel(ChannelType::Dungeon);
  carousel.PanelGotoCentral(type, {});
  // Callers take `Central` as soon as this returns, and during the scroll it might not be the
  // requested card yet.
  co_await Watch([&carousel] { return !carousel.IsAnimationScroll(); });
}

Task<> TutorialManager::DungeonChallenge() {
  // Without a ticket the dungeon couldn't be entered, so the chapter is passed over.
  const bool hasKey = Item(ItemType::GoldDungeonTicket).RealQuantity() > 0;
  if (IsMissionDone(Anchor(MissionType::GoldDungeonClearProgress)) || !hasKey) co_return;
  OpenDialog("StartTutorial_14");
  co_await ShowDungeon(DungeonType::GoldDungeon);
  const DungeonPanel& panel = *uIDungeonManager->DungeonContent().Central();
  const Finally front = SetFrontObject(panel.GetNode());
  co_await Say("StartTutorial_15");
  OpenDialog("StartTutorial_16");
  // The panel's disappearance ends the step, not the tap itself, so the card stays in front until
  // then.
  co_await PointAt(panel.StartButton(), Hidden(panel), FromAbove);
}

Task<> TutorialManager::StartHiddenTreasureDungeonTutorial() {
  return DungeonLesson(TutorialType::HiddenTreasureDungeonTutorial, ReleaseContentDefine::HiddenTreasureContent(),
                       DungeonSteps(DungeonType::TreasureDungeon, "HiddenTreasureDungeonTutorial", 3));
}

// The count must match the texts that exist: 4 stands for `ChallengeDungeonTutorial_1` to `_4`.
Task<> TutorialManager::StartChallengeDungeonTutorial() {
  return DungeonLesson(TutorialType::ChallengeDungeonTutorial,
                       ReleaseContentDefine::DungeonContentList().at(DungeonType::ChallengeDungeon),
                       DungeonSteps(DungeonType::ChallengeDungeon, "ChallengeDungeonTutorial", 4));
}

// Leaving early never reaches `Run`, so the lesson isn't recorded.
Task<> TutorialManager::StartPreviousLifeDungeonTutorial() {
  const ReincarnationController& life = Player().ReincarnationController();
  // Once it is cleared, the dungeon has no card to show.
  if (!life.IsPossibleMemoryOfPreviousLifeDungeon()) co_return;
  co_await DungeonLesson(TutorialType::PreviousLifeDungeon, HeroLevel(life.PreviousLifeReleaseDungeonHeroLevel()),
                         DungeonSteps(DungeonType::PreviousLifeDungeon, "PreviousLifeDungeonTutorial", 3));
}

Task<> TutorialManager::DungeonLesson(TutorialType lesson, ReleaseRule rule, Task<> steps) {
  co_await ReleaseWait(ReleaseContentDefine::DungeonContent());
  co_await ReleaseWait(rule);
  co_await Run(lesson, std::move(steps));
}

// The first text accompanies the way to the card, and the rest are read in front of it. `name` is
// taken by value, as a reference to the caller's temporary string would dangle once the coroutine
// is suspended.
Task<> TutorialManager::DungeonSteps(DungeonType type, std::string name, int textCount) {
  GoHome();
  OpenDialog(name + "_1");
  co_await ShowDungeon(type);
  const Finally front = SetFrontObject(uIDungeonManager->DungeonContent().Central()->GetNode());
  // With a `textCount` of 3 this shows `_2` and `_3`, and only `_3` passes true as the last.
  for (int text = 2; text <= textCount; ++text) {
    co_await OpenDialogAsync(fmt::format("{}_{}", name, text), Upper, text == textCount);
  }
}

Task<> TutorialManager::StartAdventureTutorial() {
  return DungeonLesson(TutorialType::AdventureTutorial, ReleaseContentDefine::AdventureContent(), AdventureSteps());
}

Task<> TutorialManager::AdventureSteps() {
  const UIDungeonManager& channel = *uIDungeonManager;
  const UIAdventureContent& page = channel.AdventureContent();
  AdventureComradeSelectDialog& picker = page.AdventureComradeSelectDialog();
  GoHome();
  OpenDialog("AdventureTutorial_1");
  co_await OpenChannel(ChannelType::Dungeon);
  // Unlike `ShowDungeon`, this has the player tap the tab, to learn where it is. `OpenTab` also
  // ends if the button isn't usable.
  co_await OpenTab(channel, channel.AdventureButton(), DungeonTab::Adventure);
  co_await Conclude("AdventureTutorial_2", Middle);
  // Where a party is out already, the button would call it home instead.
  co_await PointAt(page.StartEndButton(), [&] { return Shown(picker)() || page.CentralArea().IsAdventure(); });
  co_await Explain(&picker, "AdventureTutorial_3", "AdventureTutorial_4", Upper);
}

}  // namespace Vessil::MainGame::Tutorial
