#include "engine/audio/backend/OpenAlBackend.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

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

class OpenAlChannel : public AudioBackend::Channel {
 public:
  explicit OpenAlChannel(std::shared_ptr<OpenDevice> device) : device(std::move(device)) {
    alGenSources(1, &source);
    // Plain stereo: left and right go straight to their speakers.
    if (alIsExtensionPresent("AL_SOFT_direct_channels")) alSourcei(source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
  }
  ~OpenAlChannel() override { alDeleteSources(1, &source); }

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
    buffer = std::static_pointer_cast<SampleBuffer>(clip.BackendBuffer());
    alSourcei(source, AL_BUFFER, static_cast<ALint>(buffer->name));
    alSourcePlay(source);
  }

  void Stop() override {
    alSourceStop(source);
    alSourcei(source, AL_BUFFER, AL_NONE);
    buffer.reset();
  }

  void SetPaused(bool isPaused) override {
    if (isPaused && State() == AL_PLAYING) alSourcePause(source);
    if (!isPaused && State() == AL_PAUSED) alSourcePlay(source);
  }

  void Configure(float gain, float pitch, bool loops) override {
    alSourcef(source, AL_GAIN, gain);
    alSourcef(source, AL_PITCH, pitch);
    alSourcei(source, AL_LOOPING, loops);
  }

  bool IsBusy() const override {
    const ALint state = State();
    return state == AL_PLAYING || state == AL_PAUSED;
  }

  float Position() const override {
    float seconds = 0;
    alGetSourcef(source, AL_SEC_OFFSET, &seconds);
    return seconds;
  }

 private:
  ALint State() const {
    ALint state = AL_STOPPED;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state;
  }

  std::shared_ptr<OpenDevice> device;
  std::shared_ptr<SampleBuffer> buffer;
  ALuint source = 0;
};

class OpenAlBackend : public AudioBackend {
 public:
  explicit OpenAlBackend(std::shared_ptr<OpenDevice> device) : device(std::move(device)) {}

  std::unique_ptr<Channel> CreateChannel() override { return std::make_unique<OpenAlChannel>(device); }

 private:
  std::shared_ptr<OpenDevice> device;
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
