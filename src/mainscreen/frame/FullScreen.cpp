/*
 * Stretches a node over the screen on its layer's sorting order, and works out an order just in
 * front of a given node's panel. Cover runs on enabling and again in each late update, so the node
 * stays in place when its panel moves.
 */
#include "mainscreen/frame/FullScreen.h"

#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

int SpotlightOrder(const Node& node) {
  // Starts at the parent, which must exist, and climbs to the nearest ancestor with an order, or
  // to the root, which counts as 0 if it has none. Under a Channel layer, 100 + 50 * 3 = 250, the
  // result is 251, still below Dialogs at 300.
  const Node* panel = node.Parent();
  while (panel->Parent() && !panel->SortingOrder()) panel = panel->Parent();
  return panel->SortingOrder().value_or(0) + 1;
}

void FullScreen::Fields(FieldList& field) { field("layer", layer); }

void FullScreen::Enabled() {
  GetNode().SetSortingOrder(SortingOrderOf(layer));
  Cover();
}

void FullScreen::Cover() {
  constexpr Vec2 Middle{0.5f, 0.5f};
  const Vec2 screen = Device::I().ScreenSize();
  Node& node = GetNode();
  // With both anchors on one point the size delta is the node's whole size, whatever the size of
  // its parent.
  node.SetAnchors(Middle, Middle);
  node.SetPivot(Middle);
  node.SetSizeDelta(screen);
  node.SetWorldPosition(screen * 0.5f);
}

}  // namespace Vessil::MainGame::UI
