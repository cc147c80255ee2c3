#pragma once

#include <atomic>
#include <fstream>
#include <functional>
#include <memory>
#include <string>

#include "app/Application.h"
#include "drive/Arguments.h"
#include "drive/TestNetwork.h"
#include "engine/device/VirtualDevice.h"

namespace Drive {

class Viewer;

/// A frame was asked of a game that had quit.
struct GameQuit : Failure {
  GameQuit() : Failure("the game has quit") {}
};

/// The real game on a virtual device and virtual time, across any number of launches.
class Playtest : public Engine::Object {
 public:
  static constexpr double FrameSeconds = 1.0 / 60;

  struct Options {
    Vessil::Application::Options application;
    std::string traceFile;  ///< Gets a line for every request.
    std::string locale = "en";
    float screenHeight = Engine::Device::DesktopScreen.y;
    bool hasLessons = false;  ///< Otherwise they are all recorded as done whenever the game scene loads.
    bool hasWindow = false;
  };

  /// Launches the game and runs its first frame.
  Playtest(Options options, std::ostream& out);
  ~Playtest() override;

  bool IsRunning() const { return application != nullptr; }
  bool HasLessons() const { return options.hasLessons; }
  Vessil::Application& App() { return *application; }
  Engine::VirtualDevice& Device() { return device; }
  std::ostream& Out() { return out; }
  /// Throws `Failure` if there is no window.
  Viewer& Window();

  /// Runs one frame. Throws `Failure` if it logged a defect, and `GameQuit` if the game had quit before it.
  void Step(double seconds = FrameSeconds);
  void Wait(double seconds);
  /// Runs until the condition holds, and answers whether it did in time.
  bool WaitUntil(const std::function<bool()>& condition, double seconds);

  void AddNetworkFault(NetworkFault fault) { networkFaults.push_back(std::move(fault)); }

  /// Pauses the game, and resumes it that much later.
  void Minimise(double seconds);
  /// A normal quit. Harmless when not running.
  void Quit();
  void Restart(double secondsLater);

  /// Throws `Failure` if the game has logged a defect since the last call.
  void FailOnDefect();

 private:
  void Launch();

  Options options;
  std::ostream& out;
  Engine::VirtualDevice device;
  std::unique_ptr<Viewer> viewer;
  std::string firstDefect;
  std::ofstream trace;
  std::vector<NetworkFault> networkFaults;
  std::atomic<std::int64_t> serverClock;  ///< Read by the local server's threads.
  std::unique_ptr<TestNetwork> network;   ///< Outlives the application, whose quitting may still send.
  std::unique_ptr<Vessil::Application> application;
};

}  // namespace Drive
