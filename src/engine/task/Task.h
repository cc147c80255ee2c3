#pragma once

#include <coroutine>
#include <exception>
#include <optional>
#include <utility>

#include "engine/base/Object.h"

namespace Engine {

template <class T = void>
class Task;

namespace Detail {

/// One started task together with the chain of tasks that it awaits.
struct Fiber {
  std::coroutine_handle<> root;  ///< Null once finished or destroyed.
  std::coroutine_handle<> next;  ///< Where to go on.
  Shared<Liveness> owner;
  bool isExecuting = false;
  bool isWaiting = false;
  bool isStopped = false;

  bool IsAlive() const { return root && !isStopped && owner->isAlive; }
};

/// The fiber whose code is executing.
Shared<Fiber>& CurrentFiber();
/// Runs the fiber until its next wait, if it is still alive.
void Resume(Shared<Fiber> fiber);
void Stop(Fiber& fiber);

struct PromiseBase {
  std::coroutine_handle<> parent;
  std::exception_ptr exception;

  std::suspend_always initial_suspend() noexcept { return {}; }
  std::suspend_always final_suspend() noexcept {
    CurrentFiber()->next = parent;
    return {};
  }
  void unhandled_exception();
};

template <class T>
struct Promise : PromiseBase {
  std::optional<T> result;

  Task<T> get_return_object();
  void return_value(T value) { result = std::move(value); }
};

template <>
struct Promise<void> : PromiseBase {
  Task<> get_return_object();
  void return_void() {}
};

}  // namespace Detail

/// The one coroutine type. Calling a coroutine only prepares it: `co_await` it from another, or hand it to `Start`
/// or `Component::StartRoutine`. An exception reaches whoever awaits the task, and else the log.
///
/// Coroutines take their arguments by value, and a capturing lambda is never a coroutine. A stopped task's locals are
/// destroyed, possibly after its owner, so their destructors must not reach into the owner.
template <class T>
class [[nodiscard]] Task {
 public:
  using promise_type = Detail::Promise<T>;

  explicit Task(std::coroutine_handle<promise_type> frame) : frame(frame) {}
  Task(Task&& other) noexcept : frame(other.Release()) {}
  Task& operator=(Task other) noexcept {
    std::swap(frame, other.frame);
    return *this;
  }
  ~Task() {
    if (frame) frame.destroy();
  }

  std::coroutine_handle<promise_type> Release() { return std::exchange(frame, nullptr); }

  bool await_ready() const { return false; }
  void await_suspend(std::coroutine_handle<> parent) {
    frame.promise().parent = parent;
    Detail::CurrentFiber()->next = frame;
  }
  T await_resume() {
    if (frame.promise().exception) std::rethrow_exception(frame.promise().exception);
    if constexpr (!std::is_void_v<T>) return std::move(*frame.promise().result);
  }

 private:
  std::coroutine_handle<promise_type> frame;
};

template <class T>
Task<T> Detail::Promise<T>::get_return_object() {
  return Task<T>(std::coroutine_handle<Promise>::from_promise(*this));
}

inline Task<> Detail::Promise<void>::get_return_object() {
  return Task<>(std::coroutine_handle<Promise>::from_promise(*this));
}

/// Refers to a started task. Dropping it lets the task run on.
class TaskHandle {
 public:
  TaskHandle() = default;
  explicit TaskHandle(Shared<Detail::Fiber> fiber) : fiber(std::move(fiber)) {}

  bool IsRunning() const { return fiber && fiber->IsAlive(); }

  /// Also stops what the task awaits. A task that stops itself goes on to its next `co_await` and ends there.
  void Stop() {
    if (const auto stopping = std::exchange(fiber, {})) Detail::Stop(*stopping);
  }

 private:
  Shared<Detail::Fiber> fiber;
};

namespace Detail {
/// Gives the task to the scheduler without running it yet.
Shared<Fiber> Spawn(Shared<Liveness> owner, std::coroutine_handle<> root);
}  // namespace Detail

/// Runs the task up to its first wait, and on from there for as long as `owner` lives.
template <class T>
TaskHandle Start(const Object* owner, Task<T> task) {
  const auto fiber = Detail::Spawn(owner->Life(), task.Release());
  Detail::Resume(fiber);
  return TaskHandle(fiber);
}

}  // namespace Engine
