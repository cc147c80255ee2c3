/*
 * Keeps a voice's own settings and joins them in Apply with the mixer's switches, so neither
 * overwrites the other.
 */
#include "engine/audio/Voice.h"

#include "engine/base/Math.h"

namespace Engine {

Voice::Voice() : audio(Audio::I()), channel(audio.backend->CreateChannel()) { audio.voices.push_back(this); }

// Leaves the list before the channel is destroyed, so the mixer cannot reach a dying voice.
Voice::~Voice() { std::erase(audio.voices, this); }

void Voice::SetClip(const AudioClip* value) {
  Stop();
  clip = value;
}

void Voice::Play() {
  if (!clip) return;
  channel->Start(*clip);
  // Clears an earlier pause and gives the channel its settings.
  UnPause();
}

void Voice::Stop() { channel->Stop(); }

void Voice::Pause() {
  isPaused = true;
  Apply();
}

void Voice::UnPause() {
  isPaused = false;
  Apply();
}

void Voice::SetVolume(float value) {
  volume = Clamp01(value);
  Apply();
}

void Voice::SetPitch(float value) {
  pitch = std::max(value, 0.f);
  Apply();
}

void Voice::SetLoop(bool value) {
  isLoop = value;
  Apply();
}

void Voice::Apply() {
  channel->Configure(audio.isSilent ? 0 : volume, pitch, isLoop);
  channel->SetPaused(isPaused || audio.isSuspended);
}

}  // namespace Engine
