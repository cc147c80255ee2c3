#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// A sound held in memory as 16-bit samples.
struct AudioClip {
  /// Reads a 16-bit PCM WAV file of one or two channels. Throws a `ContentError` naming `file` for anything else.
  static AudioClip FromWav(std::string_view bytes, const std::string& file);

  /// In seconds.
  float Length() const { return static_cast<float>(samples.size() / channels) / static_cast<float>(sampleRate); }

  int channels = 1;
  int sampleRate = 44100;
  std::vector<std::int16_t> samples;  ///< Channels interleaved.
};

}  // namespace Engine
