#pragma once

#include <algorithm>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Math.h"

namespace Engine {

/// An upright rectangle by its corners, so that neighbours cut from one another share their edges exactly.
struct Box {
  Vec2 min, max;

  static Box Between(Vec2 a, Vec2 b) {
    return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
  }

  bool IsEmpty() const { return !(min.x < max.x && min.y < max.y); }
  float Area() const { return IsEmpty() ? 0 : (max.x - min.x) * (max.y - min.y); }
  /// What the two have in common.
  Box operator&(const Box& other) const {
    return {{std::max(min.x, other.min.x), std::max(min.y, other.min.y)},
            {std::min(max.x, other.max.x), std::min(max.y, other.max.y)}};
  }
  bool operator==(const Box&) const = default;
};

/// Where a picture need be drawn at all, and where it hides what lies behind it. Both allow for filtering.
struct Coverage {
  /// In pixels from the top left.
  static Coverage Of(const Picture& picture);

  std::vector<Box> ink;  ///< Outside these, which do not overlap, it is clear.
  Box solid;             ///< The largest box in which it is opaque.
};

}  // namespace Engine
