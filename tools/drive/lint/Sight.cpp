/*
 * Flattens the scene tree into a list of what can be seen or tapped, from back to front. Collect
 * walks down the tree and gives each child a copy of its parent's window, limits, panel and alpha,
 * which nodes on the way narrow or reset. The list is then sorted by sorting order, and stably, so
 * that things of one order keep the sequence of the tree. AreOnOnePanel and IsHidden go by
 * addresses in that list, so they must be given its own elements and not copies.
 */
#include "drive/lint/Sight.h"

#include "engine/device/Device.h"
#include "engine/scene/World.h"
#include "engine/text/Label.h"
#include "engine/widgets/Canvas.h"
#include "engine/widgets/CanvasGroup.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Mask.h"
#include "engine/widgets/ScrollView.h"
#include "ui/dialog/BaseDialog.h"

namespace Drive {

using namespace Engine;

namespace {

constexpr float Endless = std::numeric_limits<float>::infinity();
/// Anything fainter is on its way in or out, or hides nothing.
constexpr float FaintestAlpha = 0.3f;
/// Wider than a button or a badge.
constexpr float NarrowestPanel = 240;

Rect ScreenRect() { return Rect::FromCorners({}, Device::I().ScreenSize()); }

// A wide picture counts as a panel only where its window lets it show.
bool IsPanelAt(const Sight::Thing& thing, Vec2 point) {
  return thing.isPicture && thing.rect.width >= NarrowestPanel && Common(thing.rect, thing.window).Contains(point);
}

// Gives back the whole screen as window and limits, and forgets the list.
void Unmask(Sight::Thing& thing) {
  thing.window = ScreenRect();
  thing.limits = {{{0, thing.window.width}, {0, thing.window.height}}};
  thing.list = nullptr;
}

/// Makes the thing's rectangle the window of what lies in it.
void ApplyMask(Sight::Thing& thing) {
  thing.window = Common(thing.window, thing.rect);
  const ScrollView* scroll = thing.node->GetComponentInParent<ScrollView>();
  // The scroll view may be found further up. It counts only if this node is its viewport; a mask
  // deeper in its content is an ordinary one.
  if (scroll && &scroll->Viewport() != thing.node) scroll = nullptr;
  if (scroll) thing.list = thing.node;
  if (scroll && scroll->IsHorizontal() && scroll->IsVertical()) thing.zoom = scroll->Content().Scale().y;
  for (const int axis : {0, 1}) {
    Sight::Limit& limit = thing.limits[axis];
    const float min = thing.rect.Min()[axis], max = thing.rect.Max()[axis];
    if (scroll && (axis == 0 ? scroll->IsHorizontal() : scroll->IsVertical())) {
      // What lies outside along a scrolling axis can be scrolled into view, so nothing limits it
      // there.
      limit = {-Endless, Endless};
    } else if (min > limit.min || max < limit.max) {
      // The mask is named only on an axis that it narrows: limits of 0 to 640 and a mask from 100
      // to 700 give 100 to 640.
      limit = {std::max(min, limit.min), std::min(max, limit.max), thing.node};
    }
  }
}

}  // namespace

// Rectangles that lie apart give a size of zero, not a negative one: from 0 to 10 and from 20 to
// 30, both corners come out at 20.
Rect Common(const Rect& a, const Rect& b) {
  const Vec2 min{std::max(a.x, b.x), std::max(a.y, b.y)};
  return Rect::FromCorners(
      min, {std::max(min.x, std::min(a.Max().x, b.Max().x)), std::max(min.y, std::min(a.Max().y, b.Max().y))});
}

Sight::Sight() {
  Thing outermost;
  Unmask(outermost);
  Collect(World::I().Root(), {}, outermost);
  std::ranges::stable_sort(things, {}, &Thing::order);
}

void Sight::Collect(Node& node, const Affine& parentToWorld, Thing thing) {
  const Affine toWorld = parentToWorld * node.LocalToParent();
  // A node squashed flat shows nothing, and neither do its children, whose transforms are built on
  // this one.
  if (toWorld.Determinant() == 0) return;
  thing.node = &node;
  thing.rect = toWorld.Bounds(node.LocalRect());
  if (node.SortingOrder()) {
    thing.order = *node.SortingOrder();
    thing.panel = &node;
    // A node with a sorting order of its own stands free of the masks and lists above it.
    Unmask(thing);
  }
  if (node.GetComponent<Vessil::BaseDialog>() || node.GetComponent<Canvas>()) thing.panel = &node;
  if (const auto* group = node.GetComponent<CanvasGroup>(); group && group->IsEnabled()) {
    thing.alpha *= group->Alpha();
    // Once one group lets taps through, nothing further down can turn input on again.
    thing.takesInput &= group->BlocksRaycasts();
  }
  if (thing.alpha < FaintestAlpha) return;

  // `seen` takes what this node itself is, while `thing` goes on to the children. With only one of
  // them, all that lies in a button would count as a button.
  Thing seen = thing;
  bool isMask = false;
  for (const auto& component : node.Components()) {
    if (!component->IsEnabled()) continue;
    isMask |= dynamic_cast<Mask*>(component.get()) != nullptr;
    seen.isButton |= thing.takesInput && dynamic_cast<PressHandler*>(component.get());
    auto* graphic = dynamic_cast<Graphic*>(component.get());
    // Alphas multiply: a colour at 0.5 in a group at 0.5 comes to 0.25, which is too faint. The
    // node may still be a button, as that was settled above.
    if (!graphic || graphic->GetColor().a * thing.alpha < FaintestAlpha) continue;
    seen.label = dynamic_cast<Label*>(graphic);
    seen.isPicture |= dynamic_cast<Image*>(graphic) != nullptr;
    seen.stopsTaps |= graphic->IsRaycastTarget();
  }
  // The battle field is on no canvas.
  if (thing.panel && (seen.label || seen.isButton || seen.isPicture)) things.push_back(seen);

  // Done after the node is listed, so that a mask limits its children but not itself.
  if (isMask) ApplyMask(thing);
  for (Node* child : node.ActiveChildren()) Collect(*child, toWorld, thing);
}

std::vector<const Sight::Thing*> Sight::Texts() const {
  std::vector<const Thing*> texts;
  for (const Thing& thing : things) {
    if (thing.label && !thing.label->Text().empty() && !IsHidden(thing, thing.rect.Center())) texts.push_back(&thing);
  }
  return texts;
}

std::vector<const Sight::Thing*> Sight::FrontButtons() const {
  std::vector<const Thing*> buttons;
  for (const Thing& thing : things) {
    const bool fillsScreen = Area(Common(thing.rect, thing.window)) > 0.9f * Area(ScreenRect());
    // What fills the screen and takes taps puts all buttons behind it out of reach. The list is
    // cleared before the push below, so a button that does so is itself kept.
    if (fillsScreen && (thing.isButton || (thing.stopsTaps && thing.takesInput))) buttons.clear();
    if (thing.isButton) buttons.push_back(&thing);
  }
  return buttons;
}

bool Sight::AreOnOnePanel(const Thing& back, const Thing& front, Vec2 point) const {
  // Looks strictly between the two, so `back` has to come before `front` in the list.
  return back.panel == front.panel &&
         std::none_of(&back + 1, &front, [&](const Thing& thing) { return IsPanelAt(thing, point); });
}

bool Sight::IsHidden(const Thing& thing, Vec2 point) const {
  return std::any_of(&thing + 1, things.data() + things.size(), [&](const Thing& other) {
    // Parts of the thing itself come later in the list, but do not hide it.
    return other.stopsTaps && IsPanelAt(other, point) && !other.node->IsWithin(*thing.node);
  });
}

}  // namespace Drive
