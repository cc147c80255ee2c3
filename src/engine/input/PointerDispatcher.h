#pragma once

#include <vector>

#include "engine/base/Handle.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Node.h"

namespace Engine {

/// Follows one touch from press to release and tells the handlers that it concerns.
class PointerDispatcher {
 public:
  static constexpr float DragThreshold = 10;  ///< Canvas units.
  /// A press this soon after a release, and this near to it, is the second half of a double tap.
  static constexpr double DoubleTapSeconds = 0.4;
  static constexpr float DoubleTapReach = 50;

  void Press(Vec2 position);
  /// Once a frame while held, moved or not, since things also move under a resting finger.
  void Hold(Vec2 position);
  void Release();
  void TurnWheel(Vec2 position, float notches);

 private:
  void Hover(Node* node);
  void BeginDrag();
  /// Whether a press there is meant for a button that the last tap has made vanish, and not for what lay beneath it.
  bool IsTooLate(Vec2 point) const;
  PointerEvent CurrentEvent() const;

  Vec2 position, delta, pressPosition;
  Handle<Node> hit, pressed, dragged;
  std::vector<Handle<Node>> hovered;  ///< Innermost first.
  bool isDragging = false;

  // The last release of a pressed node.
  Handle<Node> lastPressed;
  Vec2 lastRelease;
  double lastReleaseTime = -DoubleTapSeconds;
};

}  // namespace Engine
