/*
 * Runs the dialog whose two tabs share one scroll. Join links the badges to the quest button and
 * registers the screen, while Initialize wires the tabs and badges to the player's quests. Each
 * opening then sorts the list again and restarts the countdown to the next day.
 */
#include "screens/quests/QuestDialog.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/text/Format.h"
#include "mainscreen/frame/ScreenButton.h"
#include "rules/PlayerDataManager.h"
#include "rules/quests/QuestDataController.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

namespace {

void SetNoticeIcon(NoticeIcon& noticeIcon, const auto& questDataList) {
  using enum NoticeIcon::NoticeType;
  auto type = None;
  for (const auto& quest : questDataList) {
    // The highest NoticeType among the claimable quests wins, so the order of that enum decides
    // between Movie and Normal. With nothing to claim it stays None.
    if (quest->IsPossibleGetReward()) type = std::max(type, quest->IsAd() ? Movie : Normal);
  }
  noticeIcon.SetActive(type);
}

void FollowQuests(NoticeIcon& noticeIcon, const auto& questDataList, const Event<>& onChange) {
  SetNoticeIcon(noticeIcon, questDataList);
  // The list is captured by reference and read again at each change, so it must outlive the
  // subscription.
  onChange.Subscribe(&noticeIcon, [&noticeIcon, &questDataList] { SetNoticeIcon(noticeIcon, questDataList); });
}

}  // namespace

void QuestDialog::Join(const ScreenHost& host) {
  for (const Tab tab : {Daily, Repeat}) Badge(tab).AddConnectIcon(host.Button("questButton").Badge());
  Initialize(host.player, host.icons);
  host.AddScreen(DialogType::Quest, *this, host.Button("questButton"));
}

void QuestDialog::Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons) {
  questInfinityScroll->Initialize(player, icons);
  // The select action must be in place before SetDailyQuest picks the first tab below. Each switch
  // starts the new list from its top.
  tabRow->SetSelectAction([this](int tab) {
    tab == Daily ? questInfinityScroll->SetDailyQuestDataList() : questInfinityScroll->SetRepeatQuestDataList();
    questInfinityScroll->SetPosition(0);
  });
  const QuestDataController& quests = player.QuestDataController();
  FollowQuests(Badge(Daily), quests.DailyQuestDataList(), quests.OnDailyChangePossibleGetReward);
  FollowQuests(Badge(Repeat), quests.RepeatQuestDataList(), quests.OnRepeatChangePossibleGetReward);
  SetDailyQuest();
}

void QuestDialog::OpenDialog() {
  TaskDialog::OpenDialog();
  questInfinityScroll->ResetInfo();
  UpdateResetText();
}

void QuestDialog::UpdateResetText() {
  resetText->CountDownTo(Director::I().UserCommon().NextDayTime(), [](std::int64_t left) {
    return Format(Localization::GetText("Common/UntilReset"), UserCommonManager::GetTimeFormatHour(left));
  });
}

void QuestDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("resetText", resetText);
  field("questInfinityScroll", questInfinityScroll);
  field("tabRow", tabRow);
}

}  // namespace Vessil::MainGame::UI
