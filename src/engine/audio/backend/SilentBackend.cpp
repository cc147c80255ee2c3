#include "engine/audio/backend/SilentBackend.h"

#include <cmath>

#include "engine/audio/AudioClip.h"

namespace Engine {
namespace {

/// Works its position out from the clock when asked, so a playing channel costs a frame nothing.
class SilentChannel : public AudioBackend::Channel {
 public:
  explicit SilentChannel(const double& clock) : clock(clock) {}

  void Start(const AudioClip& clip) override {
    length = clip.Length();
    markedPosition = 0;
    markedAt = clock;
  }
  void Stop() override { length = 0; }
  void SetPaused(bool value) override {
    Mark();
    isPaused = value;
  }
  void Configure(float, float newPitch, bool newLoops) override {
    Mark();
    pitch = newPitch;
    loops = newLoops;
  }
  bool IsBusy() const override { return length > 0 && (loops || Travelled() < length); }
  float Position() const override { return IsBusy() ? static_cast<float>(std::fmod(Travelled(), length)) : 0; }

 private:
  double Travelled() const { return markedPosition + (isPaused ? 0 : (clock - markedAt) * pitch); }

  /// Settles the way travelled so far, ahead of a change of pace.
  void Mark() {
    if (!IsBusy()) return Stop();
    markedPosition = std::fmod(Travelled(), length);
    markedAt = clock;
  }

  const double& clock;
  double length = 0, markedPosition = 0, markedAt = 0;
  float pitch = 1;
  bool loops = false, isPaused = false;
};

}  // namespace

std::unique_ptr<AudioBackend::Channel> SilentBackend::CreateChannel() { return std::make_unique<SilentChannel>(clock); }

}  // namespace Engine
