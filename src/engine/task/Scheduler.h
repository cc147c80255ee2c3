#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "engine/base/Service.h"
#include "engine/task/Task.h"

namespace Engine {

/// Keeps the started tasks and wakes those that wait on the loop, in the order in which they began to wait.
class Scheduler : public Service<Scheduler> {
 public:
  /// The points of a frame at which tasks go on.
  enum class Moment { FixedStep, Frame, EndOfFrame };

  /// What a waiting task is waiting for. It lives in the task's own frame.
  struct Condition {
    virtual bool IsMet() = 0;
  };

  ~Scheduler() { StopAll(); }

  /// Suspends the executing task until `moment`, and on until `condition` is met, if there is one.
  void Wait(std::coroutine_handle<> coroutine, Moment moment, Condition* condition = nullptr);
  void Run(Moment moment);

  /// Frees the tasks that have ended or lost their owners.
  void Sweep();
  void StopAll();
  std::size_t TaskCount() const;

 private:
  friend Shared<Detail::Fiber>& Detail::CurrentFiber();
  friend Shared<Detail::Fiber> Detail::Spawn(Shared<Liveness>, std::coroutine_handle<>);

  struct Waiter {
    Shared<Detail::Fiber> fiber;
    Condition* condition;
    std::int64_t frame;
  };

  std::vector<Shared<Detail::Fiber>> fibers;
  Shared<Detail::Fiber> current;
  std::array<std::vector<Waiter>, 3> waiters;
};

}  // namespace Engine
