#pragma once

#include "engine/field/Sorted.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Sorts everything on and below its node as one thing; within it they keep their own order.
class SortingGroup : public Component, public Sorted {
 public:
  void Fields(FieldList& field) override { SortingFields(field); }
};

/// Shows widgets in the field, such as a gauge over a unit: its children are drawn as on a screen, in one place of the
/// order. Scale its node by 0.01 to lay them out in canvas units.
class FieldCanvas final : public SortingGroup {};

}  // namespace Engine
