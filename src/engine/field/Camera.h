#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The eye of a `FieldView`: its node's place is the middle of the canvas, and `Width` world units fit across.
class Camera : public Component {
 public:
  static constexpr float Width = 6;

  /// Half the visible height, in world units.
  float Size() const;
  /// Canvas units from the lower left corner, which is the world space of the screens.
  Vec2 WorldToCanvas(Vec2 point) const;

  /// From the world to a canvas of that size, for a camera standing at `eye`.
  static Affine View(Vec2 eye, Vec2 canvasSize);
};

}  // namespace Engine
