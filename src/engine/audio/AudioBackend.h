#pragma once

#include <memory>

#include "engine/Forward.h"

namespace Engine {

/// What makes the sound, or keeps its time without making any.
class AudioBackend {
 public:
  /// Plays one clip at a time.
  class Channel {
   public:
    virtual ~Channel() = default;

    virtual void Start(const AudioClip& clip) = 0;
    virtual void Stop() = 0;
    virtual void SetPaused(bool isPaused) = 0;
    virtual void Configure(float gain, float pitch, bool loops) = 0;
    /// Started and neither stopped nor run out; pausing does not change it.
    virtual bool IsBusy() const = 0;
    /// Seconds into the clip.
    virtual float Position() const = 0;
  };

  virtual ~AudioBackend() = default;

  /// The channel must not outlive the backend.
  virtual std::unique_ptr<Channel> CreateChannel() = 0;
  /// Called every frame with the unscaled frame time.
  virtual void Advance(float /*seconds*/) {}
};

}  // namespace Engine
