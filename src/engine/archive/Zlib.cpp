/*
 * Unpacks a zlib stream in memory, one 16 KB buffer at a time, and checks the growing result
 * against the limit after each.
 */
#include "engine/archive/Zlib.h"

#define ZLIB_CONST
#include <zlib.h>

#include <array>
#include <memory>

namespace Engine::Zlib {

std::string Inflate(std::string_view stream, size_t maxSize) {
  z_stream state{};
  state.next_in = reinterpret_cast<const Bytef*>(stream.data());
  state.avail_in = static_cast<uInt>(stream.size());
  if (inflateInit(&state) != Z_OK) throw ArchiveError("Cannot inflate");
  const std::unique_ptr<z_stream, decltype(&inflateEnd)> cleanUp(&state, inflateEnd);

  std::string bytes;
  std::array<char, 16384> buffer;
  for (int result = Z_OK; result != Z_STREAM_END;) {
    state.next_out = reinterpret_cast<Bytef*>(buffer.data());
    state.avail_out = buffer.size();
    result = inflate(&state, Z_NO_FLUSH);
    // A stream that is cut short ends here too: without input inflate can make no progress and
    // returns Z_BUF_ERROR, so the loop cannot run forever.
    if (result != Z_OK && result != Z_STREAM_END) throw ArchiveError("The compressed data is damaged");
    bytes.append(buffer.data(), buffer.size() - state.avail_out);
    if (bytes.size() > maxSize) throw ArchiveError("The compressed data is too large");
  }
  return bytes;
}

}  // namespace Engine::Zlib
