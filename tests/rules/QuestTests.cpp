/*
 * Checks how daily and repeat quests gather progress, pay out and survive reloads and day changes,
 * and how the beginner period ends and gets its reminders. The quest tests add pairs of quests to
 * an emptied table before booting, then drive progress through events or the other controllers.
 * They read the result as a pair of values, daily first and repeat second. The beginner and
 * reminder tests instead write login counts, stages or times to storage before booting, and then
 * move the clock or the stage.
 */
#include "data/release/ReleaseContentDefine.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/quests/QuestDataController.h"
#include "rules/stages/StageDataController.h"
#include "services/ads/AdManager.h"
#include "services/notifications/NotificationManager.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int Gem = Define::ItemId(ItemType::Gem), Day = UserCommonManager::Day;

// The constructor empties the quest table, so index n in the helpers means the pair from call n of
// AddPair, counted from 0.
class QuestTest : public Testing::RulesFixture {
 protected:
  QuestTest() { tables.QuestData.clear(); }

  /// A daily and a repeat quest of the kind.
  void AddPair(MissionType type, int target = 10, ReleaseRule rule = {}) {
    for (const bool isRepeat : {false, true}) {
      // Ids follow the table size: the first pair gets 1 for the daily and 2 for the repeat quest,
      // the next pair 3 and 4.
      const int id = static_cast<int>(tables.QuestData.size()) + 1;
      tables.QuestData.push_back({id, type, target, Gem, 1, isRepeat, false, 0, rule.Type, rule.Value});
    }
  }

  QuestDataController& Quests() { return player->QuestDataController(); }
  DailyQuestData& Daily(int index = 0) { return *Quests().DailyQuestDataList().at(index); }
  RepeatQuestData& Repeat(int index = 0) { return *Quests().RepeatQuestDataList().at(index); }
  std::pair<int, int> Values(int index = 0) { return {Daily(index).Value(), Repeat(index).Value()}; }

  void Kill(int count) {
    for (int i = 0; i < count; ++i) enemies.OnEnemyRemoved.Raise();
  }
};

TEST_F(QuestTest, DailyIsClaimedOnceADayAndRepeatCarriesItsSurplus) {
  AddPair(MissionType::EnemyClash);
  Boot();
  int repeatChanges = 0;
  Quests().OnRepeatChangePossibleGetReward.Subscribe(&listener, [&] { ++repeatChanges; });
  // Nine kills are one short of the target of 10, so neither quest may pay out yet.
  Kill(9);
  EXPECT_FALSE(Daily().GetReward());
  EXPECT_FALSE(Repeat().GetReward());
  // The total is now 25. The daily quest keeps that figure when claimed, while the repeat quest
  // pays its target and keeps 25 - 10 = 15.
  Kill(16);
  EXPECT_TRUE(Daily().GetReward());
  EXPECT_TRUE(Repeat().GetReward());
  // The event marks changes of state rather than kills: 25 kills and a claim raise it twice.
  EXPECT_EQ(repeatChanges, 2);

  Reload();
  EXPECT_EQ(Values(), std::pair(25, 15));
  EXPECT_FALSE(Daily().GetReward());
  // The new day clears the daily's value and its received mark, but leaves the repeat quest's
  // surplus and claim count alone.
  NextDay();
  EXPECT_EQ(Values(), std::pair(0, 15));
  EXPECT_FALSE(Daily().IsReceive());
  EXPECT_EQ(Repeat().SaveData().Count, 1);
}

TEST_F(QuestTest, CountersStopAtTheirCaps) {
  AddPair(MissionType::GoldDungeon);
  Boot();
  const auto& onClear = player->DungeonDataController().GetStatusData(DungeonType{1})->OnDungeonClear;
  // Two clears of 2,000,000,000 add up to more than a 32-bit int holds, so the counters must be
  // capped without wrapping round.
  for (int i = 0; i < 2; ++i) onClear.Raise(2'000'000'000);
  EXPECT_EQ(Values(), std::pair(99'999'999, 999'999'999));
}

TEST_F(QuestTest, LockedQuestsCountOnlyWhatFollowsTheirUnlock) {
  AddPair(MissionType::AdVideoCount, 10, {ReleaseRequestType::StageProgress, 2});
  Boot();
  // This video comes before the unlock and must leave no trace: of two completed videos, both
  // quests count one.
  Director::I().Ad().OnCompletedAdVideo.Raise();
  EXPECT_FALSE(Daily().IsRelease());
  for (int i = 0; i < 3; ++i) player->StageDataController().NextStage();
  Director::I().Ad().OnCompletedAdVideo.Raise();
  EXPECT_EQ(Values(), std::pair(1, 1));
}

TEST_F(QuestTest, DailyQuestsMirrorFiguresWhereRepeatQuestsCountSteps) {
  using enum MissionType;
  // The order of this list fixes the indices used below, from 0 for HeroHitPointLevel to 7 for
  // DailyQuest. A target of 1 lets quests 0 and 7 be claimed at the end.
  for (const auto type : {HeroHitPointLevel, StageProgress, MatatabiDungeonClearProgress, MatatabiDungeon, GoldDungeon,
                          AssauleLevel, WeaponArmorLevelUp, DailyQuest}) {
    AddPair(type, 1);
  }
  Boot();
  Reload();
  EXPECT_EQ(Values(0), std::pair(1, 0));

  player->HeroStatusController().GetLevelUpData(HeroStatusType::HitPoint).LevelUp();
  // The attack level must not count: the daily moves from 1 to 2 and the repeat quest from 0 to 1
  // for the hit point level alone.
  player->HeroStatusController().GetLevelUpData(HeroStatusType::Attack).LevelUp();
  EXPECT_EQ(Values(0), std::pair(2, 1));

  for (int i = 0; i < 2; ++i) player->StageDataController().NextStage();
  EXPECT_EQ(Values(1), std::pair(player->StageDataController().MaxStageId(), 2));

  // Progress is kept apart by dungeon: the two Matatabi pairs move, while the GoldDungeon pair at
  // index 4 stays at zero.
  DungeonData& dungeon = *player->DungeonDataController().GetStatusData(DungeonType{2});
  dungeon.DungeonJump(4);
  dungeon.OnDungeonClear.Raise(3);
  EXPECT_EQ(Values(2), std::pair(4, 4));
  EXPECT_EQ(Values(3), std::pair(4, 4));
  EXPECT_EQ(Values(4), std::pair(0, 0));

  WeaponStatusController& weapons = player->WeaponStatusController();
  EXPECT_EQ(Values(5), std::pair(0, 0));
  // Raising the event changes no level here, so the daily shows what the controller reports while
  // the repeat quest counts one step.
  weapons.OnItemPointLevelUp.Raise();
  EXPECT_EQ(Values(5), std::pair(weapons.ItemPointLevel(), 1));
  // Level-ups and exchanges feed the same quest, hence 3 + 2 = 5.
  weapons.OnLevelUp.Raise(3);
  weapons.OnExchange.Raise(2);
  EXPECT_EQ(Values(6), std::pair(5, 5));

  // The order matters. The first claim brings quest 7 to its target of 1, and claiming quest 7
  // then counts as well, which makes 2.
  ASSERT_TRUE(Daily(0).GetReward());
  ASSERT_TRUE(Daily(7).GetReward());
  EXPECT_EQ(Values(7), std::pair(2, 2));
}

TEST_F(QuestTest, ALoginCountsOncePerDay) {
  AddPair(MissionType::LoginCount);
  Boot();
  // The value is read rather than assumed, since booting may already have counted a login.
  const int before = Repeat().Value();
  NextDay();
  Reload();
  EXPECT_EQ(Values(), std::pair(0, before + 1));
}

TEST_F(QuestTest, BeginnerPeriodRunsTwentyDaysFromTheFirstLogin) {
  DataStore::Login::SaveLoginCount(1);
  Boot();
  Reload(60);
  EXPECT_EQ(Quests().BeginnerQuestEndTime(), StartTime + 20 * Day);
  EXPECT_EQ(Quests().BeginnerQuestDataList().size(), 1u);  // The rewards for a day and for all are no quests.

  int ends = 0;
  Quests().OnEndBeginnerQuest.Subscribe(&listener, [&] { ++ends; });
  // With the 60 seconds of the reload, this stops one second short of the twenty days. The wait
  // that follows crosses the end.
  Skip(20 * Day - 61);
  EXPECT_EQ(ends, 0);
  Wait(3);
  EXPECT_EQ(ends, 1);
  Reload();
  EXPECT_TRUE(Quests().BeginnerQuestDataList().empty());
}

TEST_F(QuestTest, RemindersFallOnTheirMoments) {
  DataStore::Login::SaveLoginCount(1);
  DataStore::Stage::SaveMaxStageId(100);
  storage.Add(TempKey::NextPassTime, SeasonEndTime + 60);
  Boot();
  const auto secondsUntil = [](NoticeType type) {
    const auto& reminder = Director::I().Notification().Schedule().at(NotificationManager::GetScheduleId(type, 0));
    return static_cast<double>(reminder.ticks - LocalDateTime::Now().ticks) / LocalDateTime::TicksPerSecond;
  };
  // The period ends at noon in Japan on 23 June, so its reminder comes as 19 June begins there.
  EXPECT_NEAR(secondsUntil(NoticeType::BeginnerQuest), 15.5 * Day, 1);
  EXPECT_NEAR(secondsUntil(NoticeType::OfflineRewared), 10 * UserCommonManager::Hour, 1);
  // The extra 60 seconds come from the stored pass time, which lies 60 seconds after
  // SeasonEndTime.
  EXPECT_NEAR(secondsUntil(NoticeType::Pass), 14 * Day + 60, 1);
}

TEST_F(QuestTest, NobodyIsRemindedOfWhatIsStillToOpen) {
  DataStore::Login::SaveLoginCount(1);
  storage.Add(TempKey::NextPassTime, SeasonEndTime + 60);
  Boot();
  StageDataController& stages = player->StageDataController();
  const auto& reminders = Director::I().Notification().Schedule();
  for (const auto& [type, stage] : {std::pair(NoticeType::OfflineRewared, ReleaseContentDefine::OfflineReward),
                                    std::pair(NoticeType::BeginnerQuest, ReleaseContentDefine::BeginnerQuest),
                                    std::pair(NoticeType::Pass, ReleaseContentDefine::Pass)}) {
    const int reminder = NotificationManager::GetScheduleId(type, 0);
    // The stage keeps climbing from one content to the next, so absence is checked at the stages
    // still below each threshold. On reaching it, the reminder must appear without a reload.
    for (; stages.MaxStageId() < stage; stages.NextStage()) EXPECT_FALSE(reminders.contains(reminder));
    EXPECT_TRUE(reminders.contains(reminder));
  }
}

TEST_F(QuestTest, CompletedBeginnerProgrammeLastsUntilTheNextDay) {
  DataStore::Login::SaveLoginCount(1);
  DataStore::Stage::SaveMaxStageId(100);
  Boot();
  const auto& reminders = Director::I().Notification().Schedule();
  const int reminder = NotificationManager::GetScheduleId(NoticeType::BeginnerQuest, 0);
  EXPECT_TRUE(reminders.contains(reminder));
  // Completion withdraws the reminder at once, yet the programme does not count as ended until the
  // day changes, even across a reload.
  Quests().BeginnerQuestComplete();
  EXPECT_FALSE(reminders.contains(reminder));
  Reload();
  EXPECT_FALSE(Quests().IsBeginnerQuestEnd());
  NextDay();
  EXPECT_TRUE(Quests().IsBeginnerQuestEnd());
}

}  // namespace
}  // namespace Vessil::MainGame::Data
