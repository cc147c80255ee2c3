#pragma once

#include <cstdint>
#include <memory>

#include "engine/Forward.h"
#include "engine/base/Math.h"

namespace Engine {

/// One run of the engine: it owns every engine service, on whatever device and storage it is given, and advances them
/// by however much time its owner says has passed.
class Runtime {
 public:
  struct Settings {
    std::int64_t seed = 0;
    double unixNow = 0;    ///< The device's clock at the start.
    bool isSilent = true;  ///< Sounds keep their timing but reach no sound card.
  };

  Runtime(Device& device, FileSystem& files, const Settings& settings);
  /// Destroys every node and stops every task before the first service goes.
  ~Runtime();

  /// Runs one frame.
  void Tick(double realSeconds);
  /// What the screen shows now. Valid until the next frame or call.
  const DrawList& Draw();

 private:
  struct Services;

  void BeginFrame();
  void FollowFocus();
  void FollowScreenSize();
  void SetPaused(bool value);

  Device& device;
  std::unique_ptr<Services> services;
  Vec2 screenSize;
  bool hasFocus = true, isPaused = false;
};

}  // namespace Engine
