/*
 * Draws a sprite or a plain colour as quads. `Draw` rebuilds the mesh each time it has something
 * to show: the mode picks the rectangle and the quads, the fill cuts them down, and the gradient
 * colours what is left. The setters therefore need not mark the mesh as stale; only a new sprite
 * affects layout, through `Measure`.
 */
#include "engine/widgets/Image.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/DrawContext.h"
#include "engine/widgets/ImageMesh.h"

namespace Engine {

void Image::SetSprite(const Sprite* value) {
  if (std::exchange(sprite, value) != value) InvalidateLayout();
}

void Image::SetNativeSize() {
  if (!sprite) return;
  Node& node = GetNode();
  // Both anchors collapse to their midpoint, so that the size delta alone is the node's size and
  // no longer adds to a stretch.
  const Vec2 anchor = (node.AnchorMin() + node.AnchorMax()) / 2;
  node.SetAnchors(anchor, anchor);
  node.SetSizeDelta(sprite->size);
}

LayoutSizes Image::Measure(int axis) { return {.preferred = sprite ? sprite->size[axis] : 0}; }

void Image::Fields(FieldList& field) {
  Graphic::Fields(field);
  field("sprite", sprite, Optional{});
  field("mode", mode);
  field("fill", fill);
  field("fillAmount", fillAmount);
  field("borderScale", borderScale);
  field("uv", uv);
  field("pressed", isPressed);
}

void Image::Draw(DrawContext& context) {
  const Paint paint = PaintFor(context);
  if (paint.tint.a <= 0 || (fill != Fill::None && fillAmount <= 0)) return;
  BuildMesh();
  const Sprite* pressed = PressedSprite();
  // Only the picture is swapped: the mesh still follows the normal sprite's size and borders.
  context.list.AddQuads(pressed ? pressed : sprite, quads, context.transform, paint);
  constexpr Vec2 Sinking{0, -6};
  // Shifted after the image's own quads were added, so only what is drawn later with this
  // transform sinks.
  if (pressed) context.transform.origin = context.transform * Sinking;
}

const Sprite* Image::PressedSprite() const {
  if (!isPressed || !sprite) return nullptr;
  const std::string key = sprite->key + "Down";
  return Assets::I().Contains(key) ? Assets::I().GetSprite(key) : nullptr;
}

Rect Image::ShownRect() const {
  const Rect rect = GetNode().LocalRect();
  if (mode != Mode::Fit || !sprite) return rect;
  // The smaller ratio wins: a 200 by 100 sprite in a 100 by 100 rectangle is halved to 100 by 50
  // and centred.
  const Vec2 half = sprite->size * std::min(rect.width / sprite->size.x, rect.height / sprite->size.y) / 2;
  return Rect::FromCorners(rect.Center() - half, rect.Center() + half);
}

void Image::BuildMesh() {
  const Rect rect = ShownRect();
  const float amount = Clamp01(fillAmount);
  quads.clear();
  // Turning fills come first and sweep over the whole sprite, whatever the mode's tiles or borders
  // and `uv` say.
  if (fill == Fill::Clockwise || fill == Fill::CounterClockwise) {
    ImageMesh::AddSweep(quads, rect, amount, fill == Fill::Clockwise);
  } else if (sprite && mode == Mode::Tiled) {
    ImageMesh::AddTiled(quads, rect, sprite->size * borderScale);
  } else if (sprite && mode == Mode::Sliced && uv == WholeSprite) {
    ImageMesh::AddSliced(quads, rect, *sprite, borderScale);
  } else {
    ImageMesh::AddQuad(quads, rect, uv);
  }

  const auto crop = [&](Vec2 from, Vec2 to) {
    ImageMesh::Crop(quads, Rect::FromCorners(rect.PointAt(from), rect.PointAt(to)));
  };
  // Straight fills crop the finished quads, so the picture is cut off and not squeezed. `Left` at
  // 0.25 keeps the part from 0.75 to 1.
  if (fill == Fill::Right) crop({0, 0}, {amount, 1});
  if (fill == Fill::Left) crop({1 - amount, 0}, {1, 1});
  if (fill == Fill::Up) crop({0, 0}, {1, amount});
  if (fill == Fill::Down) crop({0, 1 - amount}, {1, 1});
  GetGradient().Apply(quads);
}

}  // namespace Engine
