#pragma once

#include "engine/audio/AudioBackend.h"

namespace Engine {

/// Plays through the default sound device. Null when there is none.
std::unique_ptr<AudioBackend> OpenSoundDevice();

}  // namespace Engine
