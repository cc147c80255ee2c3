#include "app/Application.h"

#include <cstdlib>
#include <optional>

#include "app/Game.h"
#include "data/save/DataStore.h"
#include "engine/base/Log.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/SecureRandom.h"
#include "engine/files/DiskFileSystem.h"
#include "engine/files/HomeLock.h"
#include "engine/scene/World.h"
#include "server/LocalServer.h"

namespace Vessil {
namespace {

std::unique_ptr<Server::LocalServer> StartLocalServer(const Application::Options& options, const std::string& secret) {
  if (!options.serverUrl.empty()) return nullptr;
  Server::Options server = options.localServer;
  server.dataFolder = std::filesystem::path(options.home) / "server";
  server.launchSecret = secret;
  return std::make_unique<Server::LocalServer>(std::move(server));
}

std::string WithoutFinalSlash(const std::string& url) { return url.substr(0, url.find_last_not_of('/') + 1); }

}  // namespace

/// Built from the top down and destroyed from the bottom up, so each may use those above it.
struct Application::Members {
  Members(Device& device, const Options& options)
      : lock(options.home),
        files(options.home),
        launchSecret(options.serverUrl.empty() ? ToLowerHex(SecureRandom::Bytes(32)) : ""),
        localServer(StartLocalServer(options, launchSecret)),
        serverUrl(localServer ? localServer->Url() : WithoutFinalSlash(options.serverUrl)),
        runtime(device, files, options.engine) {
    options.onEngineStarted();
    game.emplace(files, serverUrl, launchSecret);
    World::I().LoadScene(options.firstScene);
  }

  HomeLock lock;
  DiskFileSystem files;
  std::string launchSecret;
  std::unique_ptr<Server::LocalServer> localServer;
  std::string serverUrl;
  Runtime runtime;
  std::optional<Game> game;
};

Application::Application(Device& device, const Options& options)
    : members(std::make_unique<Members>(device, options)) {}

Application::~Application() = default;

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

std::string Application::DefaultHome() {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/') return std::string(data) + "/quillo";
  if (const char* home = std::getenv("HOME"); home && *home) return std::string(home) + "/.local/share/quillo";
  throw std::runtime_error("HOME is not set: say where to keep saves with --home");
}

Runtime& Application::GetRuntime() { return members->runtime; }

const std::string& Application::ServerUrl() const { return members->serverUrl; }

}  // namespace Vessil
