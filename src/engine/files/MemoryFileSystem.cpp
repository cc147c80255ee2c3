/*
 * Looks up and renames files that exist only as entries of a map from path to contents.
 */
#include "engine/files/MemoryFileSystem.h"

namespace Engine {

std::optional<std::string> MemoryFileSystem::Read(const std::string& path) {
  const auto file = files.find(path);
  if (file == files.end()) return std::nullopt;
  return file->second;
}

void MemoryFileSystem::Rename(const std::string& from, const std::string& to) {
  // Taking the entry out first means that renaming a file to itself keeps its contents.
  auto file = files.extract(from);
  if (!file) throw FileError("Cannot rename " + from + ": no such file");
  files[to] = std::move(file.mapped());
}

}  // namespace Engine
