/*
 * Reads the layout of a WAV file by walking its chunks, and checks that it is 16-bit PCM. Parse
 * has the whole file at hand, while LengthOf reads only the start, so ParseStart is told the true
 * file size separately and measures by the sizes that the chunks declare.
 */
#include "engine/audio/Wave.h"

#include <bit>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

static_assert(std::endian::native == std::endian::little, "WAV data is used as it is stored");

template <class T>
T ReadAt(std::string_view bytes, std::size_t offset) {
  // Copied, since the offset may not be aligned for the type.
  T value;
  std::memcpy(&value, bytes.data() + offset, sizeof value);
  return value;
}

/// `bytes` may be only the start of a file of `fileSize` bytes.
Wave ParseStart(std::string_view bytes, std::size_t fileSize, const std::string& file) {
  const auto require = [&](bool condition, const char* fault) {
    if (!condition) throw ContentError(file + ": " + fault);
  };
  require(bytes.size() >= 12 && bytes.starts_with("RIFF") && bytes.substr(8, 4) == "WAVE", "not a WAV file");

  Wave wave;
  std::string_view format;
  std::size_t dataSize = 0;
  for (std::size_t at = 12; at + 8 <= bytes.size();) {
    const std::string_view id = bytes.substr(at, 4);
    const std::size_t size = ReadAt<std::uint32_t>(bytes, at + 4);
    // The subtraction cannot wrap: the loop has made sure that the eight bytes of the chunk's
    // header lie within the bytes, which are no more than the file.
    require(size <= fileSize - at - 8, "the file is cut short");
    if (id == "fmt ") format = bytes.substr(at + 8, size);
    // The view is clipped to the bytes at hand, but dataSize keeps the full size, from which the
    // length is worked out.
    if (id == "data") wave.samples = bytes.substr(at + 8, dataSize = size);
    // Chunks are padded to an even size: one of 5 bytes takes 8 + 5 + 1 = 14.
    at += 8 + size + size % 2;
  }
  require(format.size() >= 16, "the format is missing");

  constexpr std::uint16_t Pcm = 1;
  wave.channels = ReadAt<std::uint16_t>(format, 2);
  wave.sampleRate = ReadAt<std::int32_t>(format, 4);
  require(ReadAt<std::uint16_t>(format, 0) == Pcm && ReadAt<std::uint16_t>(format, 14) == 16, "not 16-bit PCM");
  require(wave.channels == 1 || wave.channels == 2, "neither mono nor stereo");
  require(wave.sampleRate > 0, "the sample rate is not positive");
  // The channels are checked first, so the frame size is 2 or 4 and never zero. In stereo, 176400
  // bytes are 44100 frames, one second at 44100 Hz.
  require(dataSize > 0 && dataSize % wave.FrameSize() == 0, "the samples are incomplete");
  wave.frames = dataSize / wave.FrameSize();
  return wave;
}

}  // namespace

Wave Wave::Parse(std::string_view bytes, const std::string& file) { return ParseStart(bytes, bytes.size(), file); }

float Wave::LengthOf(const std::string& path) {
  // The data chunk must begin within this many bytes, or the file is rejected as having no
  // samples.
  constexpr std::size_t LongestHeader = 4096;
  std::error_code error;
  const std::size_t fileSize = std::filesystem::file_size(path, error);
  std::string header(std::min(fileSize, LongestHeader), '\0');
  if (error || !std::ifstream(path, std::ios::binary).read(header.data(), std::ssize(header))) {
    throw ContentError(path + ": cannot be read");
  }
  return ParseStart(header, fileSize, path).Length();
}

}  // namespace Engine
