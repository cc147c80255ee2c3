/*
 * Turns a ring of area panels with a single number, the x of the scroll content. Swipes, arrow
 * buttons and ScrollTo all change that x, and each panel's place is worked out from it, wrapped
 * round the ring. Every frame the ring drifts to the nearest whole page when nothing else moves
 * it, and listeners hear when the central area changes.
 */
#include "screens/adventure/AdventureCarousel.h"

#include <algorithm>
#include <cmath>

#include "engine/input/Input.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "rules/adventures/AdventureDataController.h"

namespace Vessil::MainGame::UI {

void AdventureCarousel::Initialize(PlayerDataManager& player) {
  for (const auto& area : player.AdventureDataController().AdventureDataList()) {
    adventurePanelList.push_back(&Instantiate(*panelTemplate, *panelTemplate->GetNode().Parent()));
    adventurePanelList.back()->Initialize(player, *area);
  }
  scroll->SetWheelStep(PositionSpace * 0.6f);
  scroll->OnValueChanged.Subscribe(this, [this] { PanelPositionUpdate(); });
  leftButton->SetClick([this] { ScrollBy(-1); });
  rightButton->SetClick([this] { ScrollBy(1); });
  PanelPositionUpdate();
  SetCenter(0);
}

float AdventureCarousel::X() const { return scroll->Content().Position().x; }

void AdventureCarousel::SetX(float x) {
  scroll->StopMovement();
  scroll->Content().SetPosition({x, 0});
}

// The nearest page, found by adding half a space before flooring. At x = -250 it is floor(375 /
// 250) = 1, and at x = 250 it is -1; IndexOf folds such values back into the list.
int AdventureCarousel::Page() const { return FloorToInt((PositionSpace / 2 - X()) / PositionSpace); }

void AdventureCarousel::FrameUpdate() {
  if (adventurePanelList.empty()) return;
  const float gap = -PositionSpace * static_cast<float>(Page()) - X(), step = ScrollMoveSpeed * Time::UnscaledDelta();
  const bool isFree =
      !scrollRoutine.IsRunning() && !Input::IsPointerHeld() && std::abs(scroll->Velocity().x) < ScrollMoveSpeed / 5;
  // At x = -300 the page is 1 and the gap 50. The clamp limits each frame's move to the step and
  // stops it overshooting.
  if (gap != 0 && isFree) SetX(X() + std::clamp(gap, -step, step));
  SetCenter(IndexOf(Page()));
}

void AdventureCarousel::SetCenter(int index) {
  // Leaves unless the index is new. It starts at -1, so centring the first panel also counts as a
  // change.
  if (std::exchange(centerIndex, index) == index) return;
  for (AdventurePanel* panel : adventurePanelList) panel->SetSelect(panel == &Central());
  OnChangeCenter.Raise();
}

void AdventureCarousel::PanelPositionUpdate() {
  const float totalInterval = PositionSpace * static_cast<float>(Count());
  std::vector<std::pair<float, AdventurePanel*>> byDistance;
  for (float place = X(); auto* panel : adventurePanelList) {
    // Wraps to the nearer side: with five panels the ring is 1250 long, so at x = 0 the last
    // panel's 1000 becomes -250, just left of the centre.
    const float offset = std::remainder(place, totalInterval);
    panel->SetPositionRate(offset / scroll->Viewport().Size().x);
    byDistance.emplace_back(std::abs(offset), panel);
    place += PositionSpace;
  }
  // Farthest first, so that the nearest panel ends as the last sibling.
  std::ranges::stable_sort(byDistance, std::greater{}, [](const auto& entry) { return entry.first; });
  for (const auto& [distance, panel] : byDistance) panel->GetNode().SetAsLastSibling();
}

void AdventureCarousel::ScrollTo(int index) {
  const int rightward = IndexOf(index - Page());
  // With five panels, going from 0 to 4 gives 4 to the right; 8 exceeds 5, so it becomes one step
  // left.
  if (rightward != 0) ScrollBy(2 * rightward <= Count() ? rightward : rightward - Count());
}

void AdventureCarousel::ScrollBy(int step) {
  // Two routines would fight over x, so the old one stops first.
  scrollRoutine.Stop();
  scrollRoutine = StartRoutine(ScrollRoutine(-PositionSpace * static_cast<float>(Page() + step)));
}

Task<> AdventureCarousel::ScrollRoutine(float target) {
  constexpr float Seconds = 0.2f;
  const float start = X();
  for (float time = 0; time < Seconds; co_await NextFrame()) {
    time += Time::UnscaledDelta();
    // Eases out: halfway through the time, left is 0.5 and 0.875 of the way is done.
    const float left = 1 - time / Seconds;
    SetX(Lerp(start, target, 1 - left * left * left));
  }
  SetX(target);
}

void AdventureCarousel::Fields(FieldList& field) {
  field("scroll", scroll);
  field("template", panelTemplate);
  field("leftButton", leftButton);
  field("rightButton", rightButton);
}

}  // namespace Vessil::MainGame::UI
