/*
 * Drives the engine in frames of a sixtieth of a second, from a fixed start time and a given seed.
 * Whatever lets time pass ends in `Step`; the input methods change the pointer or back state and
 * then step, so that the engine sees it.
 */
#include "support/HeadlessEngine.h"

#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/input/HitTest.h"
#include "engine/input/Input.h"

namespace Testing {

using namespace Engine;

/// Noon of Wednesday 15 January 2025, UTC.
constexpr double StartTime = 1736942400;

HeadlessEngine::HeadlessEngine(std::int64_t seed) : runtime(device, files, {.seed = seed, .unixNow = StartTime}) {
  Assets::I().AddRoot(Assets::FolderBesideProgram("fixtures"));
  Log::I().OnLine.Subscribe(this, [this](Log::Level level, std::string_view message) {
    if (level != Log::Level::Defect) return;
    // Collected in either case, so `defects` also lists those that failed the test.
    defects.emplace_back(message);
    if (!allowsDefects) ADD_FAILURE() << message;
  });
}

void HeadlessEngine::Step(int frames) {
  for (int frame = 0; frame < frames; ++frame) runtime.Tick(FrameSeconds);
}

// Rounds to the nearest frame: 0.5 seconds is 30 frames.
void HeadlessEngine::Wait(double seconds) { Step(static_cast<int>(std::lround(seconds / FrameSeconds))); }

bool HeadlessEngine::WaitUntil(const std::function<bool()>& condition, double seconds) {
  // The condition is checked before the deadline, so one that already holds costs no frame, and
  // one met by the last frame still counts.
  for (const double end = Time::RealNow() + seconds; !condition(); Step()) {
    if (Time::RealNow() >= end) return false;
  }
  return true;
}

void HeadlessEngine::Tap(const Node& node) {
  const std::optional<Vec2> point = FindTapPoint(node);
  ASSERT_TRUE(point) << node.Path() << " is hidden or covered";
  Tap(*point);
}

void HeadlessEngine::Tap(Vec2 point) {
  Press(point);
  Release();
}

void HeadlessEngine::Press(Vec2 point) {
  Input::I().MovePointer(point);
  Input::I().PressPointer();
  Step();
}

void HeadlessEngine::MoveTo(Vec2 point, int frames) {
  const Vec2 from = Input::PointerPosition();
  for (int frame = 1; frame <= frames; ++frame) {
    // Four frames stop at a quarter, half, three quarters and the end.
    Input::I().MovePointer(Lerp(from, point, static_cast<float>(frame) / static_cast<float>(frames)));
    Step();
  }
}

void HeadlessEngine::Release() {
  Input::I().ReleasePointer();
  Step();
}

void HeadlessEngine::PressBack() {
  Input::I().PressBack();
  Step();
}

}  // namespace Testing
