#pragma once

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "mainscreen/frame/IChannelManager.h"

namespace Vessil::MainGame::UI {

/// Which channels have a screen; by default, all. Tips and hints ask it, so that none sends the player to a screen that
/// the game lacks.
class ChannelScreens {
 public:
  ChannelScreens() = default;
  explicit ChannelScreens(std::vector<ChannelType> channels) : only(std::move(channels)) {}

  bool Has(ChannelType type) const { return !only || std::ranges::find(*only, type) != only->end(); }

 private:
  std::optional<std::vector<ChannelType>> only;
};

}  // namespace Vessil::MainGame::UI
