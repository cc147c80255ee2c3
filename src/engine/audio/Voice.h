#pragma once

#include "engine/audio/Audio.h"

namespace Engine {

/// One source of sound, playing one clip at a time.
class Voice {
 public:
  Voice();
  Voice(const Voice&) = delete;
  ~Voice();

  const AudioClip* Clip() const { return clip; }
  /// Stops what is playing.
  void SetClip(const AudioClip* value);

  /// Starts the clip from its beginning.
  void Play();
  void Stop();
  void Pause();
  void UnPause();
  /// False while paused.
  bool IsPlaying() const { return !isPaused && channel->IsBusy(); }
  /// Seconds into the clip.
  float Position() const { return channel->Position(); }

  float Volume() const { return volume; }
  /// Kept between 0 and 1.
  void SetVolume(float value);
  float Pitch() const { return pitch; }
  /// The speed of playback: 2 is twice as fast and an octave up.
  void SetPitch(float value);
  bool IsLoop() const { return isLoop; }
  void SetLoop(bool value);

 private:
  friend Audio;

  void Apply();

  Audio& audio;
  std::unique_ptr<AudioBackend::Channel> channel;
  const AudioClip* clip = nullptr;
  float volume = 1, pitch = 1;
  bool isLoop = false, isPaused = false;
};

}  // namespace Engine
