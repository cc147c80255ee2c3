#pragma once

#include <filesystem>

#include "engine/files/FileSystem.h"

namespace Engine {

/// The home folder on the real disk. Its files are private to the user, and no path can lead out of it.
class DiskFileSystem final : public FileSystem {
 public:
  explicit DiskFileSystem(std::filesystem::path home) : home(std::move(home)) {}

  const std::filesystem::path& Home() const { return home; }

  bool Exists(const std::string& path) override;
  std::optional<std::string> Read(const std::string& path) override;
  void Append(const std::string& path, std::string_view bytes) override;
  void Remove(const std::string& path) override;
  void Write(const std::string& path, std::string_view bytes) override;
  void Rename(const std::string& from, const std::string& to) override;
  void FlushFolder(const std::string& folder) override;

 private:
  std::filesystem::path Resolve(const std::string& path) const;

  std::filesystem::path home;
};

}  // namespace Engine
