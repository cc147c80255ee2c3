#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <string>

namespace Testing {

/// An empty folder on the real disk that is removed with all it holds.
class TemporaryFolder {
 public:
  TemporaryFolder() : path(std::filesystem::temp_directory_path() / "quillo-XXXXXX") {
    if (!mkdtemp(path.data())) throw std::runtime_error("cannot create " + path);
  }
  TemporaryFolder(const TemporaryFolder&) = delete;
  ~TemporaryFolder() { std::filesystem::remove_all(path); }

  const std::string& Path() const { return path; }
  std::string operator/(const std::string& name) const { return path + "/" + name; }
  void Write(const std::string& name, std::string_view bytes) const { std::ofstream(*this / name) << bytes; }

 private:
  std::string path;
};

}  // namespace Testing
