/*
 * Turns the press, holds and release of one touch into calls on scene components. A press chooses
 * the nearest press and drag handlers at or above the node hit, and they stay the targets until
 * the release. Holds refresh the hit and the hovered chain and may begin a drag; the release
 * settles click and drop, then clears everything for the next touch.
 */
#include "engine/input/PointerDispatcher.h"

#include "engine/input/HitTest.h"
#include "engine/task/Time.h"

namespace Engine {
namespace {

template <class Handler, class Argument, class Value>
void Send(Node* node, void (Handler::*method)(Argument), const Value& value) {
  // By index, since a handler may add components.
  for (std::size_t i = 0; node && i < node->Components().size(); ++i) {
    Component& component = *node->Components()[i];
    auto* handler = dynamic_cast<Handler*>(&component);
    if (handler && component.IsActiveAndEnabled()) (handler->*method)(value);
  }
}

}  // namespace

void PointerDispatcher::Press(Vec2 point) {
  position = pressPosition = point;
  delta = {};
  hit = HitTest(point);
  Hover(hit);
  // A late second tap loses only its press target; it can still start a drag.
  pressed = IsTooLate(point) ? nullptr : FindHandler<PressHandler>(hit);
  dragged = FindHandler<DragHandler>(hit);
  Send(pressed, &PressHandler::PointerDown, CurrentEvent());
  Send(dragged, &DragHandler::DragPrepared, CurrentEvent());
}

bool PointerDispatcher::IsTooLate(Vec2 point) const {
  // Applies only once the last pressed node is gone or inactive. A press 0.2 seconds after the
  // release and 30 units away is then ignored, while one after 0.4 seconds counts.
  return Time::RealNow() - lastReleaseTime < DoubleTapSeconds && (point - lastRelease).Length() < DoubleTapReach &&
         !(lastPressed && lastPressed->IsActiveInHierarchy());
}

void PointerDispatcher::Hold(Vec2 point) {
  delta = point - std::exchange(position, point);
  hit = HitTest(point);
  Hover(hit);
  // Measures the straight distance from the press, so jitter does not add up. A finger 6 units
  // across and 8 up is at exactly 10, and the drag begins.
  if (!isDragging && dragged && (position - pressPosition).Length() >= DragThreshold) BeginDrag();
  if (isDragging && delta != Vec2{}) Send(dragged, &DragHandler::Dragged, CurrentEvent());
}

void PointerDispatcher::BeginDrag() {
  isDragging = true;
  // A drag on another node calls the press off: it gets `PointerUp`, and with `pressed` null no
  // click can follow. A node that handles both keeps its press and may still be clicked.
  if (pressed && pressed.Get() != dragged.Get()) {
    if (std::erase(hovered, pressed.Get())) Send(pressed, &HoverHandler::PointerExit, CurrentEvent());
    Send(std::exchange(pressed, nullptr), &PressHandler::PointerUp, CurrentEvent());
  }
  Send(dragged, &DragHandler::DragBegan, CurrentEvent());
}

void PointerDispatcher::Release() {
  // A click needs the finger to end over the node it pressed, children included. This is settled
  // before `PointerUp`, whose handlers may change the scene.
  const bool isClick = FindHandler<PressHandler>(hit) == pressed.Get();
  // A touch that ends with no pressed node, such as a scroll that took over the press, leaves the
  // earlier record as it was.
  if (pressed) lastPressed = pressed, lastRelease = position, lastReleaseTime = Time::RealNow();
  Send(pressed, &PressHandler::PointerUp, CurrentEvent());
  if (isClick) Send(pressed, &PressHandler::PointerClick, CurrentEvent());
  if (isDragging) {
    // The drop target hears first, and `isDragging` is reset only afterwards, so both events still
    // report a drag.
    Send(FindHandler<DropHandler>(hit), &DropHandler::Dropped, CurrentEvent());
    Send(dragged, &DragHandler::DragEnded, CurrentEvent());
  }
  isDragging = false;
  Hover(nullptr);
  hit = pressed = dragged = nullptr;
}

void PointerDispatcher::TurnWheel(Vec2 point, float notches) {
  Send(FindHandler<WheelHandler>(HitTest(point)), &WheelHandler::WheelTurned, notches);
}

// Compares the chain from the node to the root with the previous one. Moving between two children
// of a panel sends the panel nothing, as it is in both chains. Null empties the chain, so every
// node left in it gets an exit.
void PointerDispatcher::Hover(Node* node) {
  std::vector<Handle<Node>> now;
  for (; node; node = node->Parent()) now.emplace_back(node);
  const std::vector<Handle<Node>> before = std::exchange(hovered, now);
  const auto lacks = [](const std::vector<Handle<Node>>& list, Node* item) {
    return std::ranges::find(list, item, &Handle<Node>::Get) == list.end();
  };
  for (Node* left : before) {
    if (lacks(now, left)) Send(left, &HoverHandler::PointerExit, CurrentEvent());
  }
  for (Node* entered : now) {
    if (lacks(before, entered)) Send(entered, &HoverHandler::PointerEnter, CurrentEvent());
  }
}

PointerEvent PointerDispatcher::CurrentEvent() const { return {position, delta, pressPosition, hit, isDragging}; }

}  // namespace Engine
