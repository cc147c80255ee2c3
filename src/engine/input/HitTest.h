#pragma once

#include <optional>

#include "engine/scene/Node.h"

namespace Engine {

/// The frontmost target at a point of the canvas, in the order that things are drawn; null if there is none.
Node* HitTest(Vec2 point);

/// The node that a tap at this point would press; null if nothing there takes presses.
Node* TapTargetAt(Vec2 point);

/// A point of the node's rectangle, its centre if possible, where a tap lands on the node, on something inside it or
/// on the button that it is part of. None if the node is hidden, off the canvas or covered.
std::optional<Vec2> FindTapPoint(const Node& node);

/// Whether a touch in the node's middle would land on it: it is on the screen, and nothing lies in front of it. This
/// walks the whole tree, so ask it only when something depends on the answer.
bool IsInReach(const Node& node);

/// The nearest node at or above `node` that has an enabled `Handler`.
template <class Handler>
Node* FindHandler(Node* node) {
  for (; node; node = node->Parent()) {
    for (const auto& component : node->Components()) {
      if (component->IsActiveAndEnabled() && dynamic_cast<Handler*>(component.get())) return node;
    }
  }
  return nullptr;
}

}  // namespace Engine
