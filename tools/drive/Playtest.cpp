/*
 * Owns the running game and moves it on frame by frame for the scripts. Launch hooks up the clock,
 * the network, the log and the scene events, and waiting of every kind comes down to Step, which
 * throws once the game has asked to quit or logged a defect. A restart is a quit and a launch on
 * the same device object, with a later clock and a new seed.
 */
#include "drive/Playtest.h"

#include "app/WarmUp.h"
#include "drive/Arguments.h"
#include "drive/Lessons.h"
#include "drive/Viewer.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "ui/screen/SceneName.h"

namespace Drive {

using namespace Engine;

Playtest::Playtest(Options options, std::ostream& out) : options(std::move(options)), out(out) {
  device.locale = this->options.locale;
  device.screenSize.y = this->options.screenHeight;
  this->options.application.localServer.clock = [this] { return serverClock.load(); };
  if (const std::string& file = this->options.traceFile; !file.empty()) {
    trace.open(file);
    if (!trace) throw Failure("cannot write " + file);
  }
  if (this->options.hasWindow) viewer = std::make_unique<Viewer>(device);
  Launch();
}

Playtest::~Playtest() = default;

Viewer& Playtest::Window() {
  if (!viewer) throw Failure("that needs --window");
  return *viewer;
}

void Playtest::Launch() {
  serverClock = SaturatingCast<std::int64_t>(options.application.engine.unixNow);
  options.application.localServer.seed = static_cast<std::uint32_t>(options.application.engine.seed);
  options.application.onEngineStarted = [this] {
    network = std::make_unique<TestNetwork>(HttpClient::I(), networkFaults, trace.is_open() ? &trace : nullptr);
    Assets::I().AddRoot(Assets::FolderBesideProgram("fixtures"));
    Log::I().OnLine.Subscribe(this, [this](Log::Level level, std::string_view message) {
      // Only the first defect is kept until it is reported; later ones are dropped meanwhile.
      if (level == Log::Level::Defect && firstDefect.empty()) firstDefect = message;
    });
    World::I().OnSceneLoaded.Subscribe(this, [this](const std::string& scene) {
      if (!options.hasLessons && scene == EnumName(Vessil::SceneName::GameScene)) SkipLessons();
    });
  };
  application = std::make_unique<Vessil::Application>(device, options.application);
  if (viewer) Vessil::WarmUp();
  Step();
}

void Playtest::Step(double seconds) {
  if (World::I().IsQuitRequested()) throw GameQuit();
  // Set before the frame runs, so that a request made within it is answered with the time at the
  // frame's end.
  serverClock = SaturatingCast<std::int64_t>(Time::UnixNow() + seconds);
  Runtime& runtime = application->GetRuntime();
  viewer ? viewer->RunFrame(runtime, seconds) : runtime.Tick(seconds);
  FailOnDefect();
}

void Playtest::Wait(double seconds) {
  // Rounded to whole frames, so a wait of less than half a frame runs none.
  for (auto frames = std::llround(seconds / FrameSeconds); frames > 0; --frames) Step();
}

bool Playtest::WaitUntil(const std::function<bool()>& condition, double seconds) {
  // The condition is asked before the time limit, so one that comes true in the last frame still
  // counts, and one that already holds runs no frame.
  for (const double end = Time::RealNow() + seconds; !condition(); Step()) {
    if (Time::RealNow() >= end) return false;
  }
  return true;
}

void Playtest::Minimise(double seconds) {
  device.isHidden = true;
  // One frame lets the game notice that it is hidden. The whole absence then passes in a single
  // long frame once it shows again.
  Step();
  device.isHidden = false;
  Step(seconds);
}

void Playtest::Quit() {
  application.reset();
  network.reset();
  // Checked last, so that a defect logged during the shutdown is reported too.
  FailOnDefect();
}

void Playtest::Restart(double secondsLater) {
  options.application.engine.unixNow = Time::UnixNow() + secondsLater;
  // A new launch must not replay the random draws of the last.
  ++options.application.engine.seed;
  Quit();
  Launch();
}

void Playtest::FailOnDefect() {
  // The exchange empties the record, so a defect fails one line and not every line after it.
  if (!firstDefect.empty()) throw Failure("the game logged a defect: " + std::exchange(firstDefect, {}));
}

}  // namespace Drive
