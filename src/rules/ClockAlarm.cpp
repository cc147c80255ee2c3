/*
 * Waits for a moment by comparing each tick of the game clock with it.
 */
#include "rules/ClockAlarm.h"

#include "core/Director.h"
#include "core/clock/Timer.h"
#include "core/clock/UserCommonManager.h"

namespace Vessil::MainGame::Data {

void ClockAlarm::Set(std::int64_t time, Action<> onTime) {
  const auto& clock = Director::I().UserCommon().NowTime();
  clock.Unsubscribe(this);
  clock.Subscribe(this, Guard(Timer::CompositeDisposable(), [=, this, &clock](std::int64_t now) {
                    if (now < time) return;
                    // Comes before the callback, which would otherwise lose a new wait set on this
                    // alarm.
                    clock.Unsubscribe(this);
                    onTime();
                  }));
}

}  // namespace Vessil::MainGame::Data
