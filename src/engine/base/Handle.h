#pragma once

#include <cassert>
#include <concepts>
#include <cstddef>

#include "engine/base/Object.h"

namespace Engine {

/// A reference that may outlive its target: it reads as null once the target is destroyed or back in its pool.
template <class T>
class Handle {
 public:
  Handle() = default;
  Handle(std::nullptr_t) {}
  template <std::derived_from<Object> U>
    requires std::convertible_to<U*, T*>
  Handle(U* object) : target(object) {
    if (!object) return;
    life = object->Life();
    generation = life->generation;
  }

  T* Get() const { return life && life->isAlive && life->generation == generation ? target : nullptr; }
  operator T*() const { return Get(); }
  T* operator->() const {
    assert(Get());
    return target;
  }

 private:
  T* target = nullptr;
  Shared<Liveness> life;
  std::uint32_t generation = 0;
};

}  // namespace Engine
