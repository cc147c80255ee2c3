#pragma once

#include <cstdint>

#include "engine/base/Service.h"

namespace Engine {

/// The loop's clock, in seconds. It knows only what the loop feeds it, so a run on virtual time is exactly repeatable.
class Time : public Service<Time> {
 public:
  static constexpr float FixedStep = 0.02f;
  /// A longer frame counts as this long, so that a stall is not followed by a storm of fixed steps.
  static constexpr float MaxDelta = 1.f / 3;

  /// The fixed step inside one; else this frame's length times the time scale.
  static float Delta() { return I().isInFixedStep ? FixedStep : I().delta; }
  static float UnscaledDelta() { return I().unscaledDelta; }
  /// The sum of all scaled frames.
  static double Now() { return I().now; }
  /// Since start-up, whatever the time scale, and including time spent paused.
  static double RealNow() { return I().realNow; }
  /// The device's clock, which the player can set; the game's rules go by the server's.
  static double UnixNow() { return I().unixAtStart + I().realNow; }
  static std::int64_t FrameCount() { return I().frameCount; }
  /// Fixed steps begun since start-up.
  static std::int64_t StepCount() { return I().stepCount; }
  /// How far this frame lies between the last fixed step and the next, from 0 to 1.
  static float StepFraction() { return static_cast<float>(I().unstepped / FixedStep); }
  static bool IsInFixedStep() { return I().isInFixedStep; }

  static float Scale() { return I().scale; }
  static void SetScale(float value) { I().scale = value; }

  // For the loop.
  void SetUnixNow(double seconds) { unixAtStart = seconds - realNow; }
  void BeginFrame(double realSeconds);
  /// Enters the next fixed step that is due in this frame, or leaves the last one and answers false.
  bool NextFixedStep();

 private:
  double now = 0, realNow = 0, unixAtStart = 0, unstepped = 0;
  float delta = 0, unscaledDelta = 0, scale = 1;
  std::int64_t frameCount = 0, stepCount = 0;
  bool isInFixedStep = false;
};

}  // namespace Engine
