#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

/// What the player sees of one part of the screen. These look only at what is active, and take null for nothing.
namespace Drive::Autoplay {

using Engine::Node;

/// The shallowest node of that name below `within`. In "a/b", b may lie at any depth below a.
Node* Named(const Node* within, std::string_view path);

/// Every `T` at or below the node, in tree order.
template <class T>
std::vector<T*> All(const Node* within) {
  std::vector<T*> all;
  const auto visit = [&all](const auto& self, const Node& node) -> void {
    if (T* found = node.GetComponent<T>()) all.push_back(found);
    for (const Node* child : node.ActiveChildren()) self(self, *child);
  };
  if (within && within->IsActiveInHierarchy()) visit(visit, *within);
  return all;
}

/// The node of the first `T` that passes the test.
template <class T>
Node* Where(const Node* within, const auto& test) {
  for (T* each : All<T>(within)) {
    if (test(*each)) return &each->GetNode();
  }
  return nullptr;
}

/// The button shows, is enabled and is not greyed.
bool IsOffered(const Node* button);
/// Its badge shows, and for more than a video.
bool IsLit(const Node* button);

}  // namespace Drive::Autoplay
