#pragma once

#include <map>

#include "engine/files/FileSystem.h"

namespace Engine {

/// A home folder that lasts as long as this object, for tests and benchmarks.
class MemoryFileSystem : public FileSystem {
 public:
  /// Contents by path.
  using FileMap = std::map<std::string, std::string>;

  FileMap& Files() { return files; }

  bool Exists(const std::string& path) override { return files.contains(path); }
  std::optional<std::string> Read(const std::string& path) override;
  void Append(const std::string& path, std::string_view bytes) override { files[path] += bytes; }
  void Remove(const std::string& path) override { files.erase(path); }
  void Write(const std::string& path, std::string_view bytes) override { files[path] = bytes; }
  void Rename(const std::string& from, const std::string& to) override;
  void FlushFolder(const std::string& folder) override {}

 private:
  FileMap files;
};

}  // namespace Engine
