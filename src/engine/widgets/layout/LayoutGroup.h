#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/widgets/layout/LayoutSource.h"
#include "engine/widgets/layout/Placing.h"

namespace Engine {

/// Base of the components that place their node's active children. Whoever reads a member's rectangle, or the group's
/// fitted size, gets it up to date; there is nothing to rebuild by hand.
class LayoutGroup : public Component, public LayoutSource {
 public:
  const Insets& Padding() const { return padding; }
  void SetPadding(Insets value);

  /// Whether a group places this node.
  static bool IsMember(const Node& node);

  void Fields(FieldList& field) override;
  void FieldsChanged() override;
  bool ArrangesChildren() const override { return true; }

 protected:
  std::vector<Node*> Members() const;
  /// The node's size less its padding.
  float Room(int axis) const;
  /// The inset at which something of this size starts, once aligned.
  float AlignedStart(int axis, float size) const;

 private:
  Insets padding;
  Spot align;  ///< Where the members sit when there is room to spare.
};

}  // namespace Engine
