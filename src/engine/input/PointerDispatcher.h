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

  void Press(Vec2 position);
  /// Once a frame while held, moved or not, since things also move under a resting finger.
  void Hold(Vec2 position);
  void Release();
  void TurnWheel(Vec2 position, float notches);

 private:
  void Hover(Node* node);
  void BeginDrag();
  PointerEvent CurrentEvent() const;

  Vec2 position, delta, pressPosition;
  Handle<Node> hit, pressed, dragged;
  std::vector<Handle<Node>> hovered;  ///< Innermost first.
  bool isDragging = false;
};

}  // namespace Engine
