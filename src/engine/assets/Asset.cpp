#include "engine/assets/Asset.h"

#include <fstream>
#include <sstream>

#include "engine/base/ContentError.h"

namespace Engine {

std::string AssetFile::Read() const {
  std::ifstream stream(path, std::ios::binary);
  if (!stream) throw ContentError(path, 1, "cannot be read");
  std::ostringstream bytes;
  bytes << stream.rdbuf();
  return std::move(bytes).str();
}

}  // namespace Engine
