#pragma once

#include <functional>

#include "engine/Runtime.h"
#include "engine/device/VirtualDevice.h"
#include "engine/scene/World.h"
#include "support/FaultyFileSystem.h"

namespace Testing {

/// The whole engine on a virtual device, with files in memory, the test fixtures among its assets, and time that
/// passes only when told to. Every defect logged while it lives, such as an uncaught exception, fails the test.
class HeadlessEngine : public Engine::Object {
 public:
  static constexpr double FrameSeconds = 1.0 / 60;

  explicit HeadlessEngine(std::int64_t seed = 1);

  Engine::Node& Scene() { return Engine::World::I().SceneRoot(); }

  void Step(int frames = 1);
  void Wait(double seconds);
  /// Steps until the condition holds, and answers whether it did in time.
  bool WaitUntil(const std::function<bool()>& condition, double seconds = 10);

  // Real input through the real hit test. Points are canvas units from the lower left. Each runs the frames it needs.
  /// Fails the test if the node is hidden or covered.
  void Tap(const Engine::Node& node);
  void Tap(Engine::Vec2 point);
  void Press(Engine::Vec2 point);
  void MoveTo(Engine::Vec2 point, int frames = 1);
  void Release();
  void PressBack();

  Engine::Picture Screenshot() { return device.Capture(runtime.Draw()); }

  /// Set it to expect defects; they are then collected instead.
  bool allowsDefects = false;
  std::vector<std::string> defects;

  Engine::VirtualDevice device;
  Engine::FaultyFileSystem files;
  Engine::Runtime runtime;
};

}  // namespace Testing
