#pragma once

#include "engine/widgets/layout/LayoutGroup.h"

namespace Engine {

/// Lines its members up. Each keeps the size that it asks for; flexible ones share what is left along the line, and
/// take the whole room across it.
class LinearLayout : public LayoutGroup {
 public:
  float Spacing() const { return spacing; }

  LayoutSizes Measure(int axis) override;
  void Arrange(int axis) override;
  void Fields(FieldList& field) override;

 protected:
  explicit LinearLayout(int lineAxis) : lineAxis(lineAxis) {}

 private:
  void ArrangeAlong(const std::vector<Node*>& members);

  int lineAxis;
  float spacing = 0;
};

/// From left to right.
class Row : public LinearLayout {
 public:
  Row() : LinearLayout(0) {}
};

/// From top to bottom.
class Column : public LinearLayout {
 public:
  Column() : LinearLayout(1) {}
};

}  // namespace Engine
