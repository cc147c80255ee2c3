/*
 * Runs each delayed callback as a task whose owner decides how long it may live: the shared
 * `scope`, or an object that the caller names.
 */
#include "core/clock/Timer.h"

namespace Vessil {
namespace {

Task<> RealDelay(double seconds, Action<> action) {
  co_await WaitRealSeconds(seconds);
  action();
}

}  // namespace

void Timer::WaitTime(float time, Action<> onComplete) { I().Schedule(Delay, time, std::move(onComplete)); }
void Timer::WaitTimeUnscaled(float time, Action<> onComplete) { I().Schedule(RealDelay, time, std::move(onComplete)); }

void Timer::WaitTime(float time, const Object* owner, Action<> onComplete) {
  I().Schedule(Delay, time, owner, std::move(onComplete));
}

void Timer::WaitTimeUnscaled(float time, const Object* owner, Action<> onComplete) {
  I().Schedule(RealDelay, time, owner, std::move(onComplete));
}

void Timer::Schedule(Wait wait, float time, Action<> onComplete) {
  if (time <= 0) return onComplete();
  Start(&*scope, wait(time, std::move(onComplete)));
}

void Timer::Schedule(Wait wait, float time, const Object* owner, Action<> onComplete) {
  if (time <= 0 || !owner) return onComplete();
  // Drops finished entries, so that the map does not fill up with owners that are long gone.
  std::erase_if(timerList, [](const auto& entry) { return !entry.second.IsRunning(); });
  // Puts the new task in the owner's slot and stops the one that was there, so a second call
  // before the first has fired replaces it.
  std::exchange(timerList[owner], Start(owner, wait(time, std::move(onComplete)))).Stop();
}

void Timer::Clear() {
  // The list is emptied before the tasks are stopped, so nothing that a stop sets off can disturb
  // the loop.
  for (auto& [owner, timer] : std::exchange(I().timerList, {})) timer.Stop();
  // Replacing the scope destroys the old object, which ends the tasks that it owned.
  I().scope.emplace();
}

}  // namespace Vessil
