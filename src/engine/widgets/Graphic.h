#pragma once

#include <span>

#include "engine/draw/Vertex.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Node.h"
#include "engine/widgets/layout/LayoutSource.h"

namespace Engine {

/// Two colours that multiply a graphic's own. Written as the two colours, then "horizontal" if it is.
struct Gradient {
  Color top, bottom;
  bool isHorizontal = false;  ///< Then `bottom` is at the left and `top` at the right.

  /// Colours the vertices by where each lies between their extremes.
  void Apply(std::span<Vertex> vertices) const;
  bool operator==(const Gradient&) const = default;
};

void ParseField(Gradient& value, std::string_view text);

/// Base of everything that shows in its node's rectangle on a canvas, and that the pointer can hit there.
class Graphic : public Component, public LayoutSource, public HitShape {
 public:
  Color GetColor() const { return color; }
  void SetColor(Color value) { color = value; }
  void SetAlpha(float value) { color.a = value; }
  bool IsGrey() const { return isGrey; }
  void SetGrey(bool value) { isGrey = value; }
  const Gradient& GetGradient() const { return gradient; }
  void SetGradient(const Gradient& value) { gradient = value; }
  /// Whether the pointer stops here, however transparent the graphic is.
  bool IsRaycastTarget() const { return isRaycastTarget; }
  void SetRaycastTarget(bool value) { isRaycastTarget = value; }

  LayoutSizes Measure(int axis) override { return {}; }
  bool IsHitAt(Vec2 point) const override { return isRaycastTarget && GetNode().LocalRect().Contains(point); }
  void Fields(FieldList& field) override;

 protected:
  void InvalidateLayout() { GetNode().InvalidateLayout(); }
  /// The graphic's colour, greyness and blending, faded by the groups above it.
  Paint PaintFor(const DrawContext& context) const;

 private:
  Color color;
  Gradient gradient;
  bool isGrey = false, isAdditive = false, isRaycastTarget = false;
};

}  // namespace Engine
