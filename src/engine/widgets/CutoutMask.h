#pragma once

#include "engine/Forward.h"
#include "engine/base/Handle.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Node.h"

namespace Engine {

/// Cuts a hole in its node's children where another node is, and follows it. Taps pass through the hole.
class CutoutMask : public Component, public HitShape {
 public:
  Node* Target() const { return target; }
  /// Null closes the hole.
  void FitTo(Node* value) { target = value; }

  void Fields(FieldList& field) override;
  void Draw(DrawContext& context) override;
  void DrawAfterChildren(DrawContext& context) override;
  Reach ReachAt(Vec2 point) const override;

 private:
  Handle<Node> target;
  const Sprite* shape = nullptr;  ///< Of the hole; a rectangle without one.
  float rim = 0;                  ///< How far the hole reaches beyond the other node. Taps do not pass there.
};

}  // namespace Engine
