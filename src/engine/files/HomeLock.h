#pragma once

#include <filesystem>

#include "engine/files/FileDescriptor.h"

namespace Engine {

/// Keeps every other process out of a home folder for as long as it lives. The system drops the lock with the
/// process, so a crash leaves nothing to clean up.
class HomeLock {
 public:
  /// Creates the folder if need be. Throws `FileError`, worded for the player, when it is in use or cannot be made.
  explicit HomeLock(const std::filesystem::path& home);

 private:
  FileDescriptor file;
};

}  // namespace Engine
