/*
 * Checks the game's clock, its countdown texts and its timers against times worked out by hand.
 * Synchronize() sets the clock to a Unix time, and World::Tick() then moves both clock and timers
 * on, so no test waits for real time. The expected boundaries come from Japan(), which turns a
 * Japanese calendar time into Unix seconds.
 */
#include <gtest/gtest.h>

#include <chrono>

#include "core/clock/Timer.h"
#include "core/clock/UserCommonManager.h"
#include "engine/scene/World.h"

namespace Vessil {
namespace {

/// Unix seconds of a wall-clock time in Japan.
std::int64_t Japan(int year, unsigned month, unsigned day, int hour) {
  using namespace std::chrono;
  // Japan is nine hours ahead of UTC, and a negative result simply falls on the day before: 3:00
  // on 1 June is 18:00 UTC on 31 May.
  const sys_seconds wall = sys_days{std::chrono::year{year} / month / day} + hours{hour - 9};
  return wall.time_since_epoch().count();
}

class GameClock : public testing::Test {
 protected:
  // Declared first because the clock is created inside it, and so destroyed last, after the timer.
  World world;
  Timer timer;
  UserCommonManager& clock = world.PersistentRoot().CreateChild().AddComponent<UserCommonManager>();
};

TEST_F(GameClock, PeriodsTurnAtThreeInJapan) {
  struct Case {
    std::int64_t now, day, week, week2, month;
  };
  // A boundary always lies after the present moment: one second before 3:00 it is that 3:00, but
  // at 3:00 exactly it is the next one. Second 0 is 9:00 on a Thursday in Japan, so its week turns
  // on Monday 5 January.
  for (const Case& c : {
           Case{0, Japan(1970, 1, 2, 3), Japan(1970, 1, 5, 3), Japan(1970, 1, 5, 3), Japan(1970, 2, 1, 3)},
           // 1 June 2026 is the Monday that starts an odd week.
           Case{Japan(2026, 6, 1, 3) - 1, Japan(2026, 6, 1, 3), Japan(2026, 6, 1, 3), Japan(2026, 6, 8, 3),
                Japan(2026, 6, 1, 3)},
           Case{Japan(2026, 6, 1, 3), Japan(2026, 6, 2, 3), Japan(2026, 6, 8, 3), Japan(2026, 6, 8, 3),
                Japan(2026, 7, 1, 3)},
           Case{Japan(2026, 12, 31, 23), Japan(2027, 1, 1, 3), Japan(2027, 1, 4, 3), Japan(2027, 1, 4, 3),
                Japan(2027, 1, 1, 3)},
       }) {
    SCOPED_TRACE(c.now);
    clock.Synchronize(c.now);
    EXPECT_EQ(clock.NextDayTime(), c.day);
    EXPECT_EQ(clock.NextWeekTime(), c.week);
    EXPECT_EQ(clock.NextWeek2Time(), c.week2);
    EXPECT_EQ(clock.NextMonthTime(), c.month);
  }
  clock.Synchronize(0);
  // Weeks are numbered from that first Monday, which is still ahead at second 0, hence -1.
  EXPECT_EQ(std::tuple(clock.DayCount(), clock.WeekCount(), clock.Week2Count()), std::tuple(0, -1, -1));
}

TEST_F(GameClock, FollowsRealTimeAndAnnouncesTheNextDayUntilSynchronised) {
  const std::int64_t boundary = Japan(2026, 6, 3, 3);
  clock.Synchronize(boundary - 6);
  const int today = clock.DayCount();
  int ticks = 0, nextDays = 0;
  clock.NowTime().OnChange.Subscribe(&clock, [&] { ++ticks; });
  clock.OnNextDay.Subscribe(&clock, [&] { ++nextDays; });
  // With the time scale at 0, whatever moves the clock must be real time.
  Time::SetScale(0);

  // Five seconds in one tick raise a single change and leave 1 of the 6 seconds.
  world.Tick(5);
  EXPECT_EQ(std::tuple(ticks, nextDays, clock.NextDayRemainingTime().Value()), std::tuple(1, 0, 1));
  // Two seconds in half-second ticks reach the boundary and pass it by one, announcing the next
  // day at each whole second. The day count itself waits for the synchronisation, after which the
  // announcements stop.
  for (int i = 0; i < 4; ++i) world.Tick(0.5);
  EXPECT_EQ(std::tuple(nextDays, clock.DayCount()), std::tuple(2, today));
  clock.Synchronize(clock.NowTimeValue());
  world.Tick(1);
  EXPECT_EQ(std::tuple(nextDays, clock.DayCount()), std::tuple(2, today + 1));
}

TEST_F(GameClock, FormatsCountdowns) {
  EXPECT_EQ(clock.GetTimeFormatMinute(3725), "62:05");
  EXPECT_EQ(clock.GetTimeFormatHour(90061), "25:01:01");
  // Exactly one hour is still shown as minutes and seconds. One second more switches to hours and
  // minutes, so 3601 reads 01:00.
  EXPECT_EQ(clock.GetTimeFormatHourOrMinute(3600), "60:00");
  EXPECT_EQ(clock.GetTimeFormatHourOrMinute(3601), "01:00");
  // Only nine digits are shown, in groups of three; the tenth is dropped.
  EXPECT_EQ(clock.GetFormattedId("1234567890"), "123.456.789");
}

TEST_F(GameClock, AnOwnerKeepsItsNewestTimerAndClearCancelsAll) {
  std::string log;
  const auto note = [&](char letter) { return [&log, letter] { log += letter; }; };
  Timer::WaitTime(0, note('0'));
  Timer::WaitTime(0.1f, note('a'));
  // Replaced by the next timer of the same owner, so x is never noted. The timer without an owner,
  // a, is left alone.
  Timer::WaitTime(0.1f, &clock, note('x'));
  Timer::WaitTime(0.1f, &clock, note('b'));
  world.Tick(0.2);
  Timer::WaitTimeUnscaled(0.1f, note('y'));
  Timer::WaitTime(0.1f, &clock, note('z'));
  // Cancels timers with and without an owner, scaled and unscaled, so neither y nor z reaches the
  // log.
  Timer::Clear();
  world.Tick(0.2);
  EXPECT_EQ(log, "0ab");
}

}  // namespace
}  // namespace Vessil
