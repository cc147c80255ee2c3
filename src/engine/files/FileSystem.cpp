/*
 * Saves a file by flushing a complete draft beside it before the rename, so the target's name
 * never leads to partial contents.
 */
#include "engine/files/FileSystem.h"

#include <filesystem>

namespace Engine {

void FileSystem::Replace(const std::string& path, std::string_view bytes) {
  const std::string draft = path + ".new";
  Write(draft, bytes);
  Rename(draft, path);
  FlushFolder(std::filesystem::path(path).parent_path());
}

}  // namespace Engine
