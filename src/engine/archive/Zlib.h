#pragma once

#include <cstddef>
#include <string>
#include <string_view>

#include "engine/archive/ArchiveError.h"

/// zlib streams (RFC 1950: deflate with the two-byte header and a checksum).
namespace Engine::Zlib {

/// Throws `ArchiveError` when the stream is damaged or cut short, or grows beyond `maxSize` bytes.
std::string Inflate(std::string_view stream, size_t maxSize = 64 << 20);

}  // namespace Engine::Zlib
