#pragma once

#include <memory>
#include <string>

#include "engine/Runtime.h"
#include "engine/base/Action.h"
#include "engine/base/Service.h"
#include "server/Options.h"
#include "startup/FirstSceneManager.h"

namespace Vessil {

/// The whole game, from launch to quit, on whatever device it is given. Its owner runs the frames. Nothing outlives
/// it, so a process can launch another once it has gone. A process that exits while it lives saves first.
class Application : public Engine::Service<Application> {
 public:
  struct Options {
    std::string home;       ///< The folder that holds everything the game stores.
    std::string serverUrl;  ///< Empty for the local server.
    std::string firstScene = FirstSceneManager::Scene;
    Engine::Runtime::Settings engine;
    Server::Options localServer;  ///< All but its data folder, which is within the home folder.
    /// Runs before the game reads its first asset or sends its first request.
    Engine::Action<> onEngineStarted;
  };

  /// Throws `std::runtime_error`, worded for the player, if the home folder is unusable or another Quillo has it.
  Application(Engine::Device& device, const Options& options);
  /// A normal quit.
  ~Application();

  /// Ends the game ahead of the destructor, to learn whether everything was saved. No frame may follow.
  bool Quit();

  /// The XDG data folder's `quillo`.
  static std::string DefaultHome();

  Engine::Runtime& GetRuntime();
  /// The configured server or the local one, with no slash at its end.
  const std::string& ServerUrl() const;

 private:
  struct Members;

  std::unique_ptr<Members> members;
};

}  // namespace Vessil
