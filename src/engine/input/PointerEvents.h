#pragma once

#include <string_view>

#include "engine/Forward.h"
#include "engine/base/Math.h"

// A component takes part in input by also deriving from some of these. An event goes to the nearest node at or above
// the one hit that has an enabled handler of that kind, and there to every such handler. A node that handles presses,
// drags or drops is hit anywhere in its rectangle, whether or not it shows anything.
namespace Engine {

/// Points are in canvas units from the lower left corner, which is the world space of every widget.
struct PointerEvent {
  Vec2 position;
  Vec2 delta;  ///< Since the previous frame.
  Vec2 pressPosition;
  Node* hit = nullptr;  ///< The frontmost target under the pointer.
  bool isDragging = false;
};

class PressHandler {
 public:
  virtual void PointerDown(const PointerEvent&) {}
  /// Goes to the pressed node wherever the pointer is. When another node's drag takes the press over, this comes at
  /// once, after a `PointerExit`.
  virtual void PointerUp(const PointerEvent&) {}
  /// After `PointerUp`, if the release was on the pressed node.
  virtual void PointerClick(const PointerEvent&) {}
};

/// Told for the node hit and all of its ancestors. The pointer is a finger: it is over nothing while it is up.
class HoverHandler {
 public:
  virtual void PointerEnter(const PointerEvent&) {}
  virtual void PointerExit(const PointerEvent&) {}
};

/// To forward a drag, call the same methods on the other handler.
class DragHandler {
 public:
  /// At the press, which may never become a drag.
  virtual void DragPrepared(const PointerEvent&) {}
  virtual void DragBegan(const PointerEvent&) {}
  virtual void Dragged(const PointerEvent&) {}
  virtual void DragEnded(const PointerEvent&) {}
};

class DropHandler {
 public:
  /// A drag was released over this node; comes before `DragEnded`.
  virtual void Dropped(const PointerEvent&) = 0;
};

class WheelHandler {
 public:
  /// Positive is away from the player.
  virtual void WheelTurned(float notches) = 0;
};

enum class Key { Backspace, Enter };

/// Gets the keyboard after `Input::SetTextFocus`.
class TextHandler {
 public:
  virtual void TextTyped(std::string_view text) = 0;
  virtual void KeyPressed(Key key) = 0;
  virtual void TextFocusLost() = 0;
};

/// Decides what the pointer can hit. Points are in the node's own space.
class HitShape {
 public:
  enum class Reach {
    Open,
    Clipped,  ///< Nothing at or below the node is hit here, unless it is lifted.
    Closed,   ///< Nothing at or below the node is hit.
  };

  virtual bool IsHitAt(Vec2 point) const { return false; }
  virtual Reach ReachAt(Vec2 point) const { return Reach::Open; }
};

}  // namespace Engine
