/*
 * Drives the battle clock step by step and checks when timers and waits come due under speed-up,
 * pause and a halted battle.
 */
#include "battle/clock/BattleWaits.h"
#include "support/BattleFixture.h"

namespace Vessil::MainGame::Battle {
namespace {

struct BattleClock : Testing::BattleFixture {
  BattleClock() { Boot(); }

  void SpeedUp(float rate) {
    // The speed-up has an end time as well as a switch, so the end is put far ahead of the tests.
    player->UserStatusManager().SetSpeedUpTime(Now() + 1000);
    player->UserStatusManager().SetSpeedUp(true);
    battle->TimeManager().SetSpeedUpRate(rate);
  }
  int StepsTaken(Task<> wait) {
    const TaskHandle task = Start(&listener, std::move(wait));
    int steps = 0;
    // The limit of 100 keeps a wait that never ends from hanging the test.
    for (; task.IsRunning() && steps < 100; ++steps) Step();
    return steps;
  }
};

TEST_F(BattleClock, TimersRunInTheOrderSetAndMaySetOrDropOthers) {
  BattleTimeManager& clock = battle->TimeManager();
  std::string calls;
  clock.SetTimer(0.03f, [&] { calls += 'a', clock.SetTimer(0, [&] { calls += 'c'; }, true); }, true);
  // Due earlier than `a` but within the same step, so the order of setting decides. The `c` that
  // `a` adds still runs within these two steps.
  clock.SetTimer(0.025f, [&] { calls += 'b'; }, true);
  clock.SetTimer(0, [&] { calls += '0'; }, false);
  // Drops the timer below, which is due at the same moment, so `x` never appears.
  clock.SetTimer(0.09f, [&] { clock.Reflesh(); }, true);
  clock.SetTimer(0.09f, [&] { calls += 'x'; }, true);
  EXPECT_EQ(calls, "");
  Step(2);
  EXPECT_EQ(calls, "0abc");
  Step(10);
  EXPECT_EQ(calls, "0abc");
}

TEST_F(BattleClock, TimersFollowSpeedUpAndPause) {
  SpeedUp(2);
  bool isDue = false;
  battle->TimeManager().SetTimer(1, [&] { isDue = true; }, false);
  Time::SetScale(0);
  Wait(2);
  Time::SetScale(1);
  // At double speed 0.45 seconds count as 0.9, short of 1; the next 0.1 brings them to 1.1. The
  // two paused seconds add nothing.
  Wait(0.45);
  EXPECT_FALSE(isDue);
  Wait(0.1);
  EXPECT_TRUE(isDue);
}

TEST_F(BattleClock, WaitsCountOnlySpedUpBattleTime) {
  EXPECT_EQ(StepsTaken(WaitForBattleUpdate::Wait(0)), 0);
  EXPECT_EQ(StepsTaken(WaitForBattleSeconds(0)), 0);
  EXPECT_EQ(StepsTaken(WaitForBattleUpdate::Wait()), 1);
  EXPECT_EQ(StepsTaken(WaitForBattleUpdate::Wait(0.05f)), 3);
  SpeedUp(1.5f);
  // At 1.5 times the speed, the same 0.05 seconds take two steps instead of three.
  EXPECT_EQ(StepsTaken(WaitForBattleUpdate::Wait(0.05f)), 2);

  isBattle = false;
  const TaskHandle waits[] = {Start(&listener, WaitForBattleUpdate::Wait(0.05f)),
                              Start(&listener, WaitForBattleUpdate::Wait()),
                              Start(&listener, WaitForBattleSeconds(0.05f))};
  Step(20);
  for (const TaskHandle& wait : waits) EXPECT_TRUE(wait.IsRunning());
  isBattle = true;
  Step(4);
  for (const TaskHandle& wait : waits) EXPECT_FALSE(wait.IsRunning());
}

}  // namespace
}  // namespace Vessil::MainGame::Battle
