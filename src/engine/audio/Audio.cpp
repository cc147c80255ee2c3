/*
 * Holds the switches that affect all voices and passes each change on to them.
 */
#include "engine/audio/Audio.h"

#include "engine/audio/Voice.h"
#include "engine/audio/backend/SilentBackend.h"

namespace Engine {

Audio::Audio(std::unique_ptr<AudioBackend> backend)
    : backend(backend ? std::move(backend) : std::make_unique<SilentBackend>()) {}

void Audio::SetSuspended(bool value) {
  // Set before the loop, since Apply reads it back from here.
  isSuspended = value;
  for (Voice* voice : voices) voice->Apply();
}

void Audio::SetSilent(bool value) {
  isSilent = value;
  for (Voice* voice : voices) voice->Apply();
}

}  // namespace Engine
