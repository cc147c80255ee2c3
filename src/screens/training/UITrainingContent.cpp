/*
 * Runs the training tab: it builds the tree of panels once, keeps one of them selected, and starts
 * the selected training against protein. Model events lead to Refresh, which updates the badge
 * even while the tab is hidden and the rest only while it shows. A start pays, tells the
 * controller, plays the animation and then opens the dialog of running trainings. From that dialog
 * the player can go back to the tree to pick another training, with the black panel behind it.
 */
#include "screens/training/UITrainingContent.h"

#include <algorithm>

#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/frame/FullScreen.h"
#include "mainscreen/levels/LevelStrip.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/items/ItemStatusController.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {

void UITrainingContent::Initialize(const PlayerDataManager& player, Action<> onClickDungeonButton) {
  heroStatusController = &player.HeroStatusController();
  trainingController = &player.TrainingDataController();
  proteinStatusData = player.ItemStatusController().GetItemStatusData(ItemType::Protein);
  proteinDiscountData = player.UserStatusManager().GetData(SpecialStatusType::ProteinDiscount1);
  shortingData = player.UserStatusManager().GetData(SpecialStatusType::TrainingTimeShorting1);

  // Needs the controller and the protein set above, since every panel is initialized with the
  // protein.
  BuildTree(player.MainSkillManager());
  cats->Initialize(player);
  haveProteinIcon->SetData(proteinStatusData);
  startTrainingButton->SetClick([this] { OnStartTraining(); });
  dungeonButton->SetClick(std::move(onClickDungeonButton));
  // A tap beside the lifted tree gives up the picking and returns to the dialog it came from.
  blackPanel->OnClick.Subscribe(this, [this] {
    CloseBlackPanel();
    trainingNowDialog->OpenDialog();
  });
  trainingNowDialog->Initialize(player, [this] { OpenBlackPanel(); });
  // The cats hide while the dialog is active, so both its opening and its closing must update
  // them.
  trainingNowDialog->SetOpenAction([this] { AnimationUpdate(); });
  trainingNowDialog->SetCloseAction([this] { AnimationUpdate(); });
  trainingStartAnimation->Initialize(player);
  Subscribe(player);
  // The badge must be right before the tab is first opened, so it does not wait for an event.
  SetNoticeIcon();
}

void UITrainingContent::BuildTree(const MainSkillManager& skills) {
  // The layout lives only during this call. The panels keep the training itself, not its node in
  // the tree.
  const TrainingTree tree(*trainingController);
  map->Initialize(tree.Bounds(), trainingController->ScrollScale(),
                  [this](float scale) { trainingController->SetScrollScale(scale); });
  heroIcon->SetPosition(tree.HeroPosition());
  // The hero is no panel, so its connectors to the roots are drawn here; the other connectors come
  // from the panels' SetData.
  for (const auto& [from, to] : TrainingTree::Branch(tree.HeroPosition(), tree.Roots())) {
    map->CreateLine(from, to).SetColor(ColorDefine::Yellow2);
  }
  for (const TrainingPanelData& data : tree.Nodes()) {
    TrainingPanel& panel = *trainingPanelList.emplace_back(&Instantiate(*panelTemplate, map->Board()));
    panel.GetNode().SetName("training" + std::to_string(data.TrainingData->Id()));
    // The captured reference is to the panel, not to its slot in the list, so it stays good while
    // the list grows.
    panel.Initialize(*proteinStatusData, skills, [this, &panel] { SetSelectData(panel); });
    panel.SetData(data, *map);
  }
  BuildBackground(tree.Bounds().height);
  map->JumpTo(tree.HeroPosition());
}

/// Each band shades everything below its top, so the floor darkens with depth.
void UITrainingContent::BuildBackground(float height) {
  constexpr float FirstTop = 200, BandHeight = 400;
  const auto cover = [height](Node& band, float top) {
    band.SetPosition({0, -top});
    band.SetSizeDelta({0, height});  // On past the end, which a drag or a small scale may show.
  };
  // The image from the scene serves as the first band and as the pattern for the others. A height
  // of 1200 gives tops at 200, 600 and 1000.
  cover(*backgroundImage, FirstTop);
  for (float top = FirstTop + BandHeight; top < height; top += BandHeight) {
    cover(Instantiate(*backgroundImage, *backgroundImage->Parent()), top);
  }
}

void UITrainingContent::Subscribe(const PlayerDataManager& player) {
  const SpecialStatusData& parallel = *player.UserStatusManager().GetData(SpecialStatusType::ParallelTraining);
  // Each of these can change the button, the cats or the badge, and Refresh works out all three
  // anew.
  for (const Event<>* event : std::initializer_list<const Event<>*>{
           &proteinStatusData->OnChangeGameQuantityCallback, &heroStatusController->OnHeroLevelUpCallback,
           &trainingController->OnChangeStatus, &trainingController->OnChangeTrainingTimeRate,
           &parallel.OnChangeActive}) {
    event->Subscribe(this, &UITrainingContent::Refresh);
  }
  // A new rate changes what the panels show as well, and Refresh does not call their DataUpdate.
  trainingController->OnChangeProteinRate.Subscribe(this, [this] {
    for (TrainingPanel* panel : trainingPanelList) panel->DataUpdate();
    Refresh();
  });
}

void UITrainingContent::Open() {
  // Must come first, since Refresh stops after the badge while the node is inactive.
  GetNode().SetActive(true);
  if (trainingController->IsTraining()) trainingNowDialog->ShowAtOnce();
  // The request is used up even if there is no panel to select. It starts as true, so the first
  // opening makes a selection.
  if (std::exchange(isOpenSelectPossibleReinforce, false)) {
    if (TrainingPanel* panel = FindPossibleReinforce()) SetSelectData(*panel);
  }
  if (selectTrainingButton) map->GlideTo(selectTrainingButton->GetNode().Position());
  Refresh();
}

void UITrainingContent::Close() {
  // Ends the picking first, so that the raised sorting orders and the notice do not outlast the
  // tab.
  if (blackPanel->GetNode().IsActiveSelf()) CloseBlackPanel();
  GetNode().SetActive(false);
}

TrainingPanel* UITrainingContent::FindPossibleReinforce() const {
  // Lower is better. Capped trainings come first, since finishing one opens others.
  const auto rank = [this](const TrainingPanel* panel) {
    const TrainingData& data = panel->TrainingData();
    // Inactive trainings rank behind every active one, and among them the one with id 1 leads.
    if (!data.IsActive()) return std::tuple(true, true, true, data.Id() != 1);
    // False sorts before true, and earlier entries weigh more: an affordable infinite training (0,
    // 0, 0, 1) beats a capped one that cannot be paid for (0, 1, 0, 0).
    return std::tuple(false, !CanReinforce(data, *proteinStatusData), data.IsMaxLevel(), data.IsInfinite());
  };
  // The minimum of an empty list is undefined, hence the check. Among equals the first panel in
  // the list wins.
  return trainingPanelList.empty() ? nullptr : std::ranges::min(trainingPanelList, {}, rank);
}

void UITrainingContent::SetSelectData(TrainingPanel& panel) {
  // Clearing comes before marking, so a second tap on the selected panel leaves it selected.
  if (selectTrainingButton) selectTrainingButton->SetSelect(false);
  selectTrainingButton = &panel;
  panel.SetSelect(true);
  ButtonUpdate();
}

TrainingData* UITrainingContent::SelectTrainingData() const {
  return selectTrainingButton ? &selectTrainingButton->TrainingData() : nullptr;
}

// A training that already has time data is under way and cannot be started again. IsMaxTraining is
// left out here; OnStartTraining checks it separately.
bool UITrainingContent::CanStart(const TrainingData& training) const {
  return CanReinforce(training, *proteinStatusData) && !trainingController->GetTrainingTimeData(training.Id());
}

void UITrainingContent::Refresh() {
  // Stands before the early return because the badge has to stay current while the tab is hidden.
  SetNoticeIcon();
  if (!GetNode().IsActiveInHierarchy()) return;
  heroLevelText->SetRichText(LevelText(heroStatusController->HeroLevel(), 26));
  haveProteinText->SetText(proteinStatusData->QuantityText());
  ButtonUpdate();
  AnimationUpdate();
}

void UITrainingContent::ButtonUpdate() {
  const TrainingData* training = SelectTrainingData();
  // Without a selection there is no training to describe, and the panels' marks wait too.
  if (!training) return;
  for (TrainingPanel* panel : trainingPanelList) {
    panel->SetTrainingNow(trainingController->GetTrainingTimeData(panel->TrainingData().Id()) != nullptr);
  }
  levelMaxObject->SetActive(training->IsMaxLevel());
  dungeonButton->GetNode().SetActive(!trainingController->IsTraining());
  startTrainingButton->SetPossible(CanStart(*training));
  startTrainingButton->SetText(
      Localization::GetText(training->IsOpen() ? "Training/Start" : "Training/MaxParentFirst"));

  // The rate scales the seconds: 3600 at a rate of 0.5 shows as 1800. The saturating cast keeps a
  // huge product within the integer's range.
  const float seconds = trainingController->TrainingTimeRate() * static_cast<float>(training->TrainingTime());
  trainingTimeText->SetText(UserCommonManager::GetTimeFormatHour(SaturatingCast<std::int64_t>(seconds)));
  trainingTimeText->SetColor(shortingData->IsActive() ? ColorDefine::Yellow2 : Color::White());
  shortingIcon->SetActive(shortingData->IsActive());

  const bool isDiscount = proteinDiscountData->IsActive();
  const Color paidColor = isDiscount ? ColorDefine::Yellow2 : Color::White();
  proteinIcon->SetSprite(isDiscount ? proteinDiscountData->IconSprite() : proteinStatusData->IconSprite());
  useProteinText->SetText(NumberUnit::ToReadableString(training->ProteinCount()));
  // Red for a shortage wins over the discount's yellow. Holding exactly the price is enough: 100
  // of 100 is not red, 99 is.
  useProteinText->SetColor(proteinStatusData->Quantity() < training->ProteinCount() ? ColorDefine::Red : paidColor);
}

void UITrainingContent::AnimationUpdate() {
  using enum TrainingCats::AnimationType;
  // The comrade attacks only while some training is unfinished, whereas the hero is also told
  // whether there is a training at all.
  const bool trainingNow = IsAnyUnfinished(*trainingController);
  cats->GetNode().SetActive(!trainingNowDialog->GetNode().IsActiveSelf());
  cats->ShowHero(trainingController->IsTraining(), trainingNow);
  cats->ShowComrade(trainingNow ? Attack : Wait);
}

void UITrainingContent::SetNoticeIcon() {
  const bool isFinished =
      std::ranges::any_of(trainingController->TrainingTimeDataList(), &TrainingTimeData::IsEndTraining);
  // A finished training is enough for the badge. Otherwise there must be both room for another
  // training and one that the protein allows.
  noticeIcon->SetActive(isFinished || (!trainingController->IsMaxTraining() &&
                                       trainingController->IsPossibleTraining(*proteinStatusData)));
}

void UITrainingContent::OnStartTraining() {
  TrainingData* training = SelectTrainingData();
  // Checks everything again at the click, including the limit that the button's look does not
  // reflect.
  if (!training || !CanStart(*training) || trainingController->IsMaxTraining()) return;
  // Payment comes before the start, so a refused payment leaves the trainings as they were.
  if (!proteinStatusData->Use(training->ProteinCount())) return;
  trainingController->StartTraining(training->Id());
  trainingStartAnimation->StartAnimation(*training, [this] { trainingNowDialog->OpenDialog(); });
  // Ends the picking if this was a further training; the dialog opens later, through the
  // animation's close action.
  CloseBlackPanel();
}

void UITrainingContent::OpenBlackPanel() {
  SetPickingSecond(true);
  // The dialog has to go, or it would lie over the tree from which the player is to pick.
  trainingNowDialog->CloseDialog();
  NoticeDialog::For(GetNode()).OpenAbove(map->GetNode(), NoticeDialogType::AddTraining);
}

void UITrainingContent::CloseBlackPanel() {
  SetPickingSecond(false);
  NoticeDialog::For(GetNode()).CloseDialog(NoticeDialogType::AddTraining);
}

// Lifts the tree and the status area together with showing the black panel, so that they remain in
// use above it. An empty order takes the lift back.
void UITrainingContent::SetPickingSecond(bool isPicking) {
  blackPanel->GetNode().SetActive(isPicking);
  const auto order = isPicking ? std::optional(SortingOrderOf(ScreenLayer::Lifted)) : std::nullopt;
  statusParent->SetSortingOrder(order);
  map->GetNode().SetSortingOrder(order);
}

void UITrainingContent::Fields(FieldList& field) {
  field("map", map);
  // The key differs from the member's name here, so the two must not be matched by renaming one
  // side alone.
  field("template", panelTemplate);
  field("backgroundImage", backgroundImage);
  field("heroIcon", heroIcon);
  field("heroLevelText", heroLevelText);
  field("cats", cats);
  field("statusParent", statusParent);
  field("haveProteinIcon", haveProteinIcon);
  field("haveProteinText", haveProteinText);
  field("startTrainingButton", startTrainingButton);
  field("levelMaxObject", levelMaxObject);
  field("trainingTimeText", trainingTimeText);
  field("proteinIcon", proteinIcon);
  field("useProteinText", useProteinText);
  field("shortingIcon", shortingIcon);
  field("dungeonButton", dungeonButton);
  field("trainingNowDialog", trainingNowDialog);
  field("trainingStartAnimation", trainingStartAnimation);
  field("blackPanel", blackPanel);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
