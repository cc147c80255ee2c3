#pragma once

#include <string_view>

#include "engine/base/Math.h"

namespace Engine {

/// Room kept free at each edge of a rectangle. Written as "all", "horizontal vertical" or "left top right bottom".
struct Insets {
  float left = 0, top = 0, right = 0, bottom = 0;

  /// Left or top.
  float Leading(int axis) const { return axis == 0 ? left : top; }
  float Total(int axis) const { return axis == 0 ? left + right : top + bottom; }
  bool operator==(const Insets&) const = default;
};

/// A point of a rectangle in fractions from its lower left corner. Written as two numbers, or as "center", "top",
/// "left", "bottom-right" and so on.
struct Spot {
  Vec2 fraction{0.5f, 0.5f};

  /// The share of any spare room that lies left of or above what is aligned here.
  float Leading(int axis) const { return axis == 0 ? fraction.x : 1 - fraction.y; }
};

void ParseField(Insets& value, std::string_view text);
void ParseField(Spot& value, std::string_view text);

}  // namespace Engine
