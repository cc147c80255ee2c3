#include "engine/audio/backend/OpenAlBackend.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <future>
#include <thread>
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

/// Read on a thread of its own, since a tune would hold up many frames.
struct SampleBuffer : AudioClip::Buffer {
  SampleBuffer(std::shared_ptr<OpenDevice> device, const AssetFile& file)
      : device(std::move(device)), reading(std::async(std::launch::async, [this, file] { Read(file); })) {}
  ~SampleBuffer() override {
    reading.wait();
    alDeleteBuffers(static_cast<ALsizei>(pieces.size()), pieces.data());
  }

  bool IsBeingRead() const { return reading.wait_for(std::chrono::seconds(0)) == std::future_status::timeout; }

  std::shared_ptr<OpenDevice> device;
  std::vector<ALuint> pieces;
  std::shared_future<void> reading;  ///< Holds the `ContentError` of a faulty file.

 private:
  void Read(const AssetFile& file) {
    const std::string bytes = file.Read();
    const Wave wave = Wave::Parse(bytes, file.path);
    // While OpenAL copies a piece, the game would have to wait with any other sound that it begins.
    constexpr std::size_t PieceSize = 1 << 18;
    for (std::size_t start = 0; start < wave.samples.size(); start += PieceSize) {
      const std::string_view piece = wave.samples.substr(start, PieceSize);
      alGenBuffers(1, &pieces.emplace_back());
      alBufferData(pieces.back(), wave.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, piece.data(),
                   static_cast<ALsizei>(piece.size()), wave.sampleRate);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
  }
};

/// One playback of a clip, which begins once that has been read.
struct Source {
  explicit Source(std::shared_ptr<SampleBuffer> buffer) : buffer(std::move(buffer)) {
    alGenSources(1, &name);
    // Plain stereo: left and right go straight to their speakers.
    if (alIsExtensionPresent("AL_SOFT_direct_channels")) alSourcei(name, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
  }
  Source(const Source&) = delete;
  ~Source() { alDeleteSources(1, &name); }

  std::shared_ptr<SampleBuffer> buffer;
  ALuint name = 0;
  float timeToFade = 0.05f;
};

class OpenAlChannel;

/// What the channels share.
struct Mixer {
  std::shared_ptr<OpenDevice> device;
  std::vector<OpenAlChannel*> channels;
  std::vector<std::unique_ptr<Source>> fading;  ///< Stopped, and still on their way to silence.
};

class OpenAlChannel : public AudioBackend::Channel {
 public:
  explicit OpenAlChannel(Mixer& mixer) : mixer(mixer) { mixer.channels.push_back(this); }
  ~OpenAlChannel() override {
    Stop();
    std::erase(mixer.channels, this);
  }

  void Start(const AudioClip& clip) override {
    Stop();
    if (!clip.BackendBuffer()) clip.BackendBuffer() = std::make_shared<SampleBuffer>(mixer.device, clip.File());
    source = std::make_unique<Source>(std::static_pointer_cast<SampleBuffer>(clip.BackendBuffer()));
    Configure(gain, pitch, loops);
  }

  void Stop() override {
    if (!source) return;
    // Cut off at once it would click, while a new gain is eased in.
    alSourcef(source->name, AL_GAIN, 0);
    mixer.fading.push_back(std::move(source));
  }

  void SetPaused(bool value) override {
    isPaused = value;
    Update();
  }

  /// Plays or pauses, as soon as the clip has been read.
  void Update() {
    if (!source || source->buffer->IsBeingRead()) return;
    const ALint state = State();
    if (isPaused && state == AL_PLAYING) alSourcePause(source->name);
    if (!isPaused && state == AL_PAUSED) alSourcePlay(source->name);
    if (!isPaused && state == AL_INITIAL) Begin();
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

  bool IsBusy() const override { return State() != AL_STOPPED; }

  float Position() const override {
    float seconds = 0;
    if (source) alGetSourcef(source->name, AL_SEC_OFFSET, &seconds);
    return seconds;
  }

 private:
  void Begin() {
    try {
      source->buffer->reading.get();
    } catch (const ContentError& error) {
      source.reset();
      return Log::Defect(error.what());
    }
    const std::vector<ALuint>& pieces = source->buffer->pieces;
    alSourceQueueBuffers(source->name, static_cast<ALsizei>(pieces.size()), pieces.data());
    alSourcePlay(source->name);
  }

  ALint State() const {
    ALint state = AL_STOPPED;
    if (source) alGetSourcei(source->name, AL_SOURCE_STATE, &state);
    return state;
  }

  Mixer& mixer;
  std::unique_ptr<Source> source;
  float gain = 1, pitch = 1;
  bool loops = false, isPaused = false;
};

class OpenAlBackend : public AudioBackend {
 public:
  explicit OpenAlBackend(std::shared_ptr<OpenDevice> device) : mixer{std::move(device)} {}

  std::unique_ptr<Channel> CreateChannel() override { return std::make_unique<OpenAlChannel>(mixer); }

  void Advance(float seconds) override {
    for (OpenAlChannel* channel : mixer.channels) channel->Update();
    // What is still being read stays, since letting go of it would wait for that.
    std::erase_if(mixer.fading, [seconds](const auto& source) {
      return (source->timeToFade -= seconds) < 0 && !source->buffer->IsBeingRead();
    });
  }

 private:
  Mixer mixer;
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
