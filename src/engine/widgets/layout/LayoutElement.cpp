/*
 * Replaces parts of a measured size with the node's own settings, and invalidates the layout when
 * a setter really changes one.
 */
#include "engine/widgets/layout/LayoutElement.h"

#include "engine/scene/FieldList.h"

namespace Engine {

LayoutSizes LayoutElement::Amend(int axis, LayoutSizes sizes) const {
  if (min[axis] >= 0) sizes.min = min[axis];
  if (preferred[axis] >= 0) sizes.preferred = preferred[axis];
  if (flexible[axis] >= 0) sizes.flexible = flexible[axis];
  // The maximum comes before the minimum, so the minimum wins a conflict: preferred 80, max 50 and
  // min 60 give 60. The maximum limits only the preferred size, not a flexible share.
  if (max[axis] >= 0) sizes.preferred = std::min(sizes.preferred, max[axis]);
  sizes.preferred = std::max(sizes.preferred, sizes.min);
  return sizes;
}

void LayoutElement::Fields(FieldList& field) {
  field("minWidth", min.x);
  field("minHeight", min.y);
  field("maxWidth", max.x);
  field("maxHeight", max.y);
  field("preferredWidth", preferred.x);
  field("preferredHeight", preferred.y);
  field("flexibleWidth", flexible.x);
  field("flexibleHeight", flexible.y);
  field("ignoreLayout", ignoreLayout);
}

void LayoutElement::FieldsChanged() { GetNode().InvalidateLayout(); }

void LayoutElement::Change(Vec2& setting, Vec2 value) {
  if (std::exchange(setting, value) != value) FieldsChanged();
}

}  // namespace Engine
