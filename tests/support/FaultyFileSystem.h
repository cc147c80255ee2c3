#pragma once

#include <functional>

#include "engine/files/MemoryFileSystem.h"

namespace Engine {

/// A disk in memory that fails at the operation a test chooses.
class FaultyFileSystem : public MemoryFileSystem {
 public:
  enum class Fault {
    Error,       ///< One operation fails, having done nothing.
    ShortWrite,  ///< One operation fails; a write leaves half its bytes.
    FullDisk,    ///< Every write from then on is short.
    Kill,        ///< The process dies: nothing more happens.
    PowerCut,    ///< The same, and of the changes since the last folder flush only the latest reaches the disk.
  };

  /// Lets `operationCount` operations through first.
  void FailAfter(int operationCount, Fault kind);
  /// Whether the chosen operation was reached.
  bool HasFailed() const { return hasFailed; }
  void Recover();

  bool Exists(const std::string& path) override;
  std::optional<std::string> Read(const std::string& path) override;
  void Remove(const std::string& path) override;
  void Write(const std::string& path, std::string_view bytes) override;
  void Rename(const std::string& from, const std::string& to) override;
  void FlushFolder(const std::string& folder) override;

 private:
  void Attempt(bool isWrite = false);
  void Apply(std::function<void(FileMap&)> change);

  Fault fault = Fault::Error;
  int remaining = -1;
  bool hasFailed = false;
  FileMap flushed;
  std::function<void(FileMap&)> latestChange;
};

}  // namespace Engine
