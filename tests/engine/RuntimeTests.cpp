/*
 * Checks how the runtime reports being hidden and resumed, with a component that records the
 * callbacks it gets, and that logging survives an output that refuses writes.
 */
#include <fcntl.h>
#include <gmock/gmock.h>
#include <unistd.h>

#include "engine/base/Log.h"
#include "support/HeadlessEngine.h"

namespace Engine {
namespace {

struct FocusRecorder : Component {
  void FocusChanged(bool hasFocus) override { calls.push_back(hasFocus ? "focus" : "blur"); }
  void PauseChanged(bool isPaused) override {
    calls.push_back(isPaused ? "pause" : "resume");
    // Taken on pause and on resume but not on focus changes, so the test compares exactly those
    // two moments.
    clockAtLastCall = Time::UnixNow();
  }

  std::vector<std::string> calls;
  double clockAtLastCall = 0;
};

TEST(RuntimeTest, HidingIsFocusLossThenPauseAndResumingSeesTheTimeThatPassed) {
  Testing::HeadlessEngine engine;
  const FocusRecorder& recorder = engine.Scene().CreateChild().AddComponent<FocusRecorder>();
  engine.device.isHidden = true;
  engine.Step(2);
  const double pausedAt = recorder.clockAtLastCall;
  engine.device.isHidden = false;
  engine.runtime.Tick(3600);

  EXPECT_THAT(recorder.calls, testing::ElementsAre("blur", "pause", "resume", "focus"));
  EXPECT_NEAR(recorder.clockAtLastCall - pausedAt, 3600, 1);
}

TEST(LogTest, AFullDiskStopsNobody) {
  const int disk = open("/dev/full", O_WRONLY), console = dup(STDERR_FILENO);
  // Writes to /dev/full fail with "no space left", so standard error now fails on output. The
  // saved descriptor must be put back before the test ends, or later messages would be lost.
  dup2(disk, STDERR_FILENO);
  EXPECT_NO_THROW(Log::Defect("nobody reads this"));
  dup2(console, STDERR_FILENO);
  close(disk);
  close(console);
}

}  // namespace
}  // namespace Engine
