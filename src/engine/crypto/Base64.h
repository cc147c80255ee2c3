#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Base64 as in RFC 4648: the standard alphabet, padded, without line breaks.
namespace Engine::Base64 {

std::string Encode(std::string_view bytes);
/// The bytes, or nothing when the text is not Base64.
std::optional<std::string> Decode(std::string_view text);

}  // namespace Engine::Base64
