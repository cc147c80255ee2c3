#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// The 16 bytes of the MD5 digest. Good for naming things and spotting damage, not against an attacker.
std::string Md5(std::string_view bytes);
/// The 32 bytes of the SHA-256 digest.
std::string Sha256(std::string_view bytes);

/// Two hexadecimal digits for each byte.
std::string ToLowerHex(std::string_view bytes);
std::string ToUpperHex(std::string_view bytes);

}  // namespace Engine
