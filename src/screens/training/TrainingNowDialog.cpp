/*
 * Keeps the gym's panels, gauges, buttons and characters in step with the training timers.
 * Initialize stores the data that the other methods read, so it must come first. DataUpdate
 * refills the panels after a change of status or selection and ends in CheckTraining, the lighter
 * pass that the clock also triggers. The panels' clicks set selectIndex, and the button handlers
 * find their timer through it and check the timer's state again before they act on the controller.
 */
#include "screens/training/TrainingNowDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "rules/items/ItemStatusController.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

// False for an empty list, as all_of holds when there are no elements. AnimationUpdate then shows
// the gym at rest.
bool IsAnyUnfinished(const TrainingDataController& controller) {
  return !std::ranges::all_of(controller.TrainingTimeDataList(), &TrainingTimeData::IsEndTraining);
}

void TrainingNowDialog::Initialize(const PlayerDataManager& player, Action<> onAddTraining) {
  trainingController = &player.TrainingDataController();
  gemStatusData = player.ItemStatusController().GetItemStatusData(ItemType::Gem);
  proteinStatusData = player.ItemStatusController().GetItemStatusData(ItemType::Protein);
  shortingData = player.UserStatusManager().GetData(SpecialStatusType::TrainingTimeShorting1);
  const SpecialStatusData& parallel = *player.UserStatusManager().GetData(SpecialStatusType::ParallelTraining);

  // Gems affect the price button alone and protein the plus button's badge, so these two skip the
  // full DataUpdate that the other three events need.
  gemStatusData->OnChangeGameQuantityCallback.Subscribe(this, &TrainingNowDialog::ButtonUpdate);
  proteinStatusData->OnChangeGameQuantityCallback.Subscribe(this, &TrainingNowDialog::UpdatePlusButtonNoticeIcon);
  parallel.OnChangeActive.Subscribe(this, &TrainingNowDialog::DataUpdate);
  shortingData->OnChangeActive.Subscribe(this, &TrainingNowDialog::DataUpdate);
  trainingController->OnChangeStatus.Subscribe(this, &TrainingNowDialog::DataUpdate);

  completeTrainingButton->SetClick([this] { OnCompleteTraining(); });
  shortenTrainingButton->SetClickReward(AdVideo::TrainingShorting, [this] { OnTrainingShorting(); });
  doneNowButton->SetClick([this] { TrainingCompleteShort(); });
  plusButton->SetClick(std::move(onAddTraining));
  for (std::size_t i = 0; i < trainingPanelList.size(); ++i) {
    // The index is captured by value, so each panel selects its own place in the timer list.
    // DataUpdate then moves the highlight and the buttons to it.
    trainingPanelList[i]->Initialize(*proteinStatusData, player.MainSkillManager(), [this, i] {
      selectIndex = i;
      DataUpdate();
    });
  }
  trainingCompleteDialog->Initialize(TrainingCats::Coach(player), player.MainSkillManager());
  cats->Initialize(player);
  // Only collecting the last training, or choosing another, uncovers the tree.
  SetActiveCloseButton(false);
}

// DataUpdate ignores changes while the dialog is hidden, so opening it has to catch up here.
void TrainingNowDialog::Enabled() {
  DataUpdate();
  // Tubs left in the air when the dialog was hidden would otherwise go on falling over a gym at
  // rest.
  if (!IsAnyUnfinished(*trainingController)) proteinRange->Clear();
  Director::I().UserCommon().NowTime().OnChange.Subscribe(this, [this](std::int64_t) { CheckTraining(); });
}

void TrainingNowDialog::Disabled() {
  BaseDialog::Disabled();
  // The Director may be gone before this dialog is disabled, and then there is no clock to
  // unsubscribe from.
  if (!Director::IsNull()) Director::I().UserCommon().NowTime().Unsubscribe(this);
}

const TrainingTimeData* TrainingNowDialog::SelectData() const {
  const auto& timers = trainingController->TrainingTimeDataList();
  // The range check also covers an empty list, for which index 0 is already too large.
  return selectIndex < timers.size() ? timers[selectIndex].get() : nullptr;
}

bool TrainingNowDialog::HasVideoLeft() const {
  return trainingController->TrainingShortCount() < trainingController->MaxShortingCount();
}

void TrainingNowDialog::DataUpdate() {
  const auto& timers = trainingController->TrainingTimeDataList();
  const bool hasChoice = timers.size() > 1;
  // Done ahead of the early return, so that the index is right even while the dialog is hidden.
  // With two timers and the second selected, collecting either one leaves a single timer at index
  // 0.
  if (!hasChoice) selectIndex = 0;
  if (timers.empty() || !GetNode().IsActiveInHierarchy()) return;

  // Panel, gauge and timer share an index, so there must be a gauge for each panel.
  for (std::size_t i = 0; i < trainingPanelList.size(); ++i) {
    TrainingPanel& panel = *trainingPanelList[i];
    // Must come before SetData, because a panel does not redraw while its node is inactive.
    panel.GetNode().SetActive(i < timers.size());
    if (i >= timers.size()) {
      trainingGaugeList[i]->NoneData();
      continue;
    }
    trainingGaugeList[i]->SetData(*timers[i]);
    panel.SetData(*trainingController->GetData(timers[i]->Id()));
    panel.SetIsEnable(hasChoice);
    // Must follow SetData, which clears the selection.
    panel.SetSelect(hasChoice && i == selectIndex);
  }
  for (Node* icon : shoritingIconList) icon->SetActive(shortingData->IsActive());
  // The button's visibility is settled before its badge, since UpdatePlusButtonNoticeIcon returns
  // early while the button is hidden.
  plusButton->GetNode().SetActive(!trainingController->IsMaxTraining());
  UpdatePlusButtonNoticeIcon();
  CheckTraining();
}

// Needs no change of status: a timer that runs out between two clock changes is noticed here and
// swaps the buttons and the animation.
void TrainingNowDialog::CheckTraining() {
  for (TrainingGauge* gauge : trainingGaugeList) gauge->GaugeUpdate();
  ButtonUpdate();
  AnimationUpdate();
}

void TrainingNowDialog::UpdatePlusButtonNoticeIcon() {
  if (!plusButton->GetNode().IsActiveInHierarchy()) return;
  plusButtonNoticeIcon->SetActive(trainingController->IsPossibleTraining(*proteinStatusData));
}

// Offers either the collect button or the two ways to hurry, depending on whether the selected
// timer has ended.
void TrainingNowDialog::ButtonUpdate() {
  const TrainingTimeData* timer = SelectData();
  if (!timer || !GetNode().IsActiveInHierarchy()) return;
  const bool isRunning = !timer->IsEndTraining();
  completeTrainingButton->GetNode().SetActive(!isRunning);
  shortenTrainingButton->GetNode().SetActive(isRunning);
  doneNowButton->GetNode().SetActive(isRunning);
  haveGemText->GetNode().Parent()->SetActive(isRunning);
  if (!isRunning) return;

  haveGemText->SetText(gemStatusData->Quantity().ToNormalString());
  const int most = trainingController->MaxShortingCount();
  // With 5 allowed and 2 used the button reads 3 of 5. The floor of 0 keeps a count above the
  // limit from showing as negative.
  const int left = std::max(most - trainingController->TrainingShortCount(), 0);
  shortenTrainingButton->SetIsEnable(HasVideoLeft());
  shortenTrainingButton->SetGrey(!HasVideoLeft());
  shortenTrainingButton->SetText(Format("{0}{1}{2}", left, GetText("Common/USlash"), most));
  doneNowButton->SetPossible(gemStatusData->Quantity() >= timer->UseGemCount());
  doneNowButton->SetText(std::to_string(timer->UseGemCount()));
  doneNowButton->SetTextColor(doneNowButton->IsEnable() ? Color::White() : ColorDefine::Red);
}

void TrainingNowDialog::AnimationUpdate() {
  const bool isRunning = IsAnyUnfinished(*trainingController);
  const bool isParallel = trainingController->TrainingTimeDataList().size() > 1;
  cats->ShowHero(true, isRunning);
  // The comrade joins in while there are at least two timers and one of them still runs. The other
  // may already have ended and be waiting for collection.
  cats->ShowComrade(TrainingCats::AnimationType::Run, isRunning && isParallel);
  proteinRange->SetRaining(isRunning);
  if (isRunning) return trainingNowText->StartDotAnimation(GetText("Common/TrainingNow"));
  trainingNowText->StopDotAnimation();
  trainingNowText->SetText(GetText("Common/TrainingNow"));
}

void TrainingNowDialog::OnCompleteTraining() {
  const TrainingTimeData* timer = SelectData();
  if (!timer || !timer->IsEndTraining()) return;
  // Copied out so that nothing reads the timer once TrainingComplete has run.
  const int id = timer->Id();
  trainingController->TrainingComplete(id);
  // Opened after TrainingComplete, since the celebration expects the new level and shows one less
  // at first.
  trainingCompleteDialog->OpenDialog(*trainingController->GetData(id), [this] {
    // While another training remains the gym stays open. After the last one it closes, and its
    // tubs go with it.
    if (trainingController->IsTraining()) return;
    CloseDialog();
    proteinRange->Clear();
  });
}

// A training may run out during the video, or between the press and the click. It then costs nothing.

void TrainingNowDialog::OnTrainingShorting() {
  const TrainingTimeData* timer = SelectData();
  if (timer && !timer->IsEndTraining() && HasVideoLeft()) trainingController->TrainingShort(timer->Id());
}

void TrainingNowDialog::TrainingCompleteShort() {
  const TrainingTimeData* timer = SelectData();
  if (!timer || timer->IsEndTraining() || gemStatusData->Quantity() < timer->UseGemCount()) return;
  // The gems are spent first, and the training is finished only if Use reports success.
  if (gemStatusData->Use(timer->UseGemCount())) trainingController->TrainingCompleteShort(timer->Id());
}

void TrainingNowDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("trainingNowText", trainingNowText);
  field("trainingPanelList", trainingPanelList);
  field("trainingGaugeList", trainingGaugeList);
  field("shoritingIconList", shoritingIconList);
  field("haveGemText", haveGemText);
  field("plusButton", plusButton);
  field("plusButtonNoticeIcon", plusButtonNoticeIcon);
  field("shortenTrainingButton", shortenTrainingButton);
  field("doneNowButton", doneNowButton);
  field("completeTrainingButton", completeTrainingButton);
  field("cats", cats);
  field("proteinRange", proteinRange);
  field("trainingCompleteDialog", trainingCompleteDialog);
}

}  // namespace Vessil::MainGame::UI
