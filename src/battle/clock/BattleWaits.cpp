/*
 * Lets routines wait in battle time, which stands still while no battle runs.
 */
#include "battle/clock/BattleWaits.h"

#include "battle/BattleUtility.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

namespace {

// A routine may still be waiting when there is no `BattleUtility`; that counts as no battle.
bool IsBattle() { return !BattleUtility::IsNull() && BattleUtility::I()->IsBattle(); }

}  // namespace

Task<> WaitForBattleSeconds(float timer) {
  while (timer > 0) {
    // The current frame is counted before the first wait, unlike in the fixed-step version.
    if (IsBattle()) timer -= BattleUtility::I()->Time().SpeedUpDeltaTime();
    co_await NextFrame();
  }
}

Task<> WaitForBattleUpdate::Wait() {
  do {
    co_await NextFixedStep();
  } while (!IsBattle());
}

Task<> WaitForBattleUpdate::Wait(float time) {
  while (time > 0) {
    co_await NextFixedStep();
    if (IsBattle()) time -= BattleUtility::I()->Time().SpeedUpDeltaTime();
  }
}

}  // namespace Vessil::MainGame::Battle
