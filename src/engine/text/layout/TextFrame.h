#pragma once

#include <limits>

#include "engine/base/Math.h"

namespace Engine {

enum class TextAlignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

/// How a font size is fitted to its box. It only ever shrinks.
enum class TextFit {
  None,
  Width,        ///< Never wraps, and shrinks until the widest line fits.
  Height,       ///< Is no larger than the box is high.
  WidthHeight,  ///< Wraps, and shrinks until all the lines fit.
};

/// The room that a text is given and how it is to use it. A box with no width, or no height, sets no limit that way.
struct TextFrame {
  float WrapWidth() const {
    return wraps && fit != TextFit::Width && box.width > 0 ? box.width : std::numeric_limits<float>::infinity();
  }
  bool operator==(const TextFrame&) const = default;

  Rect box;
  float fontSize = 0;  ///< Before fitting.
  TextFit fit = TextFit::None;
  TextAlignment alignment = TextAlignment::Center;
  bool wraps = true;
  float lineSpacing = 0;  ///< Extra ems between lines.
};

}  // namespace Engine
