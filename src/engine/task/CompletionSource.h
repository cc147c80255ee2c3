#pragma once

#include <variant>
#include <vector>

#include "engine/task/Task.h"

namespace Engine {

/// Turns a callback into something to `co_await`. Copies share one outcome, so a callback captures it by value. The
/// first completion wins, waiting tasks go on inside that call, and awaiting it afterwards does not wait.
template <class T = void>
class CompletionSource {
  using Value = std::conditional_t<std::is_void_v<T>, std::monostate, T>;

  struct State {
    std::optional<Value> result;
    bool isCanceled = false;
    std::vector<Shared<Detail::Fiber>> waiters;
  };

 public:
  bool IsCompleted() const { return state->result || state->isCanceled; }

  bool TrySetResult(Value value = {}) const {
    if (IsCompleted()) return false;
    state->result = std::move(value);
    for (auto& fiber : std::exchange(state->waiters, {})) Detail::Resume(fiber);
    return true;
  }

  /// Stops every task that awaits this, now or later.
  bool TrySetCanceled() const {
    if (IsCompleted()) return false;
    state->isCanceled = true;
    for (auto& fiber : std::exchange(state->waiters, {})) Detail::Stop(*fiber);
    return true;
  }

  auto operator co_await() const {
    struct Awaiter : std::suspend_always {
      Shared<State> state;

      void await_suspend(std::coroutine_handle<> coroutine) {
        const Shared<Detail::Fiber>& fiber = Detail::CurrentFiber();
        fiber->next = coroutine;
        if (state->isCanceled) {
          Detail::Stop(*fiber);
        } else if (!state->result) {
          fiber->isWaiting = true;
          state->waiters.push_back(fiber);
        }
      }
      T await_resume() { return static_cast<T>(*state->result); }
    };
    return Awaiter{{}, state};
  }

 private:
  Shared<State> state = Shared<State>::Make();
};

}  // namespace Engine
