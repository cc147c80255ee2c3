#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// A layer of widgets, drawn and hit above all layers of a lower sorting order. A canvas that is inside no other
/// covers the screen. To lift any subtree above a cover for a while, give its node a `SetSortingOrder` instead.
class Canvas : public Component {
 public:
  int SortingOrder() const { return sortingOrder; }
  void SetSortingOrder(int value);

  void Fields(FieldList& field) override;
  void Created() override { SetSortingOrder(sortingOrder); }
  void Arrange(int axis) override;

 private:
  int sortingOrder = 0;
};

}  // namespace Engine
