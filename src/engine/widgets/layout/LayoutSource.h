#pragma once

#include "engine/Forward.h"

namespace Engine {

/// What something would like to measure along one axis.
struct LayoutSizes {
  float min = 0;
  float preferred = 0;
  float flexible = 0;  ///< Above 0, its weight in sharing out what room is left.
};

/// A component whose content has a size. It calls `Node::InvalidateLayout` when that changes, but never while
/// measuring.
class LayoutSource {
 public:
  /// Axis 0 is the width. Axis 1 is the height at the node's present width.
  virtual LayoutSizes Measure(int axis) = 0;
};

/// The size of the node's content (its group's if it has one, else its graphic's), as its `LayoutElement` amends it.
LayoutSizes MeasureContent(const Node& node, int axis);

/// What the node asks of a group: its content's size where it is fitted, stretched or flexible, else its own.
LayoutSizes MeasureChild(const Node& node, int axis);

}  // namespace Engine
