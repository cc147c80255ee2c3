#pragma once

#include <span>
#include <vector>

#include "engine/text/font/FontFace.h"

namespace Engine {

/// A glyph as its distance to the nearest contour, which one picture serves at every size and outline width. Half
/// brightness is the contour itself; the value falls to zero `Reach` outside it and rises likewise inside.
struct DistanceField {
  static constexpr float PixelsPerEm = 48;
  static constexpr float Reach = 0.25f;  ///< In ems.

  /// The value that lies `distance` ems outside the contour.
  static constexpr float ValueAt(float distance) { return 0.5f - 0.5f * distance / Reach; }

  /// Measures to the edges themselves rather than to a bitmap of them, which keeps enlarged curves smooth.
  static DistanceField Of(std::span<const Edge> edges, float thickening);

  int width = 0, height = 0;
  Rect bounds;                       ///< What the pixels cover, in ems from the glyph's origin.
  std::vector<std::uint8_t> pixels;  ///< Top row first.
};

}  // namespace Engine
