#pragma once

#include <concepts>
#include <string_view>
#include <utility>

#include "engine/base/Action.h"

namespace Engine {

/// Looks for one method among those that a listener names.
class ClipMethodList {
 public:
  explicit ClipMethodList(std::string_view wanted) : wanted(wanted) {}

  /// The function takes the event's `int` argument or nothing.
  template <class F>
  void operator()(std::string_view name, F function) {
    if (name != wanted) return;
    if constexpr (std::invocable<F&, int>) {
      found = std::move(function);
    } else {
      found = [function = std::move(function)](int) { function(); };
    }
  }

  const Action<int>& Found() const { return found; }

 private:
  std::string_view wanted;
  Action<int> found;
};

/// A component whose methods the events of animator clips may call:
///
///     void ClipMethods(ClipMethodList& method) override { method("LightUp", [this] { LightUp(); }); }
class ClipListener {
 public:
  virtual void ClipMethods(ClipMethodList& method) = 0;

 protected:
  ~ClipListener() = default;
};

}  // namespace Engine
