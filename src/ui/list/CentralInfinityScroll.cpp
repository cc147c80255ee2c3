/*
 * Tracks the item nearest the middle and glides it into place once scrolling dies down. A scroll
 * move first recycles cells, then measures them in their new places to choose the central one, and
 * then makes sure that the snapping coroutine runs. The index arithmetic relies on one item a line
 * and on the padding from SettinePadding, which has to be set before the list is built because the
 * content's size includes it.
 */
#include "ui/list/CentralInfinityScroll.h"

#include "engine/input/Input.h"
#include "engine/task/Waits.h"
#include "engine/widgets/ScrollView.h"

namespace Vessil {

void CentralScrollBase::SettinePadding() {
  const int axis = Axis();
  // With a view of 600 and cells of 200 the padding is 200, so at offset 0 the first cell spans
  // 200 to 400, around the middle at 300.
  leading[axis] = trailing[axis] = (ViewSize(axis) - CellSize()[axis]) / 2;
  // Past halfway to the next item, or the glide would undo every notch.
  Scroll().SetWheelStep(Pitch(axis) * 0.6f);
}

void CentralScrollBase::MoveCentralAnimation(float time, Action<int> callback) {
  SetCenterAnimation(NearestIndex(), std::move(callback), time);
}

void CentralScrollBase::SetCentral() {
  const int axis = Axis();
  const float half = ViewSize(axis) / 2, middle = Offset(axis) + half;
  const Component* before = central;
  float best = std::numeric_limits<float>::max();
  const auto visit = [&](Component* cell) {
    auto* child = dynamic_cast<ICentralInfinityScrollChild*>(cell);
    if (!child) return;
    const float distance = std::abs(CellOffset(*cell, axis) + CellSize()[axis] / 2 - middle);
    child->SetCentralDistanceRate(distance / half);
    if (distance >= best) return;
    best = distance;
    central = cell;
  };
  for (Component* cell : Cells()) visit(cell);
  for (const auto& [index, cell] : IrregularItemList()) visit(cell);
  // After a jump, the same cell may show another item.
  if (std::exchange(centralIndex, NearestIndex()) != NearestIndex() || central != before) OnChangeCentral();
}

void CentralScrollBase::ResetInfo() {
  InfinityScrollBase::ResetInfo();
  SetCentral();
}

void CentralScrollBase::OnScrollMove() {
  InfinityScrollBase::OnScrollMove();
  SetCentral();
  StartSnap();
}

int CentralScrollBase::NearestIndex() const {
  const float pitch = Pitch(Axis());
  // The padding centres item i at offset i * pitch. With a pitch of 100, an offset of 149 gives 1
  // and 150 gives 2; an empty list gives 0.
  return std::clamp(FloorToInt((Offset(Axis()) + pitch / 2) / pitch), 0, std::max(0, MaxItemCount() - 1));
}

bool CentralScrollBase::IsMovedByOthers() const { return IsAnimationScroll() || Input::IsPointerHeld(); }

void CentralScrollBase::StartSnap() {
  if (IsInitialize() && !moveCentralRoutine.IsRunning()) moveCentralRoutine = StartRoutine(MoveCentralRoutine());
}

Task<> CentralScrollBase::MoveCentralRoutine() {
  const int axis = Axis();
  for (;; co_await NextFrame()) {
    if (IsMovedByOthers() || std::abs(Scroll().Velocity()[axis]) > autoScrollSpeed / 10) continue;
    // Chosen anew each frame, so that a jump made during the glide is not undone.
    const float target = CenterOffset(NearestIndex()), gap = target - Offset(axis);
    // At 1000 units a second and a frame of 0.02 seconds, a step is 20: a gap of 50 shrinks to 30,
    // then 10, and the next frame lands exactly.
    const float step = autoScrollSpeed * Time::UnscaledDelta();
    Scroll().StopMovement();
    if (std::abs(gap) <= step) co_return SetOffset(target);
    SetOffset(Offset(axis) + std::copysign(step, gap));
  }
}

void CentralScrollBase::Fields(FieldList& field) {
  InfinityScrollBase::Fields(field);
  field("autoScrollSpeed", autoScrollSpeed);
}

}  // namespace Vessil
