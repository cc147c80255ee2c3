#pragma once

#include <string_view>

#include "engine/base/Math.h"

namespace Engine {

/// A `TextHandler` that also shows what an input method is still putting together, as for Japanese or Korean.
class Composer {
 public:
  /// Replaces the unfinished text; empty for none. The finished text arrives as typed.
  virtual void TextComposed(std::string_view text) = 0;
  /// On the canvas: what the input method's own window should stand beside.
  virtual Rect CompositionRect() const = 0;
};

}  // namespace Engine
