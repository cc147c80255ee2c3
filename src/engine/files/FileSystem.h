#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/base/Service.h"

namespace Engine {

/// A file operation failed; the message names the file and the reason.
class FileError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// The files of the player's home folder. Paths are relative to it and use '/'; folders appear as they are needed.
/// Contents are bytes in a `std::string`. Every operation throws `FileError` when it fails.
class FileSystem : public Service<FileSystem> {
 public:
  virtual ~FileSystem() = default;

  virtual bool Exists(const std::string& path) = 0;
  /// The whole file, or nothing when there is no such file.
  virtual std::optional<std::string> Read(const std::string& path) = 0;
  /// Stores a file so that a crash or power cut at any moment leaves the old contents or the new. Use this to save.
  void Replace(const std::string& path, std::string_view bytes);
  /// Adds to the end of a log. Not flushed.
  virtual void Append(const std::string& path, std::string_view bytes) = 0;
  /// Does nothing when there is no such file.
  virtual void Remove(const std::string& path) = 0;

  // The steps that `Replace` and `AtomicFolder` are made of.

  /// Writes in place and flushes the contents. An interruption leaves a partial file.
  virtual void Write(const std::string& path, std::string_view bytes) = 0;
  /// Atomically puts `from` in the place of `to`.
  virtual void Rename(const std::string& from, const std::string& to) = 0;
  /// Makes the creations, renames and removals in a folder ("" is the home folder) survive a power cut.
  virtual void FlushFolder(const std::string& folder) = 0;
};

}  // namespace Engine
