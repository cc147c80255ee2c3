/*
 * Builds the game in a fixed order: the lock on the home folder, its files, the engine, a server
 * of its own if no URL is given, then `Game` and the first scene. `Members` holds these and takes
 * them down in reverse. `Quit` shuts the world down and syncs the saves ahead of that, and an exit
 * handler does both when the process exits while the application lives.
 */
#include "app/Application.h"

#include <cstdlib>
#include <optional>

#include "app/EmbeddedServer.h"
#include "app/Game.h"
#include "data/save/DataStore.h"
#include "engine/base/Log.h"
#include "engine/files/DiskFileSystem.h"
#include "engine/files/HomeLock.h"
#include "engine/scene/World.h"

namespace Vessil {
namespace {

// Null means that a configured server is used. Otherwise the database goes below the home folder,
// so "/saves" gives "/saves/server".
std::unique_ptr<EmbeddedServer> StartServer(const Application::Options& options) {
  if (!options.serverUrl.empty()) return nullptr;
  Server::Options server = options.localServer;
  server.dataFolder = std::filesystem::path(options.home) / "server";
  server.isEmbedded = true;
  return std::make_unique<EmbeddedServer>(std::move(server), HttpClient::I());
}

// Removes all slashes at the end, so "host//" gives "host". For slashes alone the search finds
// nothing, and adding 1 wraps to 0, which gives an empty string.
std::string WithoutFinalSlash(const std::string& url) { return url.substr(0, url.find_last_not_of('/') + 1); }

}  // namespace

/// Built from the top down and destroyed from the bottom up, so each may use those above it.
struct Application::Members {
  Members(Device& device, const Options& options)
      : lock(options.home),
        files(options.home),
        runtime(device, files, options.engine),
        embeddedServer(StartServer(options)),
        serverUrl(embeddedServer ? EmbeddedServer::Url : WithoutFinalSlash(options.serverUrl)) {
    options.onEngineStarted();
    game.emplace(files, serverUrl, embeddedServer != nullptr);
    World::I().LoadScene(options.firstScene);
  }

  HomeLock lock;
  DiskFileSystem files;
  Runtime runtime;
  std::unique_ptr<EmbeddedServer> embeddedServer;
  std::string serverUrl;
  // Optional so that it can be built in the constructor's body, after `onEngineStarted` has run.
  std::optional<Game> game;
};

Application::Application(Device& device, const Options& options) : members(std::make_unique<Members>(device, options)) {
  // Xlib ends the process from within a frame once its display has gone. Libraries must not clean up then, under the
  // threads that still use them.
  const auto saveAndEnd = [](int status, void*) {
    // `members` is still null while its own construction runs, so an exit from within that has
    // nothing to save here.
    if (IsNull() || !I().members) return;
    I().Quit();
    I().members.reset();
    // Skips the remaining exit handlers and static destructors, but keeps the status.
    std::_Exit(status);
  };
  on_exit(saveAndEnd, nullptr);
}

Application::~Application() = default;

// The world closes before the sync, so what it stores while closing can still be written. Only a
// `FileError` becomes false.
bool Application::Quit() {
  World::I().Shutdown();
  try {
    DataStore::Sync();
    return true;
  } catch (const FileError& error) {
    Log::Error(error.what());
    return false;
  }
}

// A relative XDG_DATA_HOME is ignored: "/data" gives "/data/quillo", while "data" falls through to
// HOME.
std::string Application::DefaultHome() {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/') return std::string(data) + "/quillo";
  if (const char* home = std::getenv("HOME"); home && *home) return std::string(home) + "/.local/share/quillo";
  throw std::runtime_error("HOME is not set: say where to keep saves with --home");
}

Runtime& Application::GetRuntime() { return members->runtime; }

const std::string& Application::ServerUrl() const { return members->serverUrl; }

}  // namespace Vessil
