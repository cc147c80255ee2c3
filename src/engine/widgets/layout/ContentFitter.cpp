#include "engine/widgets/layout/ContentFitter.h"

#include "engine/scene/FieldList.h"
#include "engine/widgets/layout/LayoutGroup.h"

namespace Engine {

void ContentFitter::SetFit(bool width, bool height) {
  fitWidth = width;
  fitHeight = height;
  GetNode().InvalidateLayout();
}

void ContentFitter::Fields(FieldList& field) {
  field("fitWidth", fitWidth);
  field("fitHeight", fitHeight);
}

void ContentFitter::Arrange(int axis) {
  Node& node = GetNode();
  // A group has already given its members their size, and may have had reasons for another.
  if (Fits(axis) && !LayoutGroup::IsMember(node)) node.DriveSize(axis, MeasureContent(node, axis).preferred);
}

}  // namespace Engine
