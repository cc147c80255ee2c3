#pragma once

#include "engine/widgets/layout/LayoutGroup.h"

namespace Engine {

/// Puts its members into cells of one size, in reading order.
class Grid : public LayoutGroup {
 public:
  Vec2 CellSize() const { return cellSize; }
  Vec2 Spacing() const { return spacing; }
  void SetSpacing(Vec2 value);

  LayoutSizes Measure(int axis) override;
  void Arrange(int axis) override;
  void Fields(FieldList& field) override;

 private:
  /// At least 1, and no more than there are members.
  int ColumnsFor(int memberCount) const;
  float Extent(int axis, int cells) const;

  Vec2 cellSize{100, 100}, spacing;
  int columns = 0;
};

}  // namespace Engine
