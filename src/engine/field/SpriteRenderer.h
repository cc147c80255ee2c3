#pragma once

#include "engine/Forward.h"
#include "engine/base/Math.h"
#include "engine/field/Sorted.h"
#include "engine/scene/Component.h"

namespace Engine {

/// A picture in the field, with its pivot on the node. Unless it is given a size, 100 canvas units of the picture make
/// one world unit.
class SpriteRenderer : public Component, public Sorted {
 public:
  const Sprite* GetSprite() const { return sprite; }
  void SetSprite(const Sprite* value) { sprite = value; }
  /// World units.
  Vec2 Size() const;
  void SetSize(Vec2 value) { size = value; }

  Color GetColor() const { return color; }
  void SetColor(Color value) { color = value; }
  void SetAlpha(float value) { color.a = value; }
  /// Multiplies the colour from the top edge to the bottom.
  void SetGradient(Color top, Color bottom) { topColor = top, bottomColor = bottom; }

  /// The part of the picture that is shown; a repeating picture may be scrolled and tiled with it.
  const Rect& Uv() const { return uv; }
  void SetUv(const Rect& value) { uv = value; }

  void Fields(FieldList& field) override;
  void Draw(DrawContext& context) override;

 private:
  const Sprite* sprite = nullptr;
  Vec2 size{-1, -1};  ///< Negative for the picture's own.
  Color color, topColor, bottomColor;
  Rect uv{0, 0, 1, 1};
  /// For a repeating backdrop that travels with the camera: its picture slides by this share of the camera's way, on
  /// top of `uv`. It is worked out while drawing, so it glides as the camera does.
  float parallax = 0;
  bool isAdditive = false;
};

}  // namespace Engine
