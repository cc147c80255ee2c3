/*
 * Builds the daily, repeat and beginner quests from table rows and saved rows, and ties their
 * counters to the game. Initialize has to come first, because it creates the `progress` that
 * Connect reads. ReleaseCheckAndSetQuestProgress then unlocks the quests and connects them. From
 * there game events write counters through SetValue, the quests' own events set the dirty flag,
 * and SaveQuestData writes the rows only while that flag is set.
 */
#include "rules/quests/QuestDataController.h"

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "rules/PlayerDataManager.h"
#include "rules/Reminder.h"
#include "rules/account/UserStatusManager.h"
#include "rules/families/LevelUpItemStatusController.h"
#include "rules/stages/StageDataController.h"
#include "services/notifications/NotificationManager.h"

namespace Vessil::MainGame::Data {

namespace {

constexpr ReleaseRule BeginnerRelease{ReleaseRequestType::StageProgress, ReleaseContentDefine::BeginnerQuest};

std::int64_t Now() { return Director::I().UserCommon().NowTimeValue(); }

/// Whether the figure is the deepest floor, which even a repeat quest mirrors.
bool IsFloor(MissionType type) {
  // Depends on the order of the enumerators: a kind inserted between these two would be treated as
  // a floor as well.
  return type >= MissionType::GoldDungeonClearProgress && type <= MissionType::BossRushDungeonClearProgress;
}

/// The overall levels are mirrored only from their next rise on.
bool IsMirroredAtOnce(MissionType type) {
  // ComradeLevel, CollectorLevel and the kinds between them give false, so their counters keep the
  // saved value until the next event.
  return type < MissionType::ComradeLevel || type > MissionType::CollectorLevel;
}

}  // namespace

void QuestDataController::Initialize(const PlayerDataManager& playerDataManager, const IEnemySide& enemyUnitManager) {
  progress.emplace(playerDataManager, enemyUnitManager);

  const auto savedDaily = DataStore::Quest::LoadDailyQuestStatusData();
  const auto savedRepeat = DataStore::Quest::LoadRepeatQuestStatusData();
  for (const QuestMasterData& row : Director::I().MasterData().QuestMasterDataList()) {
    // The two lists hold different quest types, so the cast gives both branches their common base.
    IQuestData& quest = row.IsRepeat ? static_cast<IQuestData&>(AddQuest(repeatQuestDataList, row, savedRepeat))
                                     : AddQuest(dailyQuestDataList, row, savedDaily);
    // The lambda's capture refers to the member event itself and not to this local name, so it
    // remains usable after the loop.
    const Event<>& relay = row.IsRepeat ? OnRepeatChangePossibleGetReward : OnDailyChangePossibleGetReward;
    quest.OnChangePossibleGetReward.Subscribe(this, [&relay] { relay.Raise(); });
    KeepSaved(quest);
  }
  InitializeBeginnerQuests();
}

void QuestDataController::KeepSaved(const IQuestData& quest) {
  // A claim changes the saved row without raising OnValueChenge, so it needs a subscription of its
  // own.
  quest.OnGetReward.Subscribe(this, &QuestDataController::Dirty);
  quest.OnValueChenge.Subscribe(this, &QuestDataController::Dirty);
}

void QuestDataController::ReleaseCheckAndSetQuestProgress(const PlayerDataManager& playerDataManager) {
  const auto unlock = [&](const auto& quests) {
    for (const auto& quest : quests) {
      playerDataManager.ReleaseCallback(quest->MasterData().Release(), this,
                                        [quest = quest.get()] { quest->SetReleaseFlag(true); });
    }
  };
  // Unlocking comes before connecting, because a locked quest drops what SetValue is given: the
  // first mirrored figure or the day's login would be lost.
  unlock(dailyQuestDataList);
  unlock(repeatQuestDataList);

  SetQuestProgress(dailyQuestDataList, QuestType::Daily);
  SetQuestProgress(repeatQuestDataList, QuestType::Repeat);
  if (!IsBeginnerQuestEnd()) SetQuestProgress(beginnerQuestDataList, QuestType::Beginner);
}

// Chooses how one counter is driven: a login adds 1 on the spot, a counted kind adds up the
// numbers its events bring, and a mirrored kind copies the current figure. The quest is the
// subscriber and is captured by reference.
void QuestDataController::Connect(IQuestData& quest, QuestType questType) const {
  const MissionType type = quest.MissionType();
  const bool isRepeat = questType == QuestType::Repeat;
  const StageDataController& stages = progress->Player().StageDataController();
  // The sum is made in floating point because it can exceed an int: 999,999,999 + 2,000,000,000 is
  // narrowed only afterwards, and SetValue then applies the quest's cap.
  const auto add = [&quest](int count) { quest.SetValue(SaturatingCast<int>(1.0 * quest.Value() + count)); };
  // A kind for which the game has no figure is mirrored as 0.
  const auto mirror = [&quest, type, game = *progress] { quest.SetValue(game.Value(type).value_or(0)); };
  const auto families = progress->LevelledFamilies(type);
  // Such a quest adds up the occurrences of its kind, rather than mirroring the figure.
  const bool isCounted =
      !IsFloor(type) && (isRepeat || type == MissionType::AdVideoCount || !families.empty() || !progress->Value(type));

  if (type == MissionType::LoginCount) {
    const UserStatusManager& user = progress->Player().UserStatusManager();
    // The login is added while connecting and no event is watched, so connecting a quest twice in
    // one session would add it twice.
    if (user.IsNormalFirstLogin() || user.IsReincarnationFirstLogin()) add(1);
  } else if (type == MissionType::StageProgress && isRepeat) {
    // Ignores the number passed and takes the stages already passed: at stage 51 the counter
    // becomes 50.
    progress->Watch(type, &quest, [&quest, &stages](int) { quest.SetValue(stages.StageId() - 1); });
  } else if (type == MissionType::StageProgress) {
    mirror();
    stages.OnChangeMaxStage.Subscribe(&quest, mirror);
  } else if (isCounted) {
    progress->Watch(type, &quest, add);
    for (const auto* family : families) family->OnExchange.Subscribe(&quest, add);
  } else {
    // A claim subtracts the target from a repeat quest's counter. Mirroring here would put the
    // full figure back at every start and make the reward claimable again, so repeat quests wait
    // for the next event.
    if (!isRepeat && IsMirroredAtOnce(type)) mirror();
    progress->Watch(type, &quest, [mirror](int) { mirror(); });
  }
}

void QuestDataController::DailyReset() {
  for (const auto& quest : dailyQuestDataList) quest->DailyReset();
  Dirty();
}

void QuestDataController::SaveQuestData() {
  if (!isDirty) return;
  // When the programme is already over at the start, the beginner list is never filled, and saving
  // it would replace the stored rows with nothing.
  if (!IsBeginnerQuestEnd()) {
    DataStore::Quest::SaveBeginnerQuestDataList(SaveRowsOf(beginnerQuestDataList));
    DataStore::Quest::SaveBeginnerQuestComplete(isBeginnerQuestComplete);
  }
  DataStore::Quest::SaveDailyQuestStatusData(SaveRowsOf(dailyQuestDataList));
  DataStore::Quest::SaveRepeatQuestStatusData(SaveRowsOf(repeatQuestDataList));
  isDirty = false;
}

void QuestDataController::InitializeBeginnerQuests() {
  const UserStatusManager& user = progress->Player().UserStatusManager();
  beginnerQuestEndTime = DataStore::Quest::LoadBeginnerQuestEndTime();
  isBeginnerQuestComplete = DataStore::Quest::LoadBeginnerQuestComplete();
  if (user.IsNormalFirstLogin()) {
    // Only the first login of the count opens the period: 20 * 86400 = 1,728,000 seconds from now.
    if (user.LoginCount() == 1) SetBeginnerQuestEndTime(Now() + BeginnerQuestSeconds);
    // BeginnerQuestComplete only sets a flag, so the programme runs on until a later first login
    // arrives here. An end time of 0 lies before any present time and therefore ends it.
    if (isBeginnerQuestComplete && !IsBeginnerQuestEnd()) SetBeginnerQuestEndTime(0);
  }
  if (IsBeginnerQuestEnd()) return;

  const auto saved = DataStore::Quest::LoadBeginnerQuestDataList();
  for (const BeginnerQuestMasterData& row : Director::I().MasterData().BeginnerQuestMasterDataList()) {
    // Rows for completing a day or the whole programme get no quest, and so no counter and no
    // saved row.
    if (!row.IsAllComplete && !row.IsDaysComplete) KeepSaved(AddQuest(beginnerQuestDataList, row, saved));
  }
  beginnerQuestAlarm.Set(beginnerQuestEndTime, [this] {
    OnEndBeginnerQuest.Raise();
    Dirty();
  });
  progress->Player().ReleaseCallback(BeginnerRelease, this, [this] { SetBeginnerQuestNotification(); });
}

void QuestDataController::SetBeginnerQuestEndTime(std::int64_t endTime) {
  beginnerQuestEndTime = endTime;
  // Written at once, because SaveQuestData does not include the end time.
  DataStore::Quest::SaveBeginnerQuestEndTime(endTime);
}

// The end second itself already counts as over.
bool QuestDataController::IsBeginnerQuestEnd() const { return Now() >= beginnerQuestEndTime; }

void QuestDataController::BeginnerQuestComplete() {
  isBeginnerQuestComplete = true;
  // The flag is set first, so this call deletes the pending reminder and returns without
  // scheduling another.
  SetBeginnerQuestNotification();
  Dirty();
}

void QuestDataController::SetBeginnerQuestNotification() const {
  // One from before must not announce a prize that has been taken since.
  Director::I().Notification().DeleteTypeLocalNotification(NoticeType::BeginnerQuest);
  if (IsBeginnerQuestEnd() || isBeginnerQuestComplete || !progress->Player().IsRelease(BeginnerRelease)) return;
  // Midnight in Japan, four dates before the last.
  constexpr int DaysAhead = 4;
  // The division drops the time of day: an end 20 days and 5 hours after the epoch gives 20 - 4 =
  // 16, and the reminder falls on day 16 less the time difference.
  const std::int64_t date = beginnerQuestEndTime / UserCommonManager::Day - DaysAhead;
  ScheduleReminder(
      NoticeType::BeginnerQuest, "BeginnerQuest",
      date * UserCommonManager::Day - UserCommonManager::TimeDifferenceHourUTCAndJapan * UserCommonManager::Hour);
}

}  // namespace Vessil::MainGame::Data
