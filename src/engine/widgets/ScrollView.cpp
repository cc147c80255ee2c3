#include "engine/widgets/ScrollView.h"

#include "engine/input/Input.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Time.h"
#include "engine/widgets/Mask.h"

namespace Engine {
namespace {

constexpr float SpeedKeptPerSecond = 0.135f;
constexpr float StopSpeed = 4;
constexpr float SpringRate = 20;      ///< Per second.
constexpr float SpeedSmoothing = 20;  ///< Per second.

/// How far the content follows a finger that has pulled this far past the end.
float RubberBand(float pull, float viewSize) {
  return viewSize > 0 ? std::copysign(viewSize * (1 - 1 / (std::abs(pull) * 0.55f / viewSize + 1)), pull) : 0;
}

}  // namespace

Vec2 ScrollView::NormalizedPosition() const {
  Vec2 share{0, 1};
  for (const int axis : {0, 1}) {
    const auto [min, max] = RangeOf(axis);
    if (max > min) share[axis] = (max - content->Position()[axis]) / (max - min);
  }
  return share;
}

void ScrollView::SetNormalizedPosition(Vec2 value) {
  Vec2 position = content->Position();
  for (const int axis : {0, 1}) {
    const auto [min, max] = RangeOf(axis);
    if (Scrolls(axis)) position[axis] = LerpUnclamped(max, min, value[axis]);
  }
  content->SetPosition(position);
}

void ScrollView::ScrollToStart() {
  StopMovement();
  SetNormalizedPosition({0, 1});
}

void ScrollView::Fields(FieldList& field) {
  field("content", content);
  field("horizontal", horizontal);
  field("vertical", vertical);
  field("inertia", inertia);
  field("movement", movement);
}

void ScrollView::Created() {
  // A component of its own, since a view that is switched off must still clip.
  if (!Viewport().GetComponent<Mask>()) Viewport().AddComponent<Mask>();
}

void ScrollView::Disabled() {
  isDragging = false;
  StopMovement();
}

void ScrollView::LateUpdate() {
  const float seconds = Time::UnscaledDelta();
  // Whoever forwarded a drag may have gone before it could forward the end.
  isDragging = isDragging && Input::IsPointerHeld();
  Vec2 position = content->Position();
  if (seconds > 0 && isDragging) {
    velocity = Lerp(velocity, (position - lastPosition) / seconds, seconds * SpeedSmoothing);
  } else if (seconds > 0) {
    for (const int axis : {0, 1}) {
      if (Scrolls(axis)) position[axis] = Glide(axis, position[axis], seconds);
    }
    content->SetPosition(position);
  }
  if (std::exchange(lastPosition, position) != position) OnValueChanged.Raise(NormalizedPosition());
}

void ScrollView::DragBegan(const PointerEvent& event) {
  if (!IsActiveAndEnabled()) return;
  isDragging = true;
  dragStartPointer = InViewport(event.position - event.delta);
  dragStartContent = content->Position();
}

void ScrollView::Dragged(const PointerEvent& event) {
  if (!isDragging) return;
  const Vec2 wanted = dragStartContent + InViewport(event.position) - dragStartPointer;
  Vec2 position = content->Position();
  for (const int axis : {0, 1}) {
    if (!Scrolls(axis)) continue;
    position[axis] = Resting(axis, wanted[axis]);
    if (movement == Movement::Elastic) {
      position[axis] += RubberBand(wanted[axis] - position[axis], Viewport().Size()[axis]);
    }
  }
  content->SetPosition(position);
}

void ScrollView::WheelTurned(float notches) {
  const int axis = vertical ? 1 : 0;
  if (!Scrolls(axis)) return;
  Vec2 position = content->Position();
  position[axis] = Resting(axis, position[axis] + notches * (vertical ? -wheelStep : wheelStep));
  content->SetPosition(position);
  StopMovement();
}

ScrollView::Range ScrollView::RangeOf(int axis) const {
  const Rect view = Viewport().LocalRect(), bounds = content->LocalToParent().Bounds(content->LocalRect());
  const float lowEdgesMeet = content->Position()[axis] + view.Min()[axis] - bounds.Min()[axis];
  const float excess = bounds.Size()[axis] - view.Size()[axis];
  if (excess > 0) return {lowEdgesMeet - excess, lowEdgesMeet};
  // Content that is too small to scroll rests on the side of its pivot.
  const float rest = lowEdgesMeet - excess * content->Pivot()[axis];
  return {rest, rest};
}

float ScrollView::Resting(int axis, float position) const {
  if (movement == Movement::Unrestricted) return position;
  const auto [min, max] = RangeOf(axis);
  // The range is worked out from the position, so rounding alone must not count as being outside it.
  constexpr float Tolerance = 0.01f;
  return position < min - Tolerance ? min : position > max + Tolerance ? max : position;
}

float ScrollView::Glide(int axis, float position, float seconds) {
  float& speed = velocity[axis];
  const float rest = Resting(axis, position);
  if (movement == Movement::Elastic && rest != position) {
    // A critically damped spring, solved exactly so that a long frame cannot upset it.
    const float decay = std::exp(-SpringRate * seconds), drift = (speed + SpringRate * (position - rest)) * seconds;
    const float offset = (position - rest + drift) * decay;
    speed = (speed - SpringRate * drift) * decay;
    if (std::abs(offset) > 0.1f && offset * (position - rest) > 0) return rest + offset;
    speed = 0;
    return rest;
  }
  speed = inertia && std::abs(speed) > StopSpeed ? speed * std::pow(SpeedKeptPerSecond, seconds) : 0;
  position += speed * seconds;
  if (movement != Movement::Clamped) return position;
  const float clamped = Resting(axis, position);
  if (clamped != position) speed = 0;
  return clamped;
}

}  // namespace Engine
