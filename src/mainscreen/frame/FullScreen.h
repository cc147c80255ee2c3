#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::UI {

/// From back to front.
enum class ScreenLayer {
  Hub,      ///< The heads-up display, the channels and their bar.
  Dim,      ///< A channel's dim.
  Lifted,   ///< What stays bright above that dim.
  Channel,  ///< A channel's own dialogs and scenes.
  Dialogs,
  Rewards,
  Details,
  Front,  ///< Flying icons, the toast and the battery saver.
};

constexpr int SortingOrderOf(ScreenLayer layer) { return 100 + 50 * static_cast<int>(layer); }

/// In front of the whole panel that the node is in, and free of its masks, though still under whatever covers that.
int SpotlightOrder(const Node& node);

/// Keeps its node over the whole screen, and on a layer of its own, however deep in a panel it lies. A channel draws
/// behind the bar, so each of its dialogs, scenes and dims has this in its `class`.
class FullScreen : public Component {
 public:
  void Fields(FieldList& field) override;
  void Enabled() override;
  void LateUpdate() override { Cover(); }

 private:
  void Cover();

  ScreenLayer layer = ScreenLayer::Channel;
};

}  // namespace Vessil::MainGame::UI
