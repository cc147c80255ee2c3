/*
 * Stores whatever is fed as closures and runs them in order when a frame starts. `Deliver` stops
 * after a closure that raises a press, release or back flag, so the rest waits for a later frame
 * and polling code sees one such change at a time. Pointer events pass on to the dispatcher, text
 * and keys to the focused component.
 */
#include "engine/input/Input.h"

#include "engine/input/Composer.h"
#include "engine/input/HitTest.h"
#include "engine/scene/World.h"

namespace Engine {

Input::Input() { World::I().OnFrameStart.Subscribe(this, &Input::Deliver); }

void Input::MovePointer(Vec2 point) {
  queue.emplace_back([this, point] { position = point; });
}

void Input::PressPointer() {
  queue.emplace_back([this] {
    // A repeated press raises no flag, so `Deliver` carries on with the next entry.
    if (isHeld) return;
    isHeld = wasPressed = true;
    // Comes before the dispatcher's press, so the old handler has lost the focus by the time the
    // pressed node hears of it.
    if (textFocus && TapTargetAt(position) != &textFocus->GetNode()) SetTextFocus(nullptr);
    dispatcher.Press(position);
  });
}

void Input::ReleasePointer() {
  queue.emplace_back([this] {
    if (!isHeld) return;
    // Moves only store the position, so the dispatcher must catch up before the release; a quick
    // flick can still become a drag here.
    dispatcher.Hold(position);
    isHeld = false;
    wasReleased = true;
    dispatcher.Release();
  });
}

void Input::Scroll(float notches) {
  queue.emplace_back([this, notches] {
    if (!isHeld) dispatcher.TurnWheel(position, notches);
  });
}

void Input::PressBack() {
  queue.emplace_back([this] {
    std::erase_if(backCaptures, [](const BackCapture& capture) { return !capture.owner; });
    // A captured press leaves `wasBackPressed` unset and does not raise `OnBack`.
    if (!backCaptures.empty()) return backCaptures.back().onBack();
    wasBackPressed = true;
    OnBack.Raise();
  });
}

void Input::CaptureBack(const Object* owner, Action<> onBack) {
  std::erase_if(backCaptures, [](const BackCapture& capture) { return !capture.owner; });
  backCaptures.push_back({owner, std::move(onBack)});
}

void Input::TypeText(std::string text) {
  queue.emplace_back([this, text = std::move(text)] {
    if (TextHandler* handler = FocusedHandler()) handler->TextTyped(text);
  });
}

void Input::ComposeText(std::string text) {
  queue.emplace_back([this, text = std::move(text)] {
    if (auto* composer = dynamic_cast<Composer*>(textFocus.Get())) composer->TextComposed(text);
  });
}

void Input::PressKey(Key key) {
  queue.emplace_back([this, key] {
    if (TextHandler* handler = FocusedHandler()) handler->KeyPressed(key);
  });
}

void Input::SetTextFocus(Component* handler) {
  if (handler == textFocus) return;
  TextHandler* previous = FocusedHandler();
  // Switched before the notice, so the previous handler already finds the new focus in place.
  textFocus = handler;
  if (previous) previous->TextFocusLost();
}

TextHandler* Input::FocusedHandler() const { return dynamic_cast<TextHandler*>(textFocus.Get()); }

void Input::Deliver() {
  wasPressed = wasReleased = wasBackPressed = false;
  while (!queue.empty() && !wasPressed && !wasReleased && !wasBackPressed) {
    // Taken off the queue before it runs, so it may feed further input itself.
    const Action<> next = std::move(queue.front());
    queue.pop_front();
    next();
  }
  // Left out in the frame of the press, which has just tested the same position.
  if (isHeld && !wasPressed) dispatcher.Hold(position);
}

}  // namespace Engine
