#pragma once

#include <vector>

#include "engine/base/Action.h"
#include "engine/task/Scheduler.h"
#include "engine/task/Task.h"
#include "engine/task/Time.h"

namespace Engine {

template <Scheduler::Moment moment>
struct [[nodiscard]] MomentWait : std::suspend_always {
  void await_suspend(std::coroutine_handle<> coroutine) { Scheduler::I().Wait(coroutine, moment); }
};

template <class Predicate>
struct [[nodiscard]] ConditionWait final : std::suspend_always, Scheduler::Condition {
  ConditionWait(Predicate predicate, bool mayPass) : predicate(std::move(predicate)), mayPass(mayPass) {}

  bool IsMet() override { return static_cast<bool>(predicate()); }
  void await_suspend(std::coroutine_handle<> coroutine) {
    if (mayPass && Detail::CurrentFiber()->IsAlive() && IsMet()) {
      Detail::CurrentFiber()->next = coroutine;
    } else {
      Scheduler::I().Wait(coroutine, Scheduler::Moment::Frame, this);
    }
  }

  Predicate predicate;
  bool mayPass;
};

/// Goes on after the next frame's updates.
inline MomentWait<Scheduler::Moment::Frame> NextFrame() { return {}; }
/// Goes on after this frame's late updates.
inline MomentWait<Scheduler::Moment::EndOfFrame> EndOfFrame() { return {}; }
/// Goes on once the components have made their fixed step: the one under way, or else the next.
inline MomentWait<Scheduler::Moment::FixedStep> NextFixedStep() { return {}; }

/// Asks now, and then once a frame.
auto WaitUntil(auto predicate) { return ConditionWait(std::move(predicate), true); }
auto WaitWhile(auto predicate) {
  return WaitUntil([predicate = std::move(predicate)]() mutable { return !predicate(); });
}

/// Scaled time; always at least one frame.
inline auto WaitSeconds(double seconds) {
  return ConditionWait([end = Time::Now() + seconds] { return Time::Now() >= end; }, false);
}
/// Real time; always at least one frame.
inline auto WaitRealSeconds(double seconds) {
  return ConditionWait([end = Time::RealNow() + seconds] { return Time::RealNow() >= end; }, false);
}

/// Runs `action` once after that much scaled time.
Task<> Delay(double seconds, Action<> action);
/// Runs `action` every `seconds` of scaled time, the first time after one period, without drifting.
Task<> Interval(double seconds, Action<> action);

/// Runs the tasks side by side and ends with the last; stopping it stops them all.
Task<> WhenAll(std::vector<Task<>> tasks);

template <std::same_as<Task<>>... Tasks>
Task<> WhenAll(Tasks... tasks) {
  std::vector<Task<>> list;
  (list.push_back(std::move(tasks)), ...);
  return WhenAll(std::move(list));
}

}  // namespace Engine
