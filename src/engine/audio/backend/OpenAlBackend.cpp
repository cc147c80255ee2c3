#include "engine/audio/backend/OpenAlBackend.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/audio/Wave.h"
#include "engine/base/ContentError.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

/// Shared with the buffers, since clips may outlive the backend.
struct OpenDevice {
  OpenDevice() = default;
  OpenDevice(const OpenDevice&) = delete;
  ~OpenDevice() {
    alcMakeContextCurrent(nullptr);
    if (context) alcDestroyContext(context);
    if (handle) alcCloseDevice(handle);
  }

  ALCdevice* handle = alcOpenDevice(nullptr);
  ALCcontext* context = handle ? alcCreateContext(handle, nullptr) : nullptr;
};

struct SampleBuffer : AudioClip::Buffer {
  SampleBuffer(std::shared_ptr<OpenDevice> device, const Wave& wave) : device(std::move(device)) {
    alGenBuffers(1, &name);
    alBufferData(name, wave.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, wave.samples.data(),
                 static_cast<ALsizei>(wave.samples.size()), wave.sampleRate);
  }
  ~SampleBuffer() override { alDeleteBuffers(1, &name); }

  std::shared_ptr<OpenDevice> device;
  ALuint name = 0;
};

/// One playback of a clip.
struct Source {
  explicit Source(std::shared_ptr<SampleBuffer> buffer) : buffer(std::move(buffer)) {
    alGenSources(1, &name);
    // Plain stereo: left and right go straight to their speakers.
    if (alIsExtensionPresent("AL_SOFT_direct_channels")) alSourcei(name, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    alSourcei(name, AL_BUFFER, static_cast<ALint>(this->buffer->name));
  }
  Source(const Source&) = delete;
  ~Source() { alDeleteSources(1, &name); }

  std::shared_ptr<SampleBuffer> buffer;
  ALuint name = 0;
  float timeToFade = 0.05f;
};
using SourceList = std::vector<std::unique_ptr<Source>>;

class OpenAlChannel : public AudioBackend::Channel {
 public:
  OpenAlChannel(std::shared_ptr<OpenDevice> device, SourceList& fading) : device(std::move(device)), fading(fading) {}
  ~OpenAlChannel() override { Stop(); }

  void Start(const AudioClip& clip) override {
    Stop();
    try {
      if (!clip.BackendBuffer()) {
        clip.BackendBuffer() =
            std::make_shared<SampleBuffer>(device, Wave::Parse(clip.File().Read(), clip.File().path));
      }
    } catch (const ContentError& error) {
      return Log::Defect(error.what());
    }
    source = std::make_unique<Source>(std::static_pointer_cast<SampleBuffer>(clip.BackendBuffer()));
    Configure(gain, pitch, loops);
    alSourcePlay(source->name);
  }

  void Stop() override {
    if (!source) return;
    // Cut off at once it would click, while a new gain is eased in.
    alSourcef(source->name, AL_GAIN, 0);
    fading.push_back(std::move(source));
  }

  void SetPaused(bool isPaused) override {
    if (isPaused && State() == AL_PLAYING) alSourcePause(source->name);
    if (!isPaused && State() == AL_PAUSED) alSourcePlay(source->name);
  }

  void Configure(float newGain, float newPitch, bool newLoops) override {
    gain = newGain;
    pitch = newPitch;
    loops = newLoops;
    if (!source) return;
    alSourcef(source->name, AL_GAIN, gain);
    alSourcef(source->name, AL_PITCH, pitch);
    alSourcei(source->name, AL_LOOPING, loops);
  }

  bool IsBusy() const override {
    const ALint state = State();
    return state == AL_PLAYING || state == AL_PAUSED;
  }

  float Position() const override {
    float seconds = 0;
    if (source) alGetSourcef(source->name, AL_SEC_OFFSET, &seconds);
    return seconds;
  }

 private:
  ALint State() const {
    ALint state = AL_STOPPED;
    if (source) alGetSourcei(source->name, AL_SOURCE_STATE, &state);
    return state;
  }

  std::shared_ptr<OpenDevice> device;
  SourceList& fading;
  std::unique_ptr<Source> source;
  float gain = 1, pitch = 1;
  bool loops = false;
};

class OpenAlBackend : public AudioBackend {
 public:
  explicit OpenAlBackend(std::shared_ptr<OpenDevice> device) : device(std::move(device)) {}

  std::unique_ptr<Channel> CreateChannel() override { return std::make_unique<OpenAlChannel>(device, fading); }

  void Advance(float seconds) override {
    std::erase_if(fading, [seconds](const auto& source) { return (source->timeToFade -= seconds) < 0; });
  }

 private:
  std::shared_ptr<OpenDevice> device;
  SourceList fading;  ///< Stopped, and still on their way to silence.
};

}  // namespace

std::unique_ptr<AudioBackend> OpenSoundDevice() {
  auto device = std::make_shared<OpenDevice>();
  if (!device->context || !alcMakeContextCurrent(device->context)) {
    Log::Info("No sound device: playing without sound.");
    return nullptr;
  }
  return std::make_unique<OpenAlBackend>(std::move(device));
}

}  // namespace Engine
