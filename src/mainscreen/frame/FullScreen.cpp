#include "mainscreen/frame/FullScreen.h"

#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void FullScreen::Fields(FieldList& field) { field("layer", layer); }

void FullScreen::Enabled() {
  GetNode().SetSortingOrder(SortingOrderOf(layer));
  Cover();
}

void FullScreen::Cover() {
  constexpr Vec2 Middle{0.5f, 0.5f};
  const Vec2 screen = Device::I().ScreenSize();
  Node& node = GetNode();
  node.SetAnchors(Middle, Middle);
  node.SetPivot(Middle);
  node.SetSizeDelta(screen);
  node.SetWorldPosition(screen * 0.5f);
}

}  // namespace Vessil::MainGame::UI
