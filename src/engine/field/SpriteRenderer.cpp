/*
 * Draws a sprite as one quad around its pivot, with a vertical colour gradient and an optional
 * parallax slide of the texture.
 */
#include "engine/field/SpriteRenderer.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/DrawContext.h"
#include "engine/draw/Sprite.h"
#include "engine/field/FieldView.h"
#include "engine/scene/FieldList.h"
#include "engine/skeleton/SkeletonData.h"

namespace Engine {

void SpriteRenderer::Fields(FieldList& field) {
  field("sprite", sprite, Optional{});
  field("worldSize", size);
  field("color", color);
  field("topColor", topColor);
  field("bottomColor", bottomColor);
  field("uv", uv);
  field("parallax", parallax);
  field("additive", isAdditive);
  SortingFields(field);
}

Vec2 SpriteRenderer::Size() const {
  if (size.x >= 0) return size;
  return sprite ? sprite->size / SkeletonData::CanvasUnits : Vec2{};
}

void SpriteRenderer::Draw(DrawContext& context) {
  const Vec2 extent = Size();
  // A zero width has to stop here, as the parallax below divides by it.
  if (!sprite || extent.x == 0 || color.a <= 0) return;
  const Rect rect{-sprite->pivot.x * extent.x, -sprite->pivot.y * extent.y, extent.x, extent.y};

  Rect shown = uv;
  if (const auto* field = parallax != 0 ? GetNode().GetComponentInParent<FieldView>() : nullptr) {
    const Affine toWorld = field->View().Inverse() * context.transform;
    // The drawn world x, times the parallax, in widths of the quad: at x = 3, parallax 0.5, width
    // 2 and a uv width of 1 that is 0.75 laps. Only the fraction is kept, since whole laps of a
    // repeating picture look alike; `floor` turns -0.25 into 0.75, so it also runs smoothly across
    // zero.
    const float laps = toWorld.origin.x * parallax / (extent.x * toWorld.xAxis.x) * uv.width;
    shown.x += laps - std::floor(laps);
  }

  const auto corner = [&](Vec2 at) {
    return Vertex{rect.PointAt(at), shown.PointAt(at), at.y ? topColor : bottomColor};
  };
  const Vertex corners[] = {corner({0, 0}), corner({1, 0}), corner({1, 1}), corner({0, 1})};
  Paint paint = context.Tinted(color);
  paint.isAdditive = isAdditive;
  context.list.AddQuads(sprite, corners, context.transform, paint);
}

}  // namespace Engine
