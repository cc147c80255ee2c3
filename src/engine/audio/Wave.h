#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// The contents of a 16-bit PCM WAV file of one or two channels.
struct Wave {
  /// Throws a `ContentError` naming `file` for anything else. The result points into `bytes`.
  static Wave Parse(std::string_view bytes, const std::string& file);
  /// The same checks, but only the header is read: a tune is up to 18 MB.
  static float LengthOf(const std::string& path);

  std::size_t FrameSize() const { return 2 * channels; }
  /// In seconds.
  float Length() const { return static_cast<float>(frames) / static_cast<float>(sampleRate); }

  int channels = 1;
  int sampleRate = 44100;
  std::size_t frames = 0;
  std::string_view samples;  ///< Channels interleaved.
};

}  // namespace Engine
