#pragma once

#include <utility>

#include "engine/base/Action.h"
#include "engine/base/Object.h"

namespace Engine {

/// Puts something back when its scope is left, also by a task that is stopped, unless `owner` has gone by then.
class [[nodiscard]] Finally {
 public:
  Finally(const Object* owner, Action<> undo) : undo(Guard(owner, std::move(undo))) {}
  Finally(const Finally&) = delete;
  ~Finally() { undo(); }

 private:
  Action<> undo;
};

}  // namespace Engine
