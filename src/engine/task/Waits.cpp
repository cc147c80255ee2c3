/*
 * Builds repeating, delayed and grouped waits as coroutines. `WhenAll` runs each task in a fiber
 * of its own, and these report to a `Group` held in the waiting coroutine's frame.
 */
#include "engine/task/Waits.h"

#include "engine/task/CompletionSource.h"

namespace Engine {
namespace {

struct Group {
  std::size_t remaining;
  std::vector<TaskHandle> members;
  std::exception_ptr exception;
  CompletionSource<> done;

  // Members point at this group, so none may run on after it is gone.
  ~Group() {
    for (TaskHandle& member : members) member.Stop();
  }
};

Task<> RunMember(Task<> task, Group* group) {
  try {
    co_await std::move(task);
  } catch (...) {
    group->exception = std::current_exception();
  }
  // A failure ends the wait at once, without waiting for the other members.
  if (--group->remaining == 0 || group->exception) group->done.TrySetResult();
}

}  // namespace

Task<> Delay(double seconds, Action<> action) {
  co_await WaitSeconds(seconds);
  action();
}

Task<> Interval(double seconds, Action<> action) {
  for (double due = Time::Now() + seconds;; due += seconds) {
    co_await ConditionWait([&] { return Time::Now() >= due; }, false);
    // Periods missed during a stall are dropped, not made up in a burst.
    if (Time::Now() - due >= seconds) due = Time::Now();
    // With a period of 1, a call due at 5 but reached at 7.3 runs once, and the next is due at
    // 8.3.
    action();
  }
}

Task<> WhenAll(std::vector<Task<>> tasks) {
  if (tasks.empty()) co_return;
  const Shared<Detail::Fiber> self = Detail::CurrentFiber();
  Group group{tasks.size()};
  for (Task<>& task : tasks) {
    // A member runs as soon as it is spawned and may stop this very task.
    if (!self->IsAlive()) break;
    const auto fiber = Detail::Spawn(self->owner, RunMember(std::move(task), &group).Release());
    group.members.emplace_back(fiber);
    Detail::Resume(fiber);
  }
  co_await group.done;
  if (group.exception) std::rethrow_exception(group.exception);
}

}  // namespace Engine
