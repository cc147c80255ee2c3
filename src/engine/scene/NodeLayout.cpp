/*
 * Layout is lazy: a change marks nodes stale, and nothing is arranged until Settle runs.
 * InvalidateLayout climbs through the ancestors that arrange their children and marks from the
 * topmost; Settle starts at the parent and arranges axis 0 through the whole subtree before axis
 * 1, so the second axis can build on the first.
 */
#include <algorithm>

#include "engine/scene/Node.h"

namespace Engine {

void Node::InvalidateLayout() {
  if (isStale) return;
  Node* top = this;
  while (top->isActiveSelf && top->parent && top->parent->ArrangesChildren()) top = top->parent;
  top->MarkStale();
}

void Node::DriveSize(int axis, float size) {
  const float span = placement.anchorMax[axis] - placement.anchorMin[axis];
  // With anchors 0 and 1 in a parent of 200, a size of 150 is stored as -50.
  placement.sizeDelta[axis] = parent && span != 0 ? size - parent->Size()[axis] * span : size;
}

void Node::Drive(int axis, float inset, float size) {
  float &min = placement.anchorMin[axis], &max = placement.anchorMax[axis];
  if (min == max) min = max = axis == 0 ? 0 : 1;
  DriveSize(axis, size);
  const float room = parent->Size()[axis], pivot = placement.pivot[axis];
  const float lowEdge = axis == 0 ? inset : room - inset - size;
  // On axis 1 the inset counts from the high edge: room 100, inset 10, size 20 and pivot 0.5 give
  // a low edge of 70, and with both anchors at 1 a position of -20.
  placement.position[axis] = lowEdge + size * pivot - room * LerpUnclamped(min, max, pivot);
}

void Node::Reshape(Vec2& part, Vec2 value) {
  if (part == value) return;
  part = value;
  InvalidateLayout();
}

void Node::ChildrenChanged() {
  areActiveChildrenStale = true;
  if (!isStale && ArrangesChildren()) InvalidateLayout();
}

bool Node::ArrangesChildren() const {
  return std::ranges::any_of(components, [](const auto& component) { return component->ArrangesChildren(); });
}

void Node::MarkStale() {
  if (isStale) return;
  isStale = true;
  for (const auto& child : children) child->MarkStale();
}

// Hidden children stay stale, and cost nothing until they are read themselves.
void Node::MarkFresh() {
  isStale = false;
  for (Node* child : ActiveChildren()) child->MarkFresh();
}

void Node::Settle() {
  if (parent && parent->isStale) parent->Settle();
  // Settling the parent has usually freshened this node too, but a hidden one is still stale.
  if (!isStale) return;
  MarkFresh();
  ArrangeSubtree(0);
  ArrangeSubtree(1);
}

void Node::ArrangeSubtree(int axis) {
  // A node takes its own size before it shares that size out.
  for (const bool isSharing : {false, true}) {
    for (const auto& component : components) {
      if (component->IsEnabled() && component->ArrangesChildren() == isSharing) component->Arrange(axis);
    }
  }
  for (Node* child : ActiveChildren()) child->ArrangeSubtree(axis);
}

}  // namespace Engine
