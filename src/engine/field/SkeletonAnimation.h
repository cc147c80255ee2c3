#pragma once

#include "engine/field/Sorted.h"
#include "engine/skeleton/SkeletonView.h"

namespace Engine {

/// A skeleton in the field, where a skeleton unit is a world unit.
class SkeletonAnimation : public SkeletonView, public Sorted {
 public:
  SkeletonAnimation() : SkeletonView(1) {}

  void Fields(FieldList& field) override {
    SkeletonView::Fields(field);
    SortingFields(field);
  }
};

}  // namespace Engine
