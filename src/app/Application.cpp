#include "app/Application.h"

#include <cstdlib>

#include "app/Components.h"
#include "core/Director.h"
#include "engine/files/DiskFileSystem.h"
#include "engine/files/HomeLock.h"
#include "engine/scene/World.h"

namespace Vessil {

/// Built from the top down and destroyed from the bottom up, so each may use those above it.
struct Application::Members {
  Members(Device& device, const Options& options)
      : lock(options.home), files(options.home), runtime(device, files, options.engine) {}

  HomeLock lock;
  DiskFileSystem files;
  Runtime runtime;
  Director director;
};

Application::Application(Device& device, const Options& options) : members(std::make_unique<Members>(device, options)) {
  RegisterGameComponents();
}

Application::~Application() { World::I().Shutdown(); }

std::string Application::DefaultHome() {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/') return std::string(data) + "/quillo";
  if (const char* home = std::getenv("HOME"); home && *home) return std::string(home) + "/.local/share/quillo";
  throw std::runtime_error("HOME is not set: say where to keep saves with --home");
}

Runtime& Application::GetRuntime() { return members->runtime; }

}  // namespace Vessil
