#pragma once

#include "core/Namespaces.h"

namespace Vessil::MainGame::UI {

enum class ChannelType {
  None = -100,
  LevelUpStatus = -1,  ///< The home screen.
  HeroStatus = 0,
  Dungeon = 1,
  ComradeStatus = 2,
  Shop = 3,
  Other = 4,
  HeroSubStatus = 100,
};

/// One of the panels that the channel bar switches between.
class IChannelManager {
 public:
  /// Given to `Open` for the tab that was open last.
  static constexpr int LastContent = -1;

  virtual ~IChannelManager() = default;
  virtual UI::ChannelType ChannelType() const = 0;
  /// `value` is the tab to show.
  virtual void Open(int value) = 0;
  virtual void Close() = 0;
  virtual bool IsOpenDialog() const { return false; }
};

/// One tab page of a channel. It may be told to close while it is closed.
class IChannelContent {
 public:
  virtual ~IChannelContent() = default;
  virtual void Open() = 0;
  virtual void Close() = 0;
  virtual bool IsOpenDialog() const { return false; }
};

}  // namespace Vessil::MainGame::UI
