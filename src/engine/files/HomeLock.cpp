/*
 * Claims a home folder by holding an exclusive `flock` on a file inside it for as long as the
 * descriptor stays open.
 */
#include "engine/files/HomeLock.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <sys/stat.h>

#include <cerrno>
#include <cstring>

#include "engine/files/FileSystem.h"

namespace Engine {
namespace {

int OpenLockFile(const std::filesystem::path& home) {
  std::error_code error;
  std::filesystem::create_directories(home, error);
  if (error) throw FileError(fmt::format("Cannot create {}: {}", home.string(), error.message()));
  // Close-on-exec keeps a launched program from inheriting the descriptor, and the lock with it.
  return open((home / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, S_IRUSR | S_IWUSR);
}

}  // namespace

HomeLock::HomeLock(const std::filesystem::path& home) : file(OpenLockFile(home)) {
  // `LOCK_NB` makes a taken lock fail at once with `EWOULDBLOCK` instead of waiting for its
  // holder.
  if (file.IsOpen() && flock(file.Get(), LOCK_EX | LOCK_NB) == 0) return;
  const int reason = errno;
  if (reason == EWOULDBLOCK) throw FileError(fmt::format("Another running copy is using {}", home.string()));
  throw FileError(fmt::format("Cannot lock {}: {}", home.string(), std::strerror(reason)));
}

}  // namespace Engine
