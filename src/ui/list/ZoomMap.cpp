/*
 * Scrolls and zooms a board inside a scroll view, and draws the connecting bars on it. Zoom and
 * GlideTo work alike: Arrive completes any earlier move, Depart records the destination and
 * disables the back key, and a routine runs Travel towards it. Arrive is the single way out,
 * whether Travel has finished, another move begins or the component is disabled; it puts the
 * content exactly at the destination and gives back what was held. An empty destination means that
 * nothing is moving.
 */
#include "ui/list/ZoomMap.h"

#include "core/Director.h"
#include "core/utility/MathEx.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr float ZoomSeconds = 0.1f, GlideSeconds = 0.5f;
constexpr float StepsPerScale = 10;
constexpr float BedMargin = 4;

void Lay(Node& bar, Vec2 from, Vec2 to, Vec2 size) {
  bar.SetPosition((from + to) / 2);
  bar.SetSizeDelta(size);
  bar.SetRotation(Utility::MathEx::GetAngle(to - from));
}

}  // namespace

void ZoomMap::Initialize(const Rect& bounds, float scale, Action<float> onSave) {
  onSaveScale = std::move(onSave);
  scroll->Content().SetSizeDelta(bounds.Size());
  // Puts the middle of the bounds on the origin of the content: bounds centred on (100, 0) place
  // the board at (-100, 0).
  board->SetPosition(-bounds.Center());
  // This already reports the scale, so onSaveScale has to be set before it.
  SetScrollContentScale(scale, true);
  zoominButton->SetClick([this] { Zoom(true); });
  zoomoutButton->SetClick([this] { Zoom(false); });
}

Vec2 ZoomMap::ViewSize() const { return scroll->Viewport().Size(); }

float ZoomMap::Scale() const { return scroll->Content().Scale().x; }

Image& ZoomMap::CreateLine(Vec2 from, Vec2 to) {
  const float length = (to - from).Length();
  if (bed) {
    Node& under = Instantiate(bed->GetNode(), *bed->GetNode().Parent());
    const float width = lineThickness + 2 * BedMargin;
    // Longer by its own width, so that it also sticks out at both ends: a line of 100 by 2 gets a
    // bed of 110 by 10.
    Lay(under, from, to, {length + width, width});
    under.SetActive(true);
  }
  Image& line = lines->CreateChild("Line").AddComponent<Image>();
  Lay(line.GetNode(), from, to, {length, lineThickness});
  line.SetRaycastTarget(false);
  // One repeat for each two thicknesses of length: 100 long and 2 thick gives 25.
  line.SetUvRect({0, 0, length / (2 * lineThickness), 1});
  return line;
}

void ZoomMap::SetScrollContentScale(float scale, bool isSave) {
  scroll->Content().SetScale(scale);
  zoominButton->SetPossible(scale < ScrollScaleRange.y);
  zoomoutButton->SetPossible(scale > ScrollScaleRange.x);
  if (isSave) onSaveScale(scale);
}

Vec2 ZoomMap::PositionShowing(Vec2 place) const {
  // How far the content can move either way before its edge enters the view. Content of 1000 at
  // scale 1.2 in a view of 800 has 200; at scale 0.5 it has -150, which becomes a reach of 0 and
  // keeps the content centred.
  const Vec2 slack = (scroll->Content().Size() * Scale() - ViewSize()) / 2;
  Vec2 position = -(board->Position() + place) * Scale();
  for (const int axis : {0, 1}) {
    const float reach = std::max(slack[axis], 0.f);
    position[axis] = std::clamp(position[axis], -reach, reach);
  }
  return position;
}

void ZoomMap::JumpTo(Vec2 place) {
  // Comes first, since it may change the scale that PositionShowing reads.
  Arrive();
  scroll->StopMovement();
  scroll->Content().SetPosition(PositionShowing(place));
}

void ZoomMap::GlideTo(Vec2 place) {
  if (!IsActiveAndEnabled()) return JumpTo(place);
  Arrive();
  const Vec2 target = PositionShowing(place), way = target - scroll->Content().Position();
  if (std::abs(way.x) <= 1 && std::abs(way.y) <= 1) return;
  Depart({target, Scale()});
  move = StartRoutine(ScrollAnimation());
}

void ZoomMap::Zoom(bool zoomin) {
  if (!IsActiveAndEnabled()) return;
  Arrive();
  const float steps = std::round(Scale() * StepsPerScale);
  // Counting in whole steps keeps rounding errors from adding up, so the limits can be compared
  // exactly: 0.7 is 7 steps and goes to 0.8, while 1.2 would go to 1.3 and is refused.
  const float now = steps / StepsPerScale, next = (steps + (zoomin ? 1.f : -1.f)) / StepsPerScale;
  if (next < ScrollScaleRange.x || next > ScrollScaleRange.y) return;
  scroll->Content().SetScale(now);
  // Scaling the position along with the content keeps the same place in the middle of the view.
  Depart({scroll->Content().Position() * (next / now), next});
  move = StartRoutine(ScrollZoom());
}

Task<> ZoomMap::ScrollZoom() {
  Director::I().Overlay().SetEnableCover(this);
  return Travel(ZoomSeconds, [](float t) { return std::sin(t * Pi / 2); });
}

Task<> ZoomMap::ScrollAnimation() {
  scroll->SetEnabled(false);
  return Travel(GlideSeconds, [](float t) { return (t - 1) * (t - 1) * (t - 1) + 1; });
}

void ZoomMap::Depart(View to) {
  destination = to;
  scroll->StopMovement();
  Director::I().Backkey().SetDisabled(this);
}

Task<> ZoomMap::Travel(float seconds, float (*ease)(float)) {
  Node& content = scroll->Content();
  const View from{content.Position(), Scale()}, to = *destination;
  for (float elapsed = 0; elapsed < seconds; elapsed += Time::Delta()) {
    const float share = ease(elapsed / seconds);
    content.SetPosition(Lerp(from.position, to.position, share));
    content.SetScale(Lerp(from.scale, to.scale, share));
    co_await NextFrame();
  }
  SetScrollContentScale(to.scale, true);
  Arrive();
}

void ZoomMap::Arrive() {
  // Emptying it first makes a second call do nothing, so callers need not know whether a move is
  // running.
  const std::optional<View> view = std::exchange(destination, std::nullopt);
  if (!view) return;
  move.Stop();
  // Not saved here: the scene may be going down, and the player's data with it.
  SetScrollContentScale(view->scale, false);
  scroll->Content().SetPosition(view->position);
  scroll->StopMovement();
  scroll->SetEnabled(true);
  if (Director::IsNull()) return;
  Director::I().Backkey().ResetDisabled(this);
  // A glide never took the cover, and removing an owner that isn't in the set changes nothing for
  // the others.
  Director::I().Overlay().ResetEnableCover(this);
}

void ZoomMap::Fields(FieldList& field) {
  field("scroll", scroll);
  field("board", board);
  field("lines", lines);
  field("lineThickness", lineThickness);
  field("bed", bed, Optional{});
  field("zoominButton", zoominButton);
  field("zoomoutButton", zoomoutButton);
}

}  // namespace Vessil::MainGame::UI
