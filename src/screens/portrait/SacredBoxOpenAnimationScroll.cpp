/*
 * Shows a set of sacred boxes opening in turn. StartAnimation() fills and places the boxes, then
 * starts up to two routines: one opens them, the other moves the content along when it is taller
 * than the viewport. Both walk Boxes(), so `boxCount` must be set before they start. The tap hint
 * stays hidden until the opening has run out or Skip() has cut it short.
 */
#include "screens/portrait/SacredBoxOpenAnimationScroll.h"

#include <algorithm>

#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "ui/list/BalancedRows.h"
#include "ui/list/ShowRows.h"

namespace Vessil::MainGame::UI {

void SacredBoxOpenAnimationScroll::StartAnimation(const std::vector<const SacredTreasureStatusData*>& treasures,
                                                  Action<> onCloseCallback) {
  Begin(std::move(onCloseCallback));
  tapHint->SetActive(false);
  boxCount = treasures.size();
  ShowRows(boxList, boxCount);
  for (std::size_t i = 0; i < boxCount; ++i) boxList[i]->SetData(*treasures[i]);
  // PlaceBoxes() has to come before the IsVertical() test below, since it is what switches the
  // vertical axis on or off.
  PlaceBoxes();
  openAnimationRoutine = StartRoutine(OpenAnimation());
  if (scroll->IsVertical()) autoScrollRoutine = StartRoutine(AutoScroll());
}

void SacredBoxOpenAnimationScroll::PlaceBoxes() {
  constexpr Vec2 First = AnimationIconStartPosition, Step = AnimationIconPositionDistance;
  auto box = boxList.begin();
  float y = First.y;
  for (const int size : BalancedRows(static_cast<int>(boxCount), WidthItemMaxCount, WidthItemMaxCount)) {
    // Centres a short row under full ones: three boxes start at 102 + 146 * 1 / 2 = 175, half a
    // step in.
    const float left = First.x + Step.x * static_cast<float>(WidthItemMaxCount - size) / 2;
    for (int i = 0; i < size; ++i) (*box++)->GetNode().SetPosition({left + Step.x * static_cast<float>(i), y});
    y += Step.y;
  }

  // As much room below the last row as above the first.
  const float height = -(y - Step.y) - First.y;
  const bool scrolls = height > scroll->Viewport().Size().y;
  const float anchorY = scrolls ? 1 : 0.5f;
  Node& content = scroll->Content();
  content.SetAnchors({0, anchorY}, {1, anchorY});
  content.SetPivot({0, anchorY});
  content.SetSizeDelta({0, height});
  content.SetPosition({});
  scroll->StopMovement();
  // It stays enabled, since only what takes drags tells a swipe from a tap.
  scroll->SetAxes(false, scrolls);
}

Task<> SacredBoxOpenAnimationScroll::OpenAnimation() {
  co_await WaitRealSeconds(1. / 6);
  for (SacredBoxOpenAnimation* box : Boxes()) {
    box->StartAnimation();
    co_await WaitRealSeconds(1. / 7);
  }
  co_await WaitWhile([this] { return std::ranges::any_of(Boxes(), &SacredBoxOpenAnimation::IsAnimation); });
  tapHint->SetActive(true);
}

Task<> SacredBoxOpenAnimationScroll::AutoScroll() {
  for (const SacredBoxOpenAnimation* box : Boxes()) {
    co_await WaitUntil([box] { return box->IsOpenAnimation(); });
    // Puts the box one row step above the viewport's lower edge: at y -645 in a viewport 700 high,
    // the target is 645 - 700 + 150 = 95. The content only ever moves on, never back.
    const float target = -(box->GetNode().Position().y + scroll->Viewport().Size().y + AnimationIconPositionDistance.y);
    if (scroll->Content().Position().y < target) co_await MoveScroll(target);
  }
}

Task<> SacredBoxOpenAnimationScroll::MoveScroll(float targetPositionY) {
  constexpr float Seconds = 0.5f;
  Node& content = scroll->Content();
  const float start = content.Position().y;
  for (float passed = 0; passed < Seconds; passed += Time::UnscaledDelta()) {
    const float left = 1 - passed / Seconds;
    // Eases out by a cube: at half the time, 1 - 0.125 = 87.5% of the way is done.
    content.SetPosition({0, Lerp(start, targetPositionY, 1 - left * left * left)});
    co_await NextFrame();
  }
  content.SetPosition({0, targetPositionY});
}

void SacredBoxOpenAnimationScroll::Skip() {
  openAnimationRoutine.Stop();
  autoScrollRoutine.Stop();
  for (SacredBoxOpenAnimation* box : Boxes()) box->ForceAnimationComplete();
  // The stopped routine can no longer show the hint itself.
  tapHint->SetActive(true);
}

void SacredBoxOpenAnimationScroll::PointerClick(const PointerEvent& event) {
  if (!event.isDragging) Advance();
}

void SacredBoxOpenAnimationScroll::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("scroll", scroll);
  field("tapHint", tapHint);
  field("boxList", boxList);
}

}  // namespace Vessil::MainGame::UI
