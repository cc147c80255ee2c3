#pragma once

#include <utility>

namespace Engine {

/// Shared ownership for the engine's own small blocks. The game has one thread, so unlike `std::shared_ptr` this
/// counts without atomics, and it is one pointer wide.
template <class T>
class Shared {
 public:
  Shared() = default;
  Shared(const Shared& other) : block(other.block) {
    if (block) ++block->owners;
  }
  Shared(Shared&& other) noexcept : block(std::exchange(other.block, nullptr)) {}
  Shared& operator=(Shared other) noexcept {
    std::swap(block, other.block);
    return *this;
  }
  ~Shared() {
    if (block && --block->owners == 0) delete block;
  }

  template <class... Args>
  static Shared Make(Args&&... args) {
    Shared made;
    made.block = new Block{T(std::forward<Args>(args)...)};
    return made;
  }

  explicit operator bool() const { return block != nullptr; }
  T& operator*() const { return block->value; }
  T* operator->() const { return &block->value; }
  bool operator==(const Shared&) const = default;
  bool IsSoleOwner() const { return block && block->owners == 1; }

 private:
  struct Block {
    T value;
    int owners = 1;
  };
  Block* block = nullptr;
};

}  // namespace Engine
