/*
 * Checks that a device clock that was wrong for a while neither eats bought time nor stretches a
 * wait. The parameterised test plays once at the right time, again at each wrong start, then
 * returns to the right clock and compares what is left with the first measurement. It also
 * searches the stored values for times taken from a clock far ahead. The last test loads a
 * hand-made save whose purchase dates from a clock that was behind.
 */
#include "data/save/SaveStore.h"
#include "rules/PlayerControllers.h"
#include "rules/training/TrainingDataController.h"
#include "support/RulesFixture.h"
#include "support/StoredValues.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int Minute = UserCommonManager::Minute, Hour = UserCommonManager::Hour, Day = UserCommonManager::Day;

/// How far the clock is ahead at one start after the other, in seconds. It is right from then on.
struct Clock {
  // Becomes the end of the test's name, so it may hold letters, digits and underscores but no
  // spaces, and must differ between the cases.
  const char* name;
  // In the order of the starts; negative means behind. At least one is needed, as the test reads
  // the last.
  std::vector<int> leads;
};

class WrongClockTest : public Testing::RulesFixture, public testing::WithParamInterface<Clock> {
 protected:
  static constexpr auto Boost = SpecialStatusType::RankingBattleShopReflesh;

  TrainingDataController& Training() { return player->TrainingDataController(); }
  RankingBattleDataController& Ranking() { return player->RankingBattleDataController(); }
  AdventureData& Area() { return *player->AdventureDataController().AdventureDataList()[0]; }

  /// Buys a day of each boost, and starts every wait that is not running.
  void Play() {
    Give(Boost, Day);
    Ranking().StartDopingEffect(Day);
    player->OfflineRewardController().GetOfflineReward(1);
    player->OfflineRewardController().GetAdOfflineReward(1);
    // The training of an earlier Play may still be running at a later start, and then it is left
    // alone.
    if (!Training().IsTraining()) Training().StartTraining(1);
    Area().StartAdventure();
    Area().EfficientAdventure();
    Ranking().RefleshShopLineup();
    player->UserStatusManager().SetSpeedUpTime(Now() + UserStatusManager::SpeedUpTime);
    for (const auto& [type, can] : player->CanningController().CanningDataList()) can->StartBuff();
  }
  /// What is left of each wait, in seconds.
  std::vector<std::int64_t> Waits() {
    // The order is fixed, since the test compares two such lists place by place. A wait that is
    // over may come out negative.
    return {player->OfflineRewardController().LastOfflineRewardTime() - Now(),
            player->OfflineRewardController().LastAdOfflineRewardTime() - Now(),
            Training().GetTrainingTimeData(1)->TrainingRemainingTime(),
            Area().StartTime() - Now(),
            Area().EfficientStartTime() - Now(),
            Ranking().PossibleUpdateShopLineupRemainingTime(),
            player->UserStatusManager().SpeedUpEndTime() - Now(),
            player->CanningController().GetCanningData(CanningType::AttackUp).EndTime() - Now()};
  }
};

/// Numbers within a month of `time` in `value`, in seconds or in milliseconds.
int CountNear(const Json& value, std::int64_t time) {
  // Goes down through arrays and objects and adds up the numbers found at any depth.
  int count = 0;
  if (value.IsArray()) {
    for (const Json& item : value.AsArray()) count += CountNear(item, time);
  } else if (value.IsObject()) {
    for (const auto& member : value.AsObject()) count += CountNear(member.value, time);
  } else if (value.IsNumber()) {
    // Each number is tried in both units, so a time stored in milliseconds is found once it is
    // divided by 1000.
    for (const double unit : {1., 1000.})
      count += std::abs(value.AsDouble() / unit - static_cast<double>(time)) < 30 * Day;
  }
  return count;
}

TEST_P(WrongClockTest, TakesNothingThatWasBoughtAndProlongsNoWait) {
  Boot();
  Play();
  const std::vector<std::int64_t> whole = Waits();
  const std::int64_t start = Now();
  int plays = 1;
  for (const int lead : GetParam().leads) {
    // Reload takes a difference, so Now() is subtracted to land on an absolute time, which may lie
    // in the past. In true time the starts are a minute apart: with a lead of 9 hours, the first
    // shows start + 1 minute + 9 hours.
    Reload(start + plays++ * Minute + lead - Now());
    Play();
  }
  const std::int64_t wrongTime = Now();
  // Back to the right time, one hour after the start. With the hour below, two true hours have
  // passed in all.
  Reload(start + Hour - Now());
  Reload(Hour);

  // Every Play buys a day, so one wrong start makes two days, of which 48 - 2 = 46 hours must be
  // left. More is allowed, less is not.
  const std::int64_t paid = plays * Day - 2 * Hour;
  EXPECT_GE(player->UserStatusManager().GetData(Boost)->RemainingTime(), paid);
  EXPECT_GE(Ranking().DopingEffectEndTime() - Now(), paid);
  const std::vector<std::int64_t> left = Waits();
  // Of the two hours, one has to show in every wait. The rest leaves room for waits that a later
  // Play started again.
  for (std::size_t i = 0; i < left.size(); ++i) EXPECT_LE(left[i], whole[i] - Hour) << i;

  // Searching makes sense only where the wrong time is far from the right one; within the 30 days
  // of CountNear, a correct time would be counted too.
  if (GetParam().leads.back() < 100 * Day) return;
  for (const Vessil::Data::StoredValue& value : Vessil::Data::storedValues) {
    // Bought time and LatestTime are left out of the search; every other stored value must be free
    // of the wrong time.
    const bool isBought = value.File == SaveFileKind::SpecialStatus || value.Key == "DopingEffectEndTime";
    if (isBought || value.Key == "LatestTime") continue;
    EXPECT_EQ(CountNear(value.Read(), wrongTime), 0) << value.Key << " is no StoredTime";
  }
}

// In BatteryEmptyTwice the second start reads 39 minutes earlier than the first: 40 minutes of
// lead are lost and one minute has passed. The lead of 0 in the last case is a start with the
// right clock between two wrong ones.
INSTANTIATE_TEST_SUITE_P(, WrongClockTest,
                         testing::Values(Clock{"HoursAhead", {9 * Hour}}, Clock{"AYearAhead", {400 * Day}},
                                         Clock{"HoursBehind", {-8 * Hour}},
                                         Clock{"BatteryEmptyTwice", {40 * Minute - 400 * Day, -400 * Day}},
                                         Clock{"DaysAheadAndAMonthBehind", {5 * Day, 0, -30 * Day}}),
                         [](const auto& info) { return info.param.name; });

using OldSaveTest = Testing::RulesFixture;

TEST_F(OldSaveTest, KeepsWhatWasBoughtWhileTheClockWasBehind) {
  using enum SpecialStatusType;
  constexpr std::int64_t Behind = StartTime - 400 * Day;
  // Builds a stored boost that ends a day after its purchase and lists that purchase with its
  // length.
  const auto dayOf = [](SpecialStatusType type, std::int64_t bought) {
    return Json::Object({{"a", static_cast<int>(type)},
                         {"d", bought + Day},
                         {"g", Json::Array{Json::Object({{"a", bought}, {"b", Day}})}}});
  };
  SaveStore& store = SaveStore::I();
  // The store is filled before Boot, which loads it. The ad skip was bought at the very time the
  // wrong clock showed, so its whole day is still due. The gem pass carries a time from the right
  // clock, two days ago, and ended one day before the start.
  store.Set(SaveFileKind::UserStatus, "Clock", Json::Object({{"a", Behind}, {"d", StartTime}}));
  store.Set(SaveFileKind::SpecialStatus, "StatusList",
            Json::Array{dayOf(AdSkip, Behind), dayOf(GemProvidedDaily, StartTime - 2 * Day)});
  Boot();
  EXPECT_EQ(player->UserStatusManager().GetData(AdSkip)->RemainingTime(), Day);
  EXPECT_FALSE(player->UserStatusManager().GetData(GemProvidedDaily)->IsActive()) << "it had run out by then";
}

}  // namespace
}  // namespace Vessil::MainGame::Data
