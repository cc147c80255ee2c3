#pragma once

#include "engine/input/PointerEvents.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Fades a whole subtree, and can take it out of the pointer's way. Templates add it with `alpha`.
class CanvasGroup : public Component, public HitShape {
 public:
  float Alpha() const { return alpha; }
  void SetAlpha(float value) { alpha = value; }
  /// When false, the pointer passes through the subtree.
  bool BlocksRaycasts() const { return blocksRaycasts; }
  void SetBlocksRaycasts(bool value) { blocksRaycasts = value; }

  void Fields(FieldList& field) override;
  void Draw(DrawContext& context) override;
  Reach ReachAt(Vec2) const override { return blocksRaycasts ? Reach::Open : Reach::Closed; }

 private:
  float alpha = 1;
  bool blocksRaycasts = true;
};

}  // namespace Engine
