#pragma once

#include "engine/audio/AudioBackend.h"

namespace Engine {

/// Makes no sound, but runs every clip for its length on the engine's time, so that whatever waits for a sound to end
/// behaves the same without a sound card.
class SilentBackend : public AudioBackend {
 public:
  std::unique_ptr<Channel> CreateChannel() override;
  void Advance(float seconds) override { clock += seconds; }

 private:
  double clock = 0;
};

}  // namespace Engine
