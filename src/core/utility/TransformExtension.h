/*
 * Reads a node's current position, scale or rotation, replaces or shifts one component, and hands
 * the complete value back to the node's setter. The functions keep no state of their own, so calls
 * for different components can follow one another in any order.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Node.h"

// Each changes one part of a node's placement and keeps the rest. Angles are degrees, counter-clockwise.
namespace Vessil::Utility {

inline void SetPositionX(Node& node, float x) { node.SetWorldPosition({x, node.WorldPosition().y}); }
inline void SetLocalPositionX(Node& node, float x) { node.SetLocalPosition({x, node.LocalPosition().y}); }
inline void SetLocalPositionY(Node& node, float y) { node.SetLocalPosition({node.LocalPosition().x, y}); }
inline void SetLocalPositionXY(Node& node, float x, float y) { node.SetLocalPosition({x, y}); }
inline void AddLocalPositionX(Node& node, float dx) { node.SetPosition(node.Position() + Vec2{dx, 0}); }
inline void AddLocalPositionY(Node& node, float dy) { node.SetPosition(node.Position() + Vec2{0, dy}); }

inline void SetLocalScaleXY(Node& node, float x, float y) { node.SetScale({x, y}); }
inline void SetLocalScaleX(Node& node, float x) { node.SetScale({x, node.Scale().y}); }
inline void SetLocalScaleY(Node& node, float y) { node.SetScale({node.Scale().x, y}); }

inline void SetEulerAnglesZ(Node& node, float z) {
  // `SetRotation` takes an angle relative to the parent, so the parent's world rotation comes off
  // first: 90 under a parent turned by 30 is set as 60.
  node.SetRotation(z - (node.Parent() ? node.Parent()->LocalToWorld().Rotation() : 0));
}
inline void SetLocalEulerAnglesZ(Node& node, float z) { node.SetRotation(z); }
inline void AddLocalEulerAnglesZ(Node& node, float dz) { node.SetRotation(node.Rotation() + dz); }

}  // namespace Vessil::Utility
