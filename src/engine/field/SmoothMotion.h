#pragma once

#include <cstdint>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Moves a field node in fixed steps and has it drawn between them. The node itself is always where it was last put.
class SmoothMotion final : public Component {
 public:
  /// A move longer than this, in world units, is shown as a jump.
  static constexpr float LongestGlide = 1.5f;

  /// Sets the node's position. Outside a fixed step, and in the step that activated the node, it is shown at once.
  void MoveTo(Vec2 position);
  /// From where the node is to where it is drawn, in its parent's space.
  Vec2 Lag(float interpolation) const;

  void Enabled() override;

 private:
  Vec2 travel;  ///< During `step`.
  std::int64_t step = -1, enabledStep = -1;
};

// A node's transforms as it is drawn, with the lag of each `SmoothMotion` on the way.
Affine DrawnToParent(const Node& node, float interpolation);
Affine DrawnToWorld(const Node& node, float interpolation);

}  // namespace Engine
