#pragma once

#include "engine/Forward.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Confines its node's children, for the eye and for the pointer, to the node's rectangle. That is free; confining
/// them to a `shape` as well costs draw calls.
class Mask : public Component, public HitShape {
 public:
  void Fields(FieldList& field) override;
  void Draw(DrawContext& context) override;
  void DrawAfterChildren(DrawContext& context) override;
  Reach ReachAt(Vec2 point) const override;

 private:
  const Sprite* shape = nullptr;
};

}  // namespace Engine
