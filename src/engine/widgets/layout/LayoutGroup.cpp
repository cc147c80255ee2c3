/*
 * Decides which children a group places and how much room they have, for the concrete groups to
 * build on. Changes to its settings only invalidate the layout.
 */
#include "engine/widgets/layout/LayoutGroup.h"

#include "engine/scene/FieldList.h"
#include "engine/widgets/layout/LayoutElement.h"

namespace Engine {
namespace {

// Shared by Members and IsMember, so that both agree on which children take part.
bool TakesPart(const Node& node) {
  const LayoutElement* element = node.GetComponent<LayoutElement>();
  return node.IsActiveSelf() && !(element && element->IgnoresLayout());
}

}  // namespace

void LayoutGroup::SetPadding(Insets value) {
  if (std::exchange(padding, value) != value) FieldsChanged();
}

bool LayoutGroup::IsMember(const Node& node) {
  const LayoutGroup* group = node.Parent() ? node.Parent()->GetComponent<LayoutGroup>() : nullptr;
  return group && group->IsEnabled() && TakesPart(node);
}

void LayoutGroup::Fields(FieldList& field) {
  field("padding", padding);
  field("align", align);
}

void LayoutGroup::FieldsChanged() { GetNode().InvalidateLayout(); }

std::vector<Node*> LayoutGroup::Members() const {
  std::vector<Node*> members;
  for (const auto& child : GetNode().Children()) {
    if (TakesPart(*child)) members.push_back(child.get());
  }
  return members;
}

float LayoutGroup::Room(int axis) const { return GetNode().Size()[axis] - padding.Total(axis); }

float LayoutGroup::AlignedStart(int axis, float size) const {
  // With a leading padding of 10, room for 300 and a size of 200, centring gives 10 + 100 * 0.5 =
  // 60. Content larger than the room makes the spare part negative and may start before the
  // padding.
  return padding.Leading(axis) + (Room(axis) - size) * align.Leading(axis);
}

}  // namespace Engine
