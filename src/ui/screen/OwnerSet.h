#pragma once

#include <algorithm>
#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Object.h"

namespace Vessil {

/// The objects that hold something, each at most once. One that died holding it drops out at the next removal.
class OwnerSet {
 public:
  void Add(const Object* owner) {
    if (std::ranges::find(lives, owner->Life()) == lives.end()) lives.push_back(owner->Life());
  }
  void Remove(const Object* owner) {
    std::erase_if(lives, [&](const Shared<Liveness>& life) { return life == owner->Life() || !life->isAlive; });
  }
  void Clear() { lives.clear(); }
  bool IsEmpty() const { return lives.empty(); }

 private:
  std::vector<Shared<Liveness>> lives;
};

}  // namespace Vessil
