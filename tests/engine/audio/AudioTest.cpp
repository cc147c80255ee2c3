/*
 * Exercises audio in three stages: reading wave files, running voices without a device, and
 * playing through a real OpenAL device. The silent case shows the timing rules exactly, since time
 * passes only through Advance. The device case has to wait in real time and so checks just that
 * voices start and end. Both wave data and playback use one tiny file held in a string.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <thread>

#include "engine/audio/AudioClip.h"
#include "engine/audio/Voice.h"
#include "engine/audio/Wave.h"
#include "engine/audio/backend/OpenAlBackend.h"
#include "engine/base/ContentError.h"
#include "support/TemporaryFolder.h"

namespace Engine {
namespace {

using namespace std::string_literals;

/// Two stereo frames at 8 Hz, after a chunk of odd size that a reader has to skip.
const std::string TinyWave = "RIFF\0\0\0\0WAVE"s + "LIST\1\0\0\0x\0"s +
                             "fmt \x10\0\0\0\1\0\2\0\x08\0\0\0\x20\0\0\0\4\0\x10\0"s + "data\x08\0\0\0LLRRLLRR"s;

TEST(Wave, ReadsTheFormatAndNamesTheFileOfAnyFault) {
  // Two frames at 8 per second last a quarter of a second.
  EXPECT_EQ(Wave::Parse(TinyWave, "tiny.wav").Length(), 0.25f);

  std::vector<std::string> broken;
  // Cutting the file at any length short of the whole must be reported as a fault, even in the
  // middle of a header.
  for (std::size_t size = 0; size < TinyWave.size(); ++size) broken.push_back(TinyWave.substr(0, size));
  const std::size_t format = TinyWave.find("fmt ") + 8;
  // The offsets count from after the chunk's name and size and hit the format, channels, sample
  // rate and bits per sample. Each value fits in its first byte, so clearing that byte makes the
  // whole field zero.
  for (const int field : {0, 2, 4, 14}) broken.emplace_back(TinyWave)[format + field] = 0;
  for (const std::string& bytes : broken) {
    EXPECT_THAT([&] { Wave::Parse(bytes, "tiny.wav"); },
                testing::ThrowsMessage<ContentError>(testing::StartsWith("tiny.wav: ")));
  }
}

TEST(SilentAudio, VoicesRunTheirLengthAtTheirPitch) {
  Audio audio;
  const AudioClip clip({}, 2);
  Voice voice;
  voice.SetClip(&clip);
  voice.Play();
  audio.Advance(0.5f);

  voice.Pause();
  audio.Advance(9);
  EXPECT_FALSE(voice.IsPlaying());
  voice.UnPause();
  audio.SetSuspended(true);
  // Suspending stops the time but, unlike a pause, leaves the voice counted as playing.
  audio.Advance(9);
  EXPECT_TRUE(voice.IsPlaying());
  audio.SetSuspended(false);

  voice.SetPitch(2);
  audio.Advance(0.5f);
  // Half a second at normal pitch and another half at double pitch add up to 1.5; the 18 seconds
  // spent paused or suspended do not count.
  EXPECT_EQ(voice.Position(), 1.5f);
  audio.Advance(0.25f);
  EXPECT_FALSE(voice.IsPlaying());

  voice.SetLoop(true);
  EXPECT_FALSE(voice.IsPlaying()) << "what has ended stays ended";
  voice.Play();
  audio.Advance(2.5f);
  // At double pitch 2.5 seconds cover 5 seconds of sound: two full passes of 2 and 1 second of the
  // third.
  EXPECT_EQ(voice.Position(), 1);
}

TEST(SoundDevice, PlaysAClipToItsEndEvenIfItIsReleasedBeforeItIsRead) {
  const Testing::TemporaryFolder folder;
  const AssetFile file{"tiny.wav", folder.Path() + "/tiny.wav"};
  // The temporary stream closes at the end of this statement, so the file is complete before it is
  // loaded.
  std::ofstream(file.path, std::ios::binary) << TinyWave;
  const auto clip = AudioClip::Load(file);

  // Selects OpenAL Soft's null output, so no sound hardware is needed. It has to be set before the
  // device is opened.
  setenv("ALSOFT_DRIVERS", "null", 1);
  auto device = OpenSoundDevice();
  ASSERT_TRUE(device);
  Audio audio(std::move(device));
  const auto endOf = [&](const Voice& voice) {
    // Gives up after 1000 rounds of 10 milliseconds, so a voice that does not end fails the test
    // and does not hang it.
    for (int i = 0; i < 1000 && voice.IsPlaying(); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
      audio.Advance(0.01f);
    }
    return !voice.IsPlaying();
  };
  Voice voice;
  voice.SetClip(clip.get());
  voice.SetLoop(true);
  voice.Play();
  // Released straight after Play, when its data may not have been read yet. The voice must still
  // play it through.
  clip->Release();
  voice.Pause();
  voice.UnPause();
  EXPECT_TRUE(voice.IsPlaying());

  voice.SetPitch(8);
  voice.SetLoop(false);
  EXPECT_TRUE(endOf(voice));

  // Claims a length of 2 seconds but has no file behind it. The voice must end all the same.
  const AudioClip missing({.path = folder.Path() + "/missing.wav"}, 2);
  voice.SetClip(&missing);
  voice.Play();
  EXPECT_TRUE(endOf(voice)) << "what waits for the end would wait for ever";
}

}  // namespace
}  // namespace Engine
