/*
 * Runs the beginner quests day by day, from the tabs to the completion rewards. Each claimed quest
 * leads to CompleteCheck, which grants the day's reward, and the final one if every day is done,
 * and then starts Celebrate to show them. isCompleteList keeps a day from paying twice, and it is
 * filled from the quests during Initialize, before any claim can arrive through the dialog.
 */
#include "screens/quests/beginner/BeginnerQuestDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "data/master/MasterDataManager.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/ReviewDialog.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "rules/account/UserStatusManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

std::vector<AddItemData> RewardsWhere(auto isWanted) {
  std::vector<AddItemData> items;
  for (const BeginnerQuestMasterData& row : Director::I().MasterData().BeginnerQuestMasterDataList()) {
    // The test may be a lambda or a pointer to a member, hence std::invoke. If no row matches, the
    // list is empty.
    if (std::invoke(isWanted, row)) items.emplace_back(row.ItemId, row.ItemCount);
  }
  return items;
}

std::vector<AddItemData> DayRewards(int day) {
  return RewardsWhere([day](const BeginnerQuestMasterData& row) { return row.IsDaysComplete && row.Day == day; });
}

std::vector<AddItemData> AllCompleteRewards() { return RewardsWhere(&BeginnerQuestMasterData::IsAllComplete); }

ReviewKind ReviewKindOf(int day) {
  switch (day) {
    case 1: return ReviewKind::BeginnerQuest1;
    case 3: return ReviewKind::BeginnerQuest3;
    case 7: return ReviewKind::BeginnerQuest7;
    default: return ReviewKind::None;
  }
}

}  // namespace

void BeginnerQuestScreen::Join(const ScreenHost& host) {
  // Once the beginner quests have ended, neither the dialog nor its screen is created.
  if (host.player.QuestDataController().IsBeginnerQuestEnd()) return;
  BeginnerQuestDialog& dialog = Instantiate(*beginnerQuestDialogTemplate, GetNode());
  dialog.AddConnectNoticeIcon(host.Button("beginnerQuestButton").Badge());
  dialog.Initialize(host);
  host.AddScreen(DialogType::BeginnerQuest, dialog, host.Button("beginnerQuestButton"));
}

void BeginnerQuestDialog::AddConnectNoticeIcon(NoticeIcon& icon) {
  for (BeginnerQuestDayButton* button : daysSelectButtonList) button->Badge().AddConnectIcon(icon);
}

void BeginnerQuestDialog::Initialize(const ScreenHost& screenHost) {
  // Only the address is kept, so the host must outlive the dialog.
  host = &screenHost;
  const QuestDataController& quests = host->player.QuestDataController();
  for (const auto& quest : quests.BeginnerQuestDataList()) {
    quest->OnGetReward.Subscribe(this, [this, day = quest->Day()] { CompleteCheck(day); });
    quest->OnChangePossibleGetReward.Subscribe(this, [this, day = quest->Day()] { SetNoticeIcon(day); });
  }
  questInfinityScroll->Initialize(host->player, host->icons);
  for (int day = 1; day <= QuestDayCount; ++day) InitializeDay(day);
  // Comes after the loop, because SelectDay reads isCompleteList and finds the tab by the number
  // that InitializeDay gave it.
  SelectDay(1);
  InitializeAllComplete();
  remainingTimeText->CountDownTo(quests.BeginnerQuestEndTime(), {},
                                 [this] { remainingTimeText->GetNode().Parent()->SetActive(false); });
}

void BeginnerQuestDialog::InitializeDay(int day) {
  // A day finished in an earlier session starts as complete, so its reward is not granted again.
  // Days count from 1 and the arrays from 0.
  isCompleteList[day - 1] = IsAllReceived(day);
  stampAnimatorList.at(day - 1)->SetFunctionCallback(
      [](int) { Director::I().Sound().PlayUISe(SeDefine::LoginBonusStamp); });
  // With a login count of 3, days 1 to 3 are open and day 4 onwards is locked.
  DayButton(day).Initialize(day, day > host->player.UserStatusManager().LoginCount(), DayColorList[day - 1]);
  DayButton(day).SetClickCallback([this, day] { SelectDay(day); });
  SetNoticeIcon(day);
}

void BeginnerQuestDialog::InitializeAllComplete() {
  ShowItems(allCompleteRewardItemIconList, AllCompleteRewards());
  ShowItems(allCompleteDialogItemIconList, AllCompleteRewards());
  allCompleteRewardButton->SetClick([preview = allCompleteRewardDialog] {
    preview->GetNode().IsActiveSelf() ? preview->CloseDialog() : preview->OpenDialog();
  });
}

void BeginnerQuestDialog::OpenDialog() {
  TaskDialog::OpenDialog();
  questInfinityScroll->ResetInfo();
  // PlayAnimation ignores an inactive dialog, so the stamps are set at every opening, after the
  // base has opened it. This also covers a day completed while the dialog was hidden.
  for (int day = 1; day <= QuestDayCount; ++day) PlayAnimation(day, isCompleteList[day - 1] ? "Wait" : "None");
}

void BeginnerQuestDialog::SelectDay(int day) {
  constexpr int NumberSize = 28;
  selectDay = day;
  UpdateCompleteRewardItemIcon(day);
  daysBackImage->SetColor(DayColorList.at(day - 1));
  daysText->SetRichText(
      Format(Localization::GetText("Common/Days"), Define::SizeHtmlText(std::to_string(day), NumberSize)));
  questInfinityScroll->SelectDay(day);
  for (BeginnerQuestDayButton* button : daysSelectButtonList) button->SetSelect(button->Day() == day);
}

bool BeginnerQuestDialog::IsAllReceived(int day) const {
  // Quests of other days pass the test, so a day without quests counts as received.
  return std::ranges::all_of(host->player.QuestDataController().BeginnerQuestDataList(),
                             [day](const auto& quest) { return quest->Day() != day || quest->IsReceive(); });
}

void BeginnerQuestDialog::SetNoticeIcon(int day) {
  const auto isWaiting = [day](const auto& quest) { return quest->Day() == day && quest->IsPossibleGetReward(); };
  DayButton(day).Badge().SetActive(
      std::ranges::any_of(host->player.QuestDataController().BeginnerQuestDataList(), isWaiting));
}

void BeginnerQuestDialog::UpdateCompleteRewardItemIcon(int day) {
  ShowItems(completeRewardItemIconList, DayRewards(day));
  for (std::size_t i = 0; auto* cover : completeRewardItemIconGetCoverList) {
    cover->GetNode().SetActive(isCompleteList[day - 1]);
    // Each cover takes the back frame of the icon at its own index, so there must not be more
    // covers than icons.
    cover->SetSprite(completeRewardItemIconList.at(i++)->BackFrame());
  }
}

void BeginnerQuestDialog::ShowItems(const std::vector<ItemCountIcon*>& icons,
                                    const std::vector<AddItemData>& items) const {
  // With four icons and two items, the first two places are shown and the others hidden. Items
  // beyond the last icon are not shown.
  for (std::size_t i = 0; i < icons.size(); ++i) {
    // Its parent is its place in the row, with any rays behind it.
    icons[i]->GetNode().Parent()->SetActive(i < items.size());
    if (i >= items.size()) continue;
    icons[i]->SetOnceNoneText(true);
    icons[i]->SetData(host->player.GetItemStatusData(items[i].Id), items[i].Count);
  }
}

void BeginnerQuestDialog::PlayAnimation(int day, std::string_view animationName) {
  if (!IsActiveAndEnabled()) return;
  stampAnimatorList.at(day - 1)->Play(animationName);
  DayButton(day).StampAnimation().Play(animationName);
}

// Everything is granted before the first wait, so the save that follows the claim holds all of it.
void BeginnerQuestDialog::CompleteCheck(int day) {
  // The order matters, because the flag may be set only once the whole day is received. In a day
  // of three quests, the first two claims stop at IsAllReceived, and the third sets the flag and
  // pays. Any later call finds the flag set.
  if (!IsAllReceived(day) || std::exchange(isCompleteList[day - 1], true)) return;
  host->player.AddItemReal(DayRewards(day), PaymentType::Free);
  // Read after this day's flag is set, so the last missing day completes the whole.
  const bool isAllComplete = std::ranges::all_of(isCompleteList, std::identity());
  if (isAllComplete) {
    host->player.AddItemReal(AllCompleteRewards(), PaymentType::Free);
    host->player.QuestDataController().BeginnerQuestComplete();
  }
  Start(this, Celebrate(day, isAllComplete));
}

// Only presents what CompleteCheck has already granted, so nothing is lost if the player leaves
// during a wait.
Task<> BeginnerQuestDialog::Celebrate(int day, bool isAllComplete) {
  constexpr double StampSeconds = 0.8;
  co_await host->rewards.Show(Format(Localization::GetText("Common/DayCompleteReward"), day), DayRewards(day));
  PlayAnimation(day, "Stamp");
  // Uses the selected day, not the completed one, because the player may have changed tabs during
  // the wait.
  UpdateCompleteRewardItemIcon(selectDay);
  co_await WaitRealSeconds(StampSeconds);

  if (isAllComplete) {
    if (IsActiveAndEnabled()) allCompleteDialog->OpenDialog();
    // If the dialog was hidden and the window never opened, this wait ends at once.
    co_await WaitWhile([this] { return allCompleteDialog->IsActiveAndEnabled(); });
    // CompleteCheck has already credited these items through AddItemReal, so only AddItemGame is
    // called here.
    host->icons.AddItemGame(AllCompleteRewards(), host->rewardDialog.GetNode().WorldPosition(), true);
  }
  RequestReview(day);
}

void BeginnerQuestDialog::RequestReview(int day) {
  UserStatusManager& user = host->player.UserStatusManager();
  if (user.IsReview(ReviewKindOf(day))) return;
  // Marked before the dialog opens, so the request counts as made whatever the player answers.
  // CompleteReview is left to the dialog's own callback.
  user.EndReview(ReviewKindOf(day));

  ReviewDialog& review = *host->dialogs.GetTemplateDialog<ReviewDialog>(DialogType::Review);
  review.Initialize([&user] { user.CompleteReview(); });
  // Closing destroys this instance and also removes it from the dialogs, so no entry is left for a
  // destroyed node.
  review.SetCloseAction([&review, &dialogs = host->dialogs] {
    review.GetNode().Destroy();
    dialogs.RemoveDialog(DialogType::Review);
  });
  review.OpenDialog();
}

void BeginnerQuestDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("remainingTimeText", remainingTimeText);
  field("stampAnimatorList", stampAnimatorList);
  field("completeRewardItemIconList", completeRewardItemIconList);
  field("completeRewardItemIconGetCoverList", completeRewardItemIconGetCoverList);
  field("daysBackImage", daysBackImage);
  field("daysText", daysText);
  field("questInfinityScroll", questInfinityScroll);
  field("daysSelectButtonList", daysSelectButtonList);
  field("allCompleteRewardButton", allCompleteRewardButton);
  field("allCompleteRewardDialog", allCompleteRewardDialog);
  field("allCompleteRewardItemIconList", allCompleteRewardItemIconList);
  field("allCompleteDialog", allCompleteDialog);
  field("allCompleteDialogItemIconList", allCompleteDialogItemIconList);
}

}  // namespace Vessil::MainGame::UI
