#include "rules/PlayerControllers.h"
#include "rules/training/TrainingDataController.h"
#include "support/RulesFixture.h"
#include "support/StoredValues.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int Minute = UserCommonManager::Minute, Hour = UserCommonManager::Hour, Day = UserCommonManager::Day;

struct Case {
  int lead;          ///< Of the wrong clock over the right one, in seconds.
  bool isBegunInIt;  ///< The waits begin in the sitting with the wrong clock, and not in the one before.
};

class WrongClockTest : public Testing::RulesFixture, public testing::WithParamInterface<Case> {
 protected:
  TrainingDataController& Training() { return player->TrainingDataController(); }
  OfflineRewardController& Offline() { return player->OfflineRewardController(); }
  RankingBattleDataController& Ranking() { return player->RankingBattleDataController(); }
  AdventureData& Area() { return *player->AdventureDataController().AdventureDataList()[0]; }
  SpecialStatusData& Boost(SpecialStatusType type) { return *player->UserStatusManager().GetData(type); }

  /// Starts one of every wait that there is.
  void StartEverything() {
    Offline().GetOfflineReward(1);
    Offline().GetAdOfflineReward(1);
    Training().StartTraining(1);
    Area().StartAdventure();
    Area().EfficientAdventure();
    Give(SpecialStatusType::RankingBattleShopReflesh, Day);
    Ranking().RefleshShopLineup();
    Ranking().StartDopingEffect(Hour);
    player->UserStatusManager().SetSpeedUpTime(Now() + UserStatusManager::SpeedUpTime);
    for (const auto& [type, can] : player->CanningController().CanningDataList()) can->StartBuff();
    DataStore::Quest::SaveBeginnerQuestEndTime(Now() + BeginnerQuestEnd::Length);
    Reload();
  }
  static constexpr bool isBoost[] = {false, false, false, false, false, true, false, true, true, true, true};
  static constexpr std::size_t Lineup = 6;  ///< It is saved anew whenever a boost of the ranking has moved.
  /// What is left of each wait and boost, in minutes; first, what the offline reward pays for.
  std::vector<std::int64_t> Remaining() {
    const auto until = [this](std::int64_t time) { return (time - Now()) / Minute; };
    return {Offline().GetRewardValue().RewardMinute,
            until(Offline().LastAdOfflineRewardTime() + Hour),
            Training().GetTrainingTimeData(1)->TrainingRemainingTime() / Minute,
            until(Area().StartTime() + Hour),
            until(Area().EfficientStartTime() + Hour),
            Boost(SpecialStatusType::RankingBattleShopReflesh).RemainingTime() / Minute,
            Ranking().PossibleUpdateShopLineupRemainingTime() / Minute,
            until(Ranking().DopingEffectEndTime()),
            until(player->UserStatusManager().SpeedUpEndTime()),
            until(player->CanningController().GetCanningData(CanningType::AttackUp).EndTime()),
            until(player->QuestDataController().BeginnerQuestEndTime())};
  }
};

/// Numbers within a month of `time` in `value`, in seconds or in milliseconds.
int CountNear(const Json& value, std::int64_t time) {
  int count = 0;
  if (value.IsArray()) {
    for (const Json& item : value.AsArray()) count += CountNear(item, time);
  } else if (value.IsObject()) {
    for (const auto& member : value.AsObject()) count += CountNear(member.value, time);
  } else if (value.IsNumber()) {
    for (const double unit : {1., 1000.})
      count += std::abs(value.AsDouble() / unit - static_cast<double>(time)) < 30 * Day;
  }
  return count;
}

TEST_P(WrongClockTest, WaitsGoOnOnceTheClockIsRight) {
  const auto [lead, isBegunInIt] = GetParam();
  Boot();
  if (!isBegunInIt) StartEverything();
  std::vector<std::int64_t> whole = isBegunInIt ? std::vector<std::int64_t>{} : Remaining();
  Reload(lead);
  const std::int64_t wrongTime = Now();
  if (isBegunInIt) {
    StartEverything();
    whole = Remaining();
  }
  Reload(5 * Minute - lead);
  Reload(5 * Minute);

  const std::vector<std::int64_t> left = Remaining();
  // What began while the clock was behind may as well have begun before an absence.
  const auto hasEnded = [&](std::size_t i) { return lead < 0 && !isBoost[i] && (isBegunInIt || i == Lineup); };
  EXPECT_GE(left[0], 5);
  if (!hasEnded(0)) EXPECT_LE(left[0], 10);
  for (std::size_t i = 1; i < left.size(); ++i) {
    EXPECT_LE(left[i], whole[i] - 5) << i;
    if (!hasEnded(i)) EXPECT_GE(left[i], whole[i] - 10) << i;
  }

  if (lead < 100 * Day) return;
  const ClockRepair clock(Now());
  for (const Vessil::Data::StoredValue& value : Vessil::Data::storedValues) {
    if (value.Key != "Clock") EXPECT_EQ(CountNear(value.Read(), wrongTime), 0) << value.Key << " is no StoredTime";
  }
}

class OfflineRewardUnderWrongClockTest : public Testing::RulesFixture {
 protected:
  /// Takes the reward if there is one, and answers its minutes.
  int Claim() {
    OfflineRewardController& reward = player->OfflineRewardController();
    if (!reward.IsPossibleOfflineReward()) return 0;
    const int minutes = reward.GetRewardValue().RewardMinute;
    reward.GetOfflineReward(1);
    return minutes;
  }
  int ClaimAfter(std::int64_t step) {
    Reload(step);
    return Claim();
  }
};

/// The clock of a dual boot is ahead by the time zone until the network has put it right.
TEST_F(OfflineRewardUnderWrongClockTest, PaysEveryNightInFull) {
  constexpr int Lead = 9 * Hour;
  Boot();
  for (int day = 0; day < 3; ++day) {
    EXPECT_EQ(ClaimAfter(14 * Hour + Lead), 600);
    if (day == 1) ClaimAfter(2 * Hour);
    Reload(Minute - Lead);
    EXPECT_EQ(ClaimAfter(10 * Hour), 600);
  }
}

TEST_F(OfflineRewardUnderWrongClockTest, PaysNightsInFullOnceTheClockIsRight) {
  for (const int lead : {9 * Hour, 28 * Hour, 2 * Day, 7 * Day, -9 * Hour, -2 * Day}) {
    for (const bool isWrongFromTheFirst : {true, false}) {
      SCOPED_TRACE(testing::Message() << lead / Hour << isWrongFromTheFirst);
      Boot();
      if (!isWrongFromTheFirst) Reload(3 * Day + lead);
      for (int night = 0; night < 3; ++night) ClaimAfter(10 * Hour);
      ClaimAfter(Minute - lead);
      for (int day = 0; day < 4; ++day) {
        EXPECT_EQ(ClaimAfter(10 * Hour), 600);
        ClaimAfter(14 * Hour);
      }
      player.reset();
      DataStore::DeleteAllFiles();
    }
  }
}

/// Ahead in the morning, and right from the start in the evening.
TEST_F(OfflineRewardUnderWrongClockTest, PaysEveryDayInFull) {
  constexpr int Lead = 9 * Hour;
  Boot();
  for (int day = 0; day < 5; ++day) {
    EXPECT_EQ(ClaimAfter(14 * Hour + Lead), 600);
    ClaimAfter(10 * Minute - Lead);
    EXPECT_EQ(ClaimAfter(10 * Hour - 10 * Minute), 590);
  }
}

TEST_F(OfflineRewardUnderWrongClockTest, PaysEveryHourOfADualBoot) {
  for (const int lead : {9 * Hour, 13 * Hour, -8 * Hour}) {
    Boot();
    int minutes = 0;
    for (int start = 0; start < 20; ++start) {
      minutes += ClaimAfter(5 * Hour + lead);
      minutes += ClaimAfter(10 * Minute - lead);
    }
    EXPECT_GE(minutes, 20 * 5 * 60) << lead;
    player.reset();
    DataStore::DeleteAllFiles();
  }
}

TEST_F(OfflineRewardUnderWrongClockTest, TurningItToAndFroStopsPayingAndCostsNoNight) {
  Boot();
  for (const int lead : {9 * Hour, -9 * Hour, Day, 3 * Day, -3 * Day, 400 * Day}) {
    SCOPED_TRACE(lead / Hour);
    ClaimAfter(3 * Day);
    int minutes = 0;
    for (int turn = 0; turn < 20; ++turn) {
      for (const int step : {lead, 10 * Minute - lead, 10 * Minute}) minutes += ClaimAfter(step);
    }
    EXPECT_LE(minutes, 45 * 60);
    ClaimAfter(14 * Hour);
    EXPECT_EQ(ClaimAfter(10 * Hour), 600);
  }
}

/// Sittings with a clock that is wrong in between. A step with a boost buys a day of it.
struct Sittings {
  struct Step {
    std::int64_t seconds;
    int boosts = 0;
  };
  const char* name;
  std::vector<Step> steps;
  int daysLeft;  ///< In the last of them, give or take an hour.
};

class BoostUnderWrongClockTest : public Testing::RulesFixture, public testing::WithParamInterface<Sittings> {};

TEST_P(BoostUnderWrongClockTest, KeepsWhatWasPaidFor) {
  constexpr auto Type = SpecialStatusType::RankingBattleShopReflesh;
  Boot();
  for (const Sittings::Step& step : GetParam().steps) {
    Reload(step.seconds);
    for (int i = 0; i < step.boosts; ++i) {
      Give(Type, Day);
      player->RankingBattleDataController().StartDopingEffect(Day);
    }
  }
  const std::int64_t least = GetParam().daysLeft * Day - Hour;
  EXPECT_GT(player->UserStatusManager().GetData(Type)->RemainingTime(), least);
  EXPECT_GT(player->RankingBattleDataController().DopingEffectEndTime() - Now(), least);
}

INSTANTIATE_TEST_SUITE_P(
    , BoostUnderWrongClockTest,
    testing::Values(
        Sittings{"BoughtBeforeHoursBehind", {{Day, 1}, {Minute}, {-8 * Hour}, {8 * Hour + Minute}}, 1},
        Sittings{"BoughtHoursBehind", {{Day}, {-9 * Hour, 1}, {9 * Hour + Minute}}, 1},
        Sittings{
            "TheSameDateAtEachStart", {{-400 * Day, 1}, {30 * Minute}, {-20 * Minute}, {400 * Day + 20 * Minute}}, 1},
        Sittings{"BoughtAfterDaysAwayAndDaysBehind", {{Day}, {-34 * Day, 1}, {40 * Day}}, 1},
        Sittings{"BoughtBehindWhileAnOldOneSeemedToRun", {{Day, 1}, {3 * Day}, {-3 * Day, 1}, {3 * Day}}, 1},
        Sittings{"BoughtDaysIntoALongTimeBehind", {{Day, 1}, {2 * Day, 1}, {-400 * Day}, {7 * Day, 3}, {400 * Day}}, 3},
        Sittings{"DaysAheadAndLaterFarBehind", {{3 * Day}, {-2 * Day, 3}, {Day}, {-400 * Day}, {400 * Day}}, 2},
        Sittings{"AheadWhenTheBatteryRanOut", {{Day, 1}, {3 * Day}, {-400 * Day}, {397 * Day + Minute}}, 1},
        Sittings{
            "DaysAheadAndLaterDaysBehind", {{3 * Day}, {-3 * Day}, {2 * Day}, {2 * Day, 9}, {-4 * Day}, {4 * Day}}, 9},
        Sittings{
            "BatteryEmptyTwice", {{Day, 9}, {Day}, {-400 * Day}, {2 * Day}, {-2 * Day}, {3 * Day}, {402 * Day}}, 3},
        Sittings{"BoughtAgainDaysAhead", {{Day, 1}, {40 * Day, 1}, {Minute - 40 * Day}, {Minute}}, 2},
        Sittings{"BoughtAgainHoursAhead", {{Day, 1}, {25 * Hour, 1}, {Minute - 9 * Hour}}, 1}),
    [](const auto& info) { return info.param.name; });

class FirstLaunchUnderWrongClockTest : public Testing::RulesFixture {
 protected:
  static constexpr auto Type = SpecialStatusType::RankingBattleShopReflesh;
};

TEST_F(FirstLaunchUnderWrongClockTest, KeepsTheBoostThatIsBoughtAfterAnEmptyBattery) {
  Director::I().UserCommon().Synchronize(StartTime - 2000 * Day);  // In 2020.
  Boot();
  Give(Type, 30 * Day);
  Reload(StartTime);
  EXPECT_GT(player->UserStatusManager().GetData(Type)->RemainingTime(), 29 * Day);
}

TEST_F(FirstLaunchUnderWrongClockTest, KeepsTheBoostOfAnOlderSaveIfItIsDaysBehind) {
  Boot();
  Reload(Day);
  Give(Type, 30 * Day);
  Reload();
  DataStore::DeleteData(SaveFileKind::UserStatus, "Clock", true);
  Crash(-400 * Day);
  Reload(400 * Day);
  EXPECT_GT(player->UserStatusManager().GetData(Type)->RemainingTime(), 29 * Day);
}

INSTANTIATE_TEST_SUITE_P(AheadAndBehind, WrongClockTest,
                         testing::Values(Case{3 * Day, false}, Case{3 * Day, true}, Case{400 * Day, false},
                                         Case{400 * Day, true}, Case{-3 * Day, false}, Case{-3 * Day, true},
                                         Case{-400 * Day, false}, Case{-400 * Day, true}));

}  // namespace
}  // namespace Vessil::MainGame::Data
