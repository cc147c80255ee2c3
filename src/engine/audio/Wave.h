#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// The contents of a 16-bit PCM WAV file of one or two channels.
struct Wave {
  /// Throws a `ContentError` naming `file` for anything else. The result points into `bytes`.
  static Wave Parse(std::string_view bytes, const std::string& file);

  std::size_t FrameSize() const { return 2 * channels; }
  /// In seconds.
  float Length() const { return static_cast<float>(samples.size() / FrameSize()) / static_cast<float>(sampleRate); }

  int channels = 1;
  int sampleRate = 44100;
  std::string_view samples;  ///< Channels interleaved.
};

}  // namespace Engine
