/*
 * Reads a whole file into a string of the size that the file system reports.
 */
#include "engine/assets/Asset.h"

#include <filesystem>
#include <fstream>

#include "engine/base/ContentError.h"

namespace Engine {

std::string AssetFile::Read() const {
  std::error_code error;
  const std::size_t size = std::filesystem::file_size(path, error);
  std::string bytes(error ? 0 : size, '\0');
  // A file that has shrunk since it was measured fails here too.
  if (error || !std::ifstream(path, std::ios::binary).read(bytes.data(), std::ssize(bytes))) {
    throw ContentError(path, 1, "cannot be read");
  }
  return bytes;
}

}  // namespace Engine
