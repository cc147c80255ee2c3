#pragma once

#include <concepts>
#include <cstddef>
#include <functional>

#include "engine/base/Shared.h"

namespace Engine {

/// A plain callback. Calling an empty one does nothing, copies are cheap, and the function may replace or destroy the
/// `Action` that it is being called through.
template <class... Args>
class Action {
 public:
  Action() = default;
  Action(std::nullptr_t) {}
  template <class F>
    requires(!std::same_as<F, Action> && std::invocable<F&, Args...>)
  Action(F callable) : function(Shared<Function>::Make(std::move(callable))) {
    if (!*function) function = {};
  }

  explicit operator bool() const { return static_cast<bool>(function); }

  void operator()(Args... args) const {
    if (const Shared<Function> kept = function) (*kept)(std::forward<Args>(args)...);
  }

 private:
  using Function = std::function<void(Args...)>;
  Shared<Function> function;
};

}  // namespace Engine
