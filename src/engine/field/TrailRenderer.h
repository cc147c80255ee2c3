#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/field/Sorted.h"
#include "engine/scene/Component.h"

namespace Engine {

/// A ribbon along the way that its node has lately come, narrowing and changing colour towards the old end. Disabling
/// it forgets the way.
class TrailRenderer : public Component, public Sorted {
 public:
  void Clear() { points.clear(); }

  void Fields(FieldList& field) override;
  void LateUpdate() override;
  void Disabled() override { Clear(); }
  void Draw(DrawContext& context) override;

 private:
  struct Point {
    Vec2 position;  ///< In the world.
    double time;
  };

  float seconds = 0.25f;
  float width = 0.15f;  ///< World units, at the node.
  Color color, endColor{1, 1, 1, 0};
  bool isAdditive = false;

  std::vector<Point> points;  ///< Oldest first.
};

}  // namespace Engine
