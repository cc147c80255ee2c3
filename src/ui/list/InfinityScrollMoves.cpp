// The jumps and animated moves of a recycling list.

#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/widgets/ScrollView.h"
#include "ui/list/InfinityScrollBase.h"

namespace Vessil {

// Turns item indices into clamped scroll offsets along the list's axis and takes the content
// there, at once or over time. The immediate setters go through JumpTo. The animated ones first
// finish a running move with StopMove, then hand a target to StartMove, whose routine steps the
// offset until EndMove lands on it and calls back. While isAnimationScroll is set the scroll view
// is disabled, and both EndMove and Disabled enable it again.
Vec2 InfinityScrollBase::GetPosition() const { return Scroll().Content().Position(); }

float InfinityScrollBase::Offset(int axis) const { return axis == 0 ? -GetPosition().x : GetPosition().y; }

void InfinityScrollBase::SetOffset(float offset) const {
  const Vec2 position = GetPosition();
  Scroll().Content().SetPosition(Axis() == 0 ? Vec2{-offset, position.y} : Vec2{position.x, offset});
}

float InfinityScrollBase::ClampOffset(int axis, float offset) const {
  // The inner max keeps the upper limit from falling below 0, as std::clamp requires: content of
  // 1000 in a view of 400 gives 0 to 600, content of 300 only 0.
  return std::clamp(offset, 0.f, std::max(0.f, Scroll().Content().Size()[axis] - ViewSize(axis)));
}

float InfinityScrollBase::LineOffset(int index) const {
  const int line = index / PerLine();
  return leading[Axis()] + Pitch(Axis()) * static_cast<float>(line);
}

float InfinityScrollBase::LeadingOffset(int index) const {
  return ClampOffset(Axis(), LineOffset(index) - spacing[Axis()] / 2);
}

float InfinityScrollBase::CenterOffset(int index) const {
  return ClampOffset(Axis(), LineOffset(index) + (cellSize[Axis()] - ViewSize(Axis())) / 2);
}

void InfinityScrollBase::JumpTo(float offset) {
  Scroll().StopMovement();
  SetOffset(offset);
  OnScrollMove();
}

void InfinityScrollBase::SetPosition(Vec2 position) {
  JumpTo(ClampOffset(Axis(), Axis() == 0 ? -position.x : position.y));
}

void InfinityScrollBase::SetPosition(int index) { JumpTo(LeadingOffset(std::max(0, index))); }

void InfinityScrollBase::SetCenter(int index) { JumpTo(CenterOffset(std::max(0, index))); }

void InfinityScrollBase::SetPositionAnimation(int index, Action<int> complete, float time) {
  StopMove();
  index = std::max(0, index);
  StartMove({LeadingOffset(index), index, std::move(complete)}, time, false);
}

void InfinityScrollBase::SetCenterAnimation(int index, Action<int> complete, float time) {
  StopMove();
  index = std::max(0, index);
  StartMove({CenterOffset(index), index, std::move(complete)}, time, false);
}

void InfinityScrollBase::SetInsideAnimation(int index, Action<int> complete, float time) {
  StopMove();
  index = std::max(0, index);
  const int axis = Axis();
  const float offset = Offset(axis);
  // Between these two offsets the line is wholly in view. For a line at 510, spacing 10, pitch 50
  // and a view of 400 they are 500 and 160, so the list goes from 600 back to 500, or from 0 on to
  // 160.
  const float atStart = LineOffset(index) - spacing[axis], atEnd = LineOffset(index) + Pitch(axis) - ViewSize(axis);
  if (offset < atStart && offset > atEnd) return;
  StartMove({ClampOffset(axis, offset >= atStart ? atStart : atEnd), index, std::move(complete)}, time, true);
}

void InfinityScrollBase::StopMove() {
  Scroll().StopMovement();
  // A move's completion may start another.
  while (isAnimationScroll) {
    moveAnimation.Stop();
    EndMove();
  }
}

void InfinityScrollBase::StartMove(Move next, float time, bool isLinear) {
  if (next.target == Offset(Axis())) return next.complete(next.index);
  move = std::move(next);
  if (!GetNode().IsActiveInHierarchy() || time <= 0) return EndMove();
  isAnimationScroll = true;
  Scroll().SetEnabled(false);
  moveAnimation = StartRoutine(MoveAnimation(time, isLinear));
}

Task<> InfinityScrollBase::MoveAnimation(float time, bool isLinear) {
  const float start = Offset(Axis());
  for (float elapsed = 0; elapsed < time;) {
    const float share = elapsed / time, left = share - 1;
    // The cubic curve starts fast and slows down: at half the time it has covered 1 - 0.125 =
    // 0.875 of the way.
    SetOffset(Lerp(start, move.target, isLinear ? share : left * left * left + 1));
    elapsed += Time::Delta();
    Scroll().OnValueChanged.Raise(Scroll().NormalizedPosition());
    co_await NextFrame();
  }
  EndMove();
}

void InfinityScrollBase::EndMove() {
  // Taken out, with the flag cleared, before the callback runs, since that may start another move
  // and set both again.
  const Move ended = std::exchange(move, {});
  isAnimationScroll = false;
  Scroll().SetEnabled(true);
  JumpTo(ended.target);
  ended.complete(ended.index);
}

void InfinityScrollBase::Disabled() {
  // The routine has stopped with the node, and would leave the list unable to scroll.
  if (!std::exchange(isAnimationScroll, false)) return;
  moveAnimation.Stop();
  move = {};
  Scroll().SetEnabled(true);
}

}  // namespace Vessil
