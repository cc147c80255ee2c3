/*
 * Two lessons for pages of the Other channel: training and the lab. Each waits for its content to
 * be released and then, if need be, for an event that gives the player something to do there. The
 * steps lead to the page, explain it and point at the button that starts the work. That last part
 * is left out when there is nothing to reinforce or no panel to point at.
 */
#include "data/release/ReleaseContentDefine.h"
#include "rules/items/ItemStatusData.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/research/ResearchDataController.h"
#include "rules/training/TrainingDataController.h"
#include "screens/adventure/UIAdventureContent.h"
#include "screens/dungeon/UIDungeonManager.h"
#include "screens/lab/UILabContent.h"
#include "screens/training/TrainingPanel.h"
#include "screens/training/UIOtherManager.h"
#include "screens/training/UITrainingContent.h"
#include "tutorial/TutorialManager.h"

namespace Vessil::MainGame::Tutorial {

namespace {

bool IsAvailable(const TrainingData& training) { return training.IsActive() && !training.IsMaxLevel(); }

}  // namespace

Task<> TutorialManager::StartTrainingTutorial() {
  co_await ReleaseWait(ReleaseContentDefine::TrainingContent());
  const ItemStatusData& protein = Item(ItemType::Protein);
  const auto any = [this](auto test) {
    return std::ranges::any_of(Player().TrainingDataController().TrainingDataList(),
                               [&test](const auto& training) { return std::invoke(test, *training); });
  };
  const auto canPay = [&] {
    return any([&](const TrainingData& training) { return CanReinforce(training, protein); });
  };
  // Waiting for protein makes sense only if some training is available, none is valid yet and none
  // can be paid for. Otherwise the wait is skipped, so a player with all trainings at their
  // maximum still gets the lesson.
  if (!any(&TrainingData::IsValidity) && any(IsAvailable) && !canPay()) {
    co_await EventWait(protein.OnChangeGameQuantityCallback, canPay);
  }
  // Tested anew after the wait and passed on as a fixed answer, so the steps agree on it from
  // start to end.
  co_await Run(TutorialType::TrainingTutorial, TrainingSteps(canPay()));
}

Task<> TutorialManager::TrainingSteps(bool isPossibleReinforce) {
  const UIOtherManager& channel = *uIOtherManager;
  UITrainingContent& page = channel.UITrainingContent();
  if (isPossibleReinforce) page.OpenSelectPossibleReinforce();
  GoHome();
  OpenDialog("TrainingTutorial_1");
  co_await OpenChannel(ChannelType::Other);
  co_await OpenTab(channel, channel.TrainingButton(), OtherDialogType::Training);
  co_await Say("TrainingTutorial_2", Lower);
  co_await Say("TrainingTutorial_3", Lower);
  co_await Conclude("TrainingTutorial_4", Lower);
  if (!isPossibleReinforce) co_return;
  // The pointing ends as soon as the button has lost its use: a training runs, nothing is
  // selected, the selection is unavailable, or protein is short, as with 40 held and 50 needed.
  co_await PointAt(page.StartTrainingButton(), [&] {
    const TrainingData* training = page.SelectTrainingData();
    return Player().TrainingDataController().IsTraining() || !training || !IsAvailable(*training) ||
           Item(ItemType::Protein).RealQuantity() < training->ProteinCount();
  });
}

Task<> TutorialManager::StarLabTutorial() {
  co_await ReleaseWait(ReleaseContentDefine::LabContent());
  const SpecialMoveStatusController& moves = Player().SpecialMoveStatusController();
  const auto hasMove = [&] {
    return std::ranges::any_of(moves.LevelUpItemStatusDataList(), &LevelUpItemStatusData::Has);
  };
  // Possession is tested first, because a move gained earlier need not raise the event again.
  if (!hasMove()) co_await EventWait(moves.OnHas, hasMove);
  co_await Run(TutorialType::LabTutorial, LabSteps());
}

Task<> TutorialManager::LabSteps() {
  UILabContent& list = uIOtherManager->UILabContent();
  uIDungeonManager->AdventureContent().CloseDialog();
  if (Player().IsRelease(ReleaseContentDefine::AdventureContent())) {
    co_await Say("LabTutorial_1_1", Middle);
    OpenDialog("LabTutorial_1", Middle);
  }
  co_await GoToLab();
  list.ResearchDialog().HideAtOnce();

  const auto& rows = Player().ResearchDataController().ResearchDataList();
  // Finds the first owned entry below the maximum level. With three rows and no match the index is
  // 3, so the list is not centred, and the pointing is left out if GetItem gives no panel.
  const auto row = std::ranges::find_if(
      rows, [](const auto& research) { return research->Has() && research->Level() < ResearchData::ResearchMaxLevel; });
  const auto index = static_cast<int>(row - rows.begin());
  if (row != rows.end()) list.SetCenter(index);
  co_await Say("LabTutorial_2");
  co_await Conclude("LabTutorial_3");
  const ResearchSpecialMovePanel* panel = list.GetItem(index);
  if (!panel) co_return;
  co_await PointAt(*panel->GetFrontResearchButton(), Shown(list.ResearchDialog()));
  co_await Explain(&list.ResearchDialog(), "LabTutorial_4", "LabTutorial_5", Upper);
}

Task<> TutorialManager::GoToLab() {
  const UIOtherManager& channel = *uIOtherManager;
  const UIAdventureContent& adventure = uIDungeonManager->AdventureContent();
  const Terms isThere = Shown(channel.UILabContent());
  co_await PointAt(adventure.LabButton(), isThere);
  // The pointing may end without the lab on screen. The player is then led there the longer way,
  // through home, the channel and the tab.
  if (isThere()) co_return;
  GoHome();
  co_await OpenChannel(ChannelType::Other);
  co_await OpenTab(channel, channel.LabButton(), OtherDialogType::Lab);
}

}  // namespace Vessil::MainGame::Tutorial
