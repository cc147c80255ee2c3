/*
 * Holds what graphics share: reading gradients and common fields, colouring vertices and making
 * the paint. `Apply` works on finished vertices, so it must come after whatever moves or removes
 * them.
 */
#include "engine/widgets/Graphic.h"

#include "engine/draw/DrawContext.h"
#include "engine/scene/FieldList.h"

namespace Engine {

void Gradient::Apply(std::span<Vertex> vertices) const {
  if (vertices.empty() || *this == Gradient{}) return;
  const auto along = [this](const Vertex& vertex) { return vertex.position[isHorizontal ? 0 : 1]; };
  // The extremes come from the vertices themselves, not from the node's rectangle. Between 10 and
  // 30, a vertex at 15 gets a quarter of the way from `bottom` to `top`; if all lie level, they
  // get `bottom`.
  const auto [first, last] = std::ranges::minmax(vertices, {}, along);
  const float extent = along(last) - along(first);
  for (Vertex& vertex : vertices) {
    vertex.color = vertex.color * Lerp(bottom, top, extent > 0 ? (along(vertex) - along(first)) / extent : 0);
  }
}

void ParseField(Gradient& value, std::string_view text) {
  const std::vector<std::string_view> items = SplitFieldList(text);
  value.isHorizontal = items.size() == 3 && items[2] == "horizontal";
  // Three items pass only if the last is "horizontal", so the indices below stay within the list.
  if (items.size() != 2 && !value.isHorizontal) RejectField(text, "two colours, then \"horizontal\" or nothing");
  // Written in reading order: top then bottom, or left then right.
  ParseField(value.top, items[value.isHorizontal ? 1 : 0]);
  ParseField(value.bottom, items[value.isHorizontal ? 0 : 1]);
}

void Graphic::Fields(FieldList& field) {
  field("color", color);
  field("gradient", gradient);
  field("grey", isGrey);
  field("additive", isAdditive);
  field("raycast", isRaycastTarget);
}

Paint Graphic::PaintFor(const DrawContext& context) const {
  Paint paint = context.Tinted(color);
  paint.isGrey = isGrey;
  paint.isAdditive = isAdditive;
  return paint;
}

}  // namespace Engine
