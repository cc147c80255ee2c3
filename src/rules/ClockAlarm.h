#pragma once

#include <cstdint>

#include "core/Namespaces.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// One wait for a moment of the game clock. It ends with the alarm or with the scene, whichever goes first.
class ClockAlarm : Object {
 public:
  /// Calls back once, at the first tick at or after `time`; at once if that has come. Replaces the wait before it.
  void Set(std::int64_t time, Action<> onTime);
};

}  // namespace Vessil::MainGame::Data
