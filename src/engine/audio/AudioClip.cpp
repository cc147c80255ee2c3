/*
 * Makes a clip from a file's header, without loading its samples.
 */
#include "engine/audio/AudioClip.h"

#include "engine/audio/Wave.h"

namespace Engine {

std::unique_ptr<AudioClip> AudioClip::Load(const AssetFile& file) {
  return std::make_unique<AudioClip>(file, Wave::LengthOf(file.path));
}

}  // namespace Engine
