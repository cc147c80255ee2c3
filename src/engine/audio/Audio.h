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
  /// Lets nothing be heard. Voices keep the volumes that they are given meanwhile.
  void SetSilent(bool value);
  bool IsSilent() const { return isSilent; }

 private:
  friend Voice;

  std::unique_ptr<AudioBackend> backend;
  std::vector<Voice*> voices;
  bool isSuspended = false, isSilent = false;
};

}  // namespace Engine
