/*
 * Runs the battle's timers. Two endless routines, one for fixed steps and one for frames, sweep
 * the same list, and each counts down just the timers of its own kind. `Initialize` starts both,
 * so a second call would count each timer twice as fast.
 */
#include "battle/clock/BattleTimeManager.h"

#include "engine/task/Waits.h"
#include "rules/account/UserStatusManager.h"

namespace Vessil::MainGame::Battle {

void BattleTimeManager::Initialize(const UserStatusManager& userStatusManager) {
  Start(this, RunTimers(true));
  Start(this, RunTimers(false));
  isSpeedUp = userStatusManager.IsSpeedUp();
  userStatusManager.OnChangeSpeedUp.Subscribe(
      this, [this, &userStatusManager] { isSpeedUp = userStatusManager.IsSpeedUp(); });
}

void BattleTimeManager::SetTimer(float timer, Action<> callback, bool isFixedStep) {
  timerDataList.push_back({isFixedStep, timer, std::move(callback)});
}

void BattleTimeManager::Reflesh() {
  timerDataList.clear();
  nextTimer = 0;
}

Task<> BattleTimeManager::RunTimers(bool isFixedStep) {
  while (true) {
    if (isFixedStep) {
      co_await NextFixedStep();
    } else {
      co_await NextFrame();
    }
    CountDown(isFixedStep);
  }
}

void BattleTimeManager::CountDown(bool isFixedStep) {
  for (nextTimer = 0; nextTimer < timerDataList.size();) {
    TimerData& timer = timerDataList[nextTimer];
    // At a speed of 1.5, a step of 0.02 seconds takes 0.03 off the timer.
    if (timer.IsFixedStep != isFixedStep || (timer.Timer -= SpeedUpDeltaTime()) > 0) {
      ++nextTimer;
      continue;
    }
    // The callback may set timers or call `Reflesh`, either of which changes the list, so its
    // entry is moved out and erased first. The next timer slides into the same index, hence no
    // increment.
    const Action<> callback = std::move(timer.Callback);
    timerDataList.erase(timerDataList.begin() + static_cast<std::ptrdiff_t>(nextTimer));
    callback();
  }
}

}  // namespace Vessil::MainGame::Battle
