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
  /// What is left of each wait, in minutes; first, what the offline reward pays for.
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
  EXPECT_LE(left[0], 10);
  EXPECT_GE(left[0], 5);
  for (std::size_t i = 1; i < left.size(); ++i) {
    EXPECT_LE(left[i], whole[i] - 5) << i;
    EXPECT_GE(left[i], whole[i] - 10) << i;
  }

  if (std::abs(lead) < 100 * Day) return;
  const ClockRepair clock(Now());
  for (const Vessil::Data::StoredValue& value : Vessil::Data::storedValues) {
    if (value.Key != "Clock") EXPECT_EQ(CountNear(value.Read(), wrongTime), 0) << value.Key << " is no StoredTime";
  }
}

TEST_P(WrongClockTest, TurningTheClockToAndFroPaysNoHourTwice) {
  const int lead = GetParam().lead;
  Boot();
  Reload(lead);
  Offline().GetOfflineReward(1);
  for (int turn = 0; turn < 3; ++turn) {
    Reload(Minute - lead);
    EXPECT_LE(Offline().GetRewardValue().RewardMinute, turn + 1);
    Reload(lead);
    EXPECT_LE(Offline().GetRewardValue().RewardMinute, turn + 1);
  }
}

class NightAfterWrongClockTest : public Testing::RulesFixture, public testing::WithParamInterface<int> {};

/// The clock of a dual boot is ahead by the time zone until the network has put it right.
TEST_P(NightAfterWrongClockTest, PaysInFull) {
  constexpr int Lead = 9 * Hour;
  Boot();
  Reload(Day + Lead);
  for (int launch = 1; launch < GetParam(); ++launch) Reload(2 * Hour);
  player->OfflineRewardController().GetOfflineReward(1);
  Reload(Minute - Lead);
  Reload(10 * Hour);
  EXPECT_EQ(player->OfflineRewardController().GetRewardValue().RewardMinute, 10 * Hour / Minute);
}

INSTANTIATE_TEST_SUITE_P(LaunchesAhead, NightAfterWrongClockTest, testing::Values(1, 2));

/// Sittings after which a boost of one day, begun in the first of them or just before, must still run when the clock is
/// right again.
struct Sittings {
  const char* name;
  std::int64_t before;  ///< From the first launch to the boost.
  std::vector<std::int64_t> steps;
};

class BoostUnderWrongClockTest : public Testing::RulesFixture, public testing::WithParamInterface<Sittings> {};

TEST_P(BoostUnderWrongClockTest, KeepsItsDay) {
  constexpr auto Type = SpecialStatusType::RankingBattleShopReflesh;
  Boot();
  Reload(GetParam().before);
  Give(Type, Day);
  player->RankingBattleDataController().StartDopingEffect(Day);
  for (const std::int64_t step : GetParam().steps) Reload(step);
  EXPECT_GT(player->UserStatusManager().GetData(Type)->RemainingTime(), Day - Hour);
  EXPECT_GT(player->RankingBattleDataController().DopingEffectEndTime() - Now(), Day - Hour);
}

INSTANTIATE_TEST_SUITE_P(
    , BoostUnderWrongClockTest,
    testing::Values(Sittings{"HoursBehind", Day, {Minute, -8 * Hour, 8 * Hour + Minute}},
                    Sittings{"TheSameDateAtEachStart", -400 * Day, {30 * Minute, -20 * Minute, 400 * Day}}),
    [](const auto& info) { return info.param.name; });

INSTANTIATE_TEST_SUITE_P(AheadAndBehind, WrongClockTest,
                         testing::Values(Case{3 * Day, false}, Case{3 * Day, true}, Case{400 * Day, false},
                                         Case{400 * Day, true}, Case{-3 * Day, false}, Case{-3 * Day, true},
                                         Case{-400 * Day, false}, Case{-400 * Day, true}));

}  // namespace
}  // namespace Vessil::MainGame::Data
