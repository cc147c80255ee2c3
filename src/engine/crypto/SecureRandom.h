#pragma once

#include <cstddef>
#include <string>
#include <string_view>

/// Unpredictable values from the operating system, for passwords and nonces. Gameplay draws from `Random`, which can
/// be seeded and replayed.
namespace Engine::SecureRandom {

std::string Bytes(size_t count);
/// `length` characters, each drawn uniformly from `alphabet` (1 to 256 single-byte characters).
std::string Text(size_t length, std::string_view alphabet);

}  // namespace Engine::SecureRandom
