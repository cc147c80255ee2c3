#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Service.h"
#include "engine/input/PointerDispatcher.h"

namespace Engine {

/// The player's one finger, back key and keyboard. A window or a script feeds it at any time; what was fed takes
/// effect in order at the start of the next frame, before any update polls it. A press and its release never share a
/// frame. Needs the `World`.
class Input : public Service<Input>, public Object {
 public:
  Input();

  // Feeding. Positions are canvas units from the lower left corner.
  void MovePointer(Vec2 point);
  void PressPointer();
  void ReleasePointer();
  /// Wheel notches at the pointer; positive is away from the player.
  void Scroll(float notches);
  void PressBack();
  /// Typed or pasted.
  void TypeText(std::string text);
  /// What an input method has put together so far.
  void ComposeText(std::string text);
  void PressKey(Key key);
  /// Whether everything fed has taken effect.
  bool IsIdle() const { return queue.empty(); }

  // Polling. The `Was` questions are about this frame.
  static Vec2 PointerPosition() { return I().position; }
  static bool IsPointerHeld() { return I().isHeld; }
  static bool WasPointerPressed() { return I().wasPressed; }
  static bool WasPointerReleased() { return I().wasReleased; }

  /// Gives the keyboard to a component that is a `TextHandler`, or to nobody. A press elsewhere takes it away.
  void SetTextFocus(Component* handler);
  Component* TextFocus() const { return textFocus; }

  /// For as long as `owner` lives, the back key goes to `onBack` and to nothing else. The latest capture wins.
  void CaptureBack(const Object* owner, Action<> onBack);

  Event<> OnBack;

 private:
  struct BackCapture {
    Handle<const Object> owner;
    Action<> onBack;
  };

  void Deliver();
  TextHandler* FocusedHandler() const;

  std::deque<Action<>> queue;
  std::vector<BackCapture> backCaptures;
  PointerDispatcher dispatcher;
  Handle<Component> textFocus;
  Vec2 position;
  bool isHeld = false, wasPressed = false, wasReleased = false, wasBackPressed = false;
};

}  // namespace Engine
