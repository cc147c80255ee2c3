#pragma once

#include <cstdint>

#include "engine/base/Shared.h"

namespace Engine {

/// What outlives an object, so that others can tell that it has gone.
struct Liveness {
  bool isAlive = true;
  std::uint32_t generation = 0;
};

/// Anything that can own subscriptions and tasks, or be the target of a `Handle`. All of those end with it. Use it as
/// a base class, or as a member to give a group of subscriptions a shorter life than their holder's.
///
/// A copy is a new identity: it starts with no subscriptions, tasks or handles.
class Object {
 public:
  Object() = default;
  Object(const Object&) {}
  Object& operator=(const Object&) { return *this; }
  virtual ~Object() { EndLife(); }

  /// Makes every handle taken so far read as empty; subscriptions and tasks go on. Pools call this on return.
  void ExpireHandles() {
    if (liveness) ++liveness->generation;
  }

  const Shared<Liveness>& Life() const {
    if (!liveness) liveness = Shared<Liveness>::Make();
    return liveness;
  }

 protected:
  /// Ends the object's life ahead of its destructor.
  void EndLife() {
    if (!liveness) return;
    liveness->isAlive = false;
    ++liveness->generation;
  }

 private:
  mutable Shared<Liveness> liveness;
};

/// Wraps `function` so that calling it does nothing once `owner` has gone. For callbacks given to longer-lived things.
template <class Function>
auto Guard(const Object* owner, Function function) {
  return [life = owner->Life(), function = std::move(function)](auto&&... args)
    requires requires(Function f) { f(std::forward<decltype(args)>(args)...); }
  {
    if (life->isAlive) function(std::forward<decltype(args)>(args)...);
  };
}

}  // namespace Engine
