#include "engine/audio/Wave.h"

#include <bit>
#include <cstring>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

static_assert(std::endian::native == std::endian::little, "WAV data is used as it is stored");

template <class T>
T ReadAt(std::string_view bytes, std::size_t offset) {
  T value;
  std::memcpy(&value, bytes.data() + offset, sizeof value);
  return value;
}

}  // namespace

Wave Wave::Parse(std::string_view bytes, const std::string& file) {
  const auto require = [&](bool condition, const char* fault) {
    if (!condition) throw ContentError(file + ": " + fault);
  };
  require(bytes.size() >= 12 && bytes.starts_with("RIFF") && bytes.substr(8, 4) == "WAVE", "not a WAV file");

  std::string_view format, data;
  for (std::size_t at = 12; at + 8 <= bytes.size();) {
    const std::string_view id = bytes.substr(at, 4);
    const std::size_t size = ReadAt<std::uint32_t>(bytes, at + 4);
    require(size <= bytes.size() - at - 8, "the file is cut short");
    if (id == "fmt ") format = bytes.substr(at + 8, size);
    if (id == "data") data = bytes.substr(at + 8, size);
    at += 8 + size + size % 2;
  }
  require(format.size() >= 16, "the format is missing");

  constexpr std::uint16_t Pcm = 1;
  Wave wave;
  wave.channels = ReadAt<std::uint16_t>(format, 2);
  wave.sampleRate = ReadAt<std::int32_t>(format, 4);
  require(ReadAt<std::uint16_t>(format, 0) == Pcm && ReadAt<std::uint16_t>(format, 14) == 16, "not 16-bit PCM");
  require(wave.channels == 1 || wave.channels == 2, "neither mono nor stereo");
  require(wave.sampleRate > 0, "the sample rate is not positive");
  require(!data.empty() && data.size() % wave.FrameSize() == 0, "the samples are incomplete");

  wave.samples = data;
  return wave;
}

}  // namespace Engine
