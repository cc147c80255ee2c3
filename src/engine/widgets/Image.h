#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/widgets/Graphic.h"

namespace Engine {

/// Shows a sprite in its node's rectangle, or plain colour if it has none. It stops the pointer unless told not to.
class Image : public Graphic {
 public:
  enum class Mode {
    Sliced,  ///< Keeps the sprite's borders, if it has any, and stretches the rest.
    Simple,
    Tiled,
    Fit,  ///< As large as fits without changing shape.
  };
  /// The way that the shown part grows with `FillAmount`. Turns start at twelve o'clock.
  enum class Fill { None, Right, Left, Up, Down, Clockwise, CounterClockwise };

  Image() { SetRaycastTarget(true); }

  const Sprite* GetSprite() const { return sprite; }
  void SetSprite(const Sprite* value);
  /// Gives the node the sprite's own size.
  void SetNativeSize();
  Fill GetFill() const { return fill; }
  void SetFill(Fill value) { fill = value; }
  float FillAmount() const { return fillAmount; }
  void SetFillAmount(float value) { fillAmount = Clamp01(value); }
  /// The part of the sprite that is shown, in fractions of it; a sprite that repeats may be overrun.
  const Rect& UvRect() const { return uv; }
  void SetUvRect(const Rect& value) { uv = value; }

  LayoutSizes Measure(int axis) override;
  void Fields(FieldList& field) override;
  void Draw(DrawContext& context) override;

 private:
  static constexpr Rect WholeSprite{0, 0, 1, 1};

  Rect ShownRect() const;
  void BuildMesh();
  const Sprite* PressedSprite() const;

  const Sprite* sprite = nullptr;
  Mode mode = Mode::Sliced;
  Fill fill = Fill::None;
  float fillAmount = 1;
  float borderScale = 1;  ///< Also the scale of tiles.
  Rect uv = WholeSprite;
  /// Shows the sprite whose key ends in "Down", if there is one, and sinks the children with its face.
  bool isPressed = false;
  std::vector<Vertex> quads;  ///< Kept for its memory.
};

}  // namespace Engine
