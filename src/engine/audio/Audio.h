#pragma once

#include <memory>
#include <vector>

#include "engine/Forward.h"
#include "engine/audio/AudioBackend.h"
#include "engine/base/Service.h"

namespace Engine {

/// The mixer that every `Voice` plays through. It must outlive them.
class Audio : public Service<Audio> {
 public:
  /// With no backend the game runs silent, and voices still take their time.
  explicit Audio(std::unique_ptr<AudioBackend> backend = nullptr);

  /// Called every frame with the unscaled frame time.
  void Advance(float seconds) { backend->Advance(seconds); }

  /// Holds every voice where it is while the game is in the background. To their owners they are still playing.
  void SetSuspended(bool value);

 private:
  friend Voice;

  std::unique_ptr<AudioBackend> backend;
  std::vector<Voice*> voices;
  bool isSuspended = false;
};

}  // namespace Engine
