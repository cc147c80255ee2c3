/*
 * Places members one after another along one axis and aligns each by itself across it. Measure
 * adds up preferred sizes along the line and takes the largest across; Arrange then works with the
 * room the node really has.
 */
#include "engine/widgets/layout/LinearLayout.h"

#include "engine/scene/FieldList.h"

namespace Engine {

LayoutSizes LinearLayout::Measure(int axis) {
  const std::vector<Node*> members = Members();
  // There is one gap fewer than members. The test for none keeps the unsigned `size() - 1` from
  // wrapping round.
  float total = axis == lineAxis && !members.empty() ? spacing * (members.size() - 1) : 0;
  for (const Node* member : members) {
    const float size = MeasureChild(*member, axis).preferred;
    total = axis == lineAxis ? total + size : std::max(total, size);
  }
  return {.preferred = total + Padding().Total(axis)};
}

void LinearLayout::Arrange(int axis) {
  const std::vector<Node*> members = Members();
  if (axis == lineAxis) return ArrangeAlong(members);
  for (Node* member : members) {
    const LayoutSizes wish = MeasureChild(*member, axis);
    const float size = wish.flexible > 0 ? std::max(wish.min, Room(axis)) : wish.preferred;
    member->Drive(axis, AlignedStart(axis, size), size);
  }
}

void LinearLayout::ArrangeAlong(const std::vector<Node*>& members) {
  std::vector<LayoutSizes> wishes;
  // Starts one gap short because each member adds one: two of 100 with a spacing of 10 give -10 +
  // 110 + 110 = 210.
  float length = -spacing, weights = 0;
  for (const Node* member : members) {
    const LayoutSizes& wish = wishes.emplace_back(MeasureChild(*member, lineAxis));
    length += spacing + (wish.flexible > 0 ? 0 : wish.preferred);
    weights += wish.flexible;
  }
  // Fixed before the loop lengthens the line, so that all shares come from the same amount: 300
  // spare with weights 1 and 2 gives 100 and 200.
  const float spare = Room(lineAxis) - length;
  for (LayoutSizes& wish : wishes) {
    if (wish.flexible > 0) length += wish.preferred = std::max(wish.min, spare * wish.flexible / weights);
  }
  float inset = AlignedStart(lineAxis, length);
  for (std::size_t i = 0; i < members.size(); ++i) {
    members[i]->Drive(lineAxis, inset, wishes[i].preferred);
    inset += wishes[i].preferred + spacing;
  }
}

void LinearLayout::Fields(FieldList& field) {
  LayoutGroup::Fields(field);
  field("spacing", spacing);
}

}  // namespace Engine
