/*
 * Collects the layout attributes of a node and turns them into anchors, pivot, size and position.
 * Read takes one setting at a time, and a later one overwrites an earlier one; ApplyTo then works
 * out each axis on its own. A length that was not given stays Unset until ApplyTo, which derives
 * it from margin, placement and the node's components.
 */
#include "engine/templates/NodeShape.h"

#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/layout/ContentFitter.h"
#include "engine/widgets/layout/LayoutGroup.h"

namespace Engine {

bool NodeShape::Read(const Setting& setting) {
  const auto& [name, text, origin] = setting;
  if (name == "size") {
    const std::vector<std::string_view> items = SplitFieldList(text);
    if (items.empty() || items.size() > 2) RejectField(text, "a width and a height");
    // A single item serves both axes, since front and back are then the same.
    size = {ParseLength(items.front()), ParseLength(items.back())};
  } else if (name == "width" || name == "height") {
    // The comparison picks the axis: false is 0 for the width, true is 1 for the height.
    size[name == "height"] = ParseLength(text);
  } else if (name == "anchor" || name == "pivot") {
    ParseField((name == "anchor" ? anchor : pivot).emplace(), text);
  } else if (name == "at") {
    ParseField(at.emplace(), text);
  } else if (name == "margin") {
    ParseField(margin.emplace(), text);
  } else if (name == "scale") {
    ParseField(scale, text);
  } else if (name == "rotation") {
    ParseField(rotation, text);
  } else if (name == "active") {
    ParseField(isActive, text);
  } else {
    return false;
  }
  return true;
}

void NodeShape::ApplyTo(Node& node, Vec2 offset) const {
  const Insets edges = margin.value_or(Insets{});
  const Vec2 lowMargin{edges.left, edges.bottom}, highMargin{edges.right, edges.top};
  Vec2 min = anchor.value_or(Spot{}).fraction, max = min, sizeDelta, position = at.value_or(Vec2{}) + offset;
  // A copy of min, taken before the loop sets min to 0 on a filled axis.
  const Vec2 pivotPoint = pivot ? pivot->fraction : min;
  std::array<bool, 2> fits{};
  for (const int axis : {0, 1}) {
    const Length length = size[axis].kind == Length::Unset ? DefaultLength(node, axis) : size[axis];
    const bool isFill = length.kind == Length::Fill;
    // The margins shift the node according to where it is held. With 10 on the left and 30 on the
    // right, a fraction of 0 gives 10, 1 gives -30 and 0.5 gives -10. This must use min before it
    // is changed below.
    position[axis] += LerpUnclamped(lowMargin[axis], -highMargin[axis], isFill ? pivotPoint[axis] : min[axis]);
    sizeDelta[axis] = isFill ? -edges.Total(axis) : length.units;
    if (isFill) min[axis] = 0, max[axis] = 1;
    fits[axis] = length.kind == Length::Auto;
  }
  node.SetAnchors(min, max);
  node.SetPivot(pivotPoint);
  node.SetSizeDelta(sizeDelta);
  node.SetPosition(position);
  node.SetScale(scale);
  node.SetRotation(rotation);
  node.SetActive(isActive);
  if (fits[0] || fits[1]) {
    ContentFitter* fitter = node.GetComponent<ContentFitter>();
    (fitter ? *fitter : node.AddComponent<ContentFitter>()).SetFit(fits[0], fits[1]);
  }
}

NodeShape::Length NodeShape::ParseLength(std::string_view text) {
  if (text == "auto") return {Length::Auto};
  if (text == "fill") return {Length::Fill};
  Length length{Length::Fixed};
  ParseField(length.units, text);
  return length;
}

NodeShape::Length NodeShape::DefaultLength(const Node& node, int axis) const {
  const bool isPlaced = anchor || at;
  if (margin && !isPlaced) return {Length::Fill};

  const Image* image = node.GetComponent<Image>();
  if (node.GetComponent<LayoutGroup>() || (!image && node.GetComponent<LayoutSource>())) return {Length::Auto};

  // With "at" and no size at all, both axes are Fixed at 0 units. With "at" and only a height, the
  // width fills instead, unless a case before the last line settles it.
  const bool isPoint = isPlaced && size[1 - axis].kind == Length::Unset;
  const Sprite* sprite = image ? image->GetSprite() : nullptr;
  // A sprite with a border lends its own size only to a node that is placed; otherwise the node
  // fills.
  if (sprite && (isPlaced || sprite->border == Border{})) return {Length::Fixed, sprite->size[axis]};
  return {isPoint ? Length::Fixed : Length::Fill};
}

}  // namespace Engine
