#pragma once

#include <fstream>
#include <iterator>
#include <string>

#include "engine/archive/Zip.h"
#include "engine/assets/Assets.h"
#include "engine/files/MemoryFileSystem.h"

namespace Testing {

/// Puts a player's save on the disk: a fifth life at version 1.0.5, with every value of that version. It stays as it is
/// for good, since players have such files.
inline void LoadPlayedSave(Engine::MemoryFileSystem& files) {
  std::ifstream archive(Engine::Assets::FolderBesideProgram("fixtures") + "/PlayedSave.zip", std::ios::binary);
  for (const Engine::Zip::Entry& entry :
       Engine::Zip::Read(std::string(std::istreambuf_iterator(archive), {}), 1 << 20)) {
    files.Files()["saves/" + entry.Name] = entry.Contents;
  }
}

}  // namespace Testing
