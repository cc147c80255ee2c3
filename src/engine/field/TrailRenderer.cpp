/*
 * Draws a fading ribbon through the places a node has lately been. `LateUpdate` drops points that
 * are too old and records new ones; `Draw` joins the rest with quads, in world space through the
 * field's view and not through the node's own transform.
 */
#include "engine/field/TrailRenderer.h"

#include "engine/draw/DrawContext.h"
#include "engine/field/FieldView.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Time.h"

namespace Engine {

void TrailRenderer::Fields(FieldList& field) {
  field("seconds", seconds);
  field("thickness", width);
  field("color", color);
  field("endColor", endColor);
  field("additive", isAdditive);
  SortingFields(field);
}

void TrailRenderer::LateUpdate() {
  constexpr float ShortestPiece = 0.02f;
  std::erase_if(points, [this](const Point& point) { return Time::Now() - point.time >= seconds; });
  const Vec2 position = GetNode().WorldPosition();
  // A node at rest adds no points until its last one has expired, so the ribbon shrinks away
  // behind it.
  if (points.empty() || (position - points.back().position).Length() >= ShortestPiece) {
    points.push_back({position, Time::Now()});
  }
}

void TrailRenderer::Draw(DrawContext& context) {
  const auto* field = GetNode().GetComponentInParent<FieldView>();
  if (!field || points.size() < 2) return;
  Paint paint = context.Tinted();
  paint.isAdditive = isAdditive;

  // The ribbon ends where the node is drawn, which is a little behind where it is.
  const Vec2 head = field->View().Inverse() * context.transform.origin;
  const std::size_t last = points.size() - 1;
  const auto place = [&](std::size_t i) { return i >= last ? head : points[i].position; };
  Vertex corners[4];
  for (std::size_t i = 0; i <= last; ++i) {
    const float age = Clamp01(static_cast<float>(Time::Now() - points[i].time) / seconds);
    // The direction runs from the previous point to the next, which bends the ribbon evenly at
    // corners; at either end the point itself stands in for the missing neighbour.
    const Vec2 along = (place(i + 1) - place(i > 0 ? i - 1 : 0)).Normalized();
    // Half the width to each side: 0.15 at age 0.5 gives 0.0375.
    const Vec2 across = Vec2{-along.y, along.x} * (width * (1 - age) / 2);
    // The far edge of the last piece becomes the near edge of this one, so pieces meet without
    // gaps. The first pass only prepares an edge and draws nothing.
    corners[0] = corners[3];
    corners[1] = corners[2];
    corners[2] = {place(i) - across, {}, Lerp(color, endColor, age)};
    corners[3] = {place(i) + across, {}, corners[2].color};
    if (i > 0) context.list.AddQuads(nullptr, corners, field->View(), paint);
  }
}

}  // namespace Engine
