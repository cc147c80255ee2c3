#include "engine/widgets/Canvas.h"

#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"

namespace Engine {

void Canvas::SetSortingOrder(int value) {
  sortingOrder = value;
  GetNode().SetSortingOrder(value);
}

void Canvas::Fields(FieldList& field) { field("sortingOrder", sortingOrder); }

void Canvas::Arrange(int axis) {
  Node& node = GetNode();
  if (!node.Parent() || node.Parent()->GetComponentInParent<Canvas>()) return;
  // What lies above an outermost canvas has no size, and sits at the screen's lower left corner.
  const float size = Device::I().ScreenSize()[axis];
  node.Drive(axis, axis == 0 ? 0 : -size, size);
}

}  // namespace Engine
