/*
 * Finds the node under a point by walking the scene in drawing order and letting each later hit
 * replace the one before. `HitTest` searches from the root; the other functions call it at chosen
 * points, then climb to a handler or check which node contains the hit.
 */
#include "engine/input/HitTest.h"

#include <map>
#include <typeinfo>
#include <unordered_map>

#include "engine/device/Device.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/World.h"

namespace Engine {
namespace {

struct Kind {
  bool takesInput = false, isShape = false;
};

/// The casts are slow, and a held finger asks about thousands of components a frame; so each class answers only once.
Kind KindOf(const Component& component) {
  static std::unordered_map<const std::type_info*, Kind> kinds;
  const auto [place, isNew] = kinds.try_emplace(&typeid(component));
  if (isNew) {
    const bool takesInput = dynamic_cast<const PressHandler*>(&component) ||
                            dynamic_cast<const DragHandler*>(&component) ||
                            dynamic_cast<const DropHandler*>(&component);
    place->second = {takesInput, dynamic_cast<const HitShape*>(&component) != nullptr};
  }
  return place->second;
}

/// Walks the tree in drawing order, so that the last hit is in front.
struct Search {
  struct Lifted {
    Node* node;
    Affine parentToCanvas;
  };

  Vec2 point;
  Node* front = nullptr;
  std::multimap<int, Lifted> lifted;  ///< Put off, as in drawing, by their sorting orders.

  // Takes the lowest sorting order first, and equal orders as they were found. A lifted subtree
  // may lift more nodes, which join the same queue. Lifted nodes start unclipped, so an ancestor's
  // clipping does not reach them.
  void Run(Node& root) {
    Visit(root, {}, false);
    while (!lifted.empty()) {
      const Lifted next = lifted.extract(lifted.begin()).mapped();
      Visit(*next.node, next.parentToCanvas, false);
    }
  }

  void Visit(Node& node, const Affine& parentToCanvas, bool isClipped) {
    const Affine toCanvas = parentToCanvas * node.LocalToParent();
    // A node scaled to nothing has no inverse to bring the point back through, and its whole
    // subtree collapses with it.
    if (toCanvas.Determinant() == 0) return;

    const Vec2 local = toCanvas.Inverse() * point;
    const bool isInside = node.LocalRect().Contains(local);
    // Children may reach beyond their parent's rectangle, so a miss rules out only a node without
    // active ones.
    if (!isInside && node.ActiveChildren().empty()) return;
    bool isHit = false;
    for (const auto& component : node.Components()) {
      if (!component->IsEnabled()) continue;
      const Kind kind = KindOf(*component);
      isHit |= isInside && kind.takesInput;
      if (!kind.isShape) continue;
      const auto* shape = dynamic_cast<const HitShape*>(component.get());
      const HitShape::Reach reach = shape->ReachAt(local);
      // Gives up the whole subtree, along with any hit that earlier components of this node had
      // scored.
      if (reach == HitShape::Reach::Closed) return;
      // Clipping does not end the walk, since lifted descendants can still be hit.
      isClipped |= reach == HitShape::Reach::Clipped;
      isHit |= shape->IsHitAt(local);
    }
    // Recorded before the children are visited, so a child that is hit takes over from its parent.
    if (isHit && !isClipped) front = &node;

    for (Node* child : node.ActiveChildren()) {
      if (child->SortingOrder()) {
        lifted.emplace(*child->SortingOrder(), Lifted{child, toCanvas});
      } else {
        Visit(*child, toCanvas, isClipped);
      }
    }
  }
};

}  // namespace

Node* HitTest(Vec2 point) {
  if (!Rect::FromCorners({}, Device::I().ScreenSize()).Contains(point)) return nullptr;
  Search search{point};
  search.Run(World::I().Root());
  return search.front;
}

Node* TapTargetAt(Vec2 point) { return FindHandler<PressHandler>(HitTest(point)); }

bool IsInReach(const Node& node) {
  const Node* front = node.IsActiveInHierarchy() ? HitTest(node.WorldRect().Center()) : nullptr;
  return front && front->IsWithin(node);
}

std::optional<Vec2> FindTapPoint(const Node& node) {
  if (!node.IsActiveInHierarchy()) return std::nullopt;
  const Node* button = FindHandler<PressHandler>(const_cast<Node*>(&node));
  const Rect rect = node.WorldRect();
  // Tries up to 25 points, the centre first, then along each row. The values 0.03 and 0.97 find
  // strips left free near the edges of a mostly covered node.
  for (const float y : {0.5f, 0.25f, 0.75f, 0.03f, 0.97f}) {
    for (const float x : {0.5f, 0.25f, 0.75f, 0.03f, 0.97f}) {
      const Vec2 point = rect.PointAt({x, y});
      Node* hit = HitTest(point);
      // Inside a button, a hit on another part of that button will do; otherwise the hit must be
      // the node or something below it.
      if (hit && (button ? FindHandler<PressHandler>(hit) == button : hit->IsWithin(node))) return point;
    }
  }
  return std::nullopt;
}

}  // namespace Engine
