#include "engine/crypto/SecureRandom.h"

#include <openssl/rand.h>

#include <stdexcept>

namespace Engine::SecureRandom {

std::string Bytes(size_t count) {
  std::string bytes(count, '\0');
  if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(count)) != 1) {
    throw std::runtime_error("The system has no source of randomness");
  }
  return bytes;
}

std::string Text(size_t length, std::string_view alphabet) {
  // Bytes beyond the last whole multiple of the alphabet would favour its first characters.
  const size_t limit = 256 - 256 % alphabet.size();
  std::string text;
  while (text.size() < length) {
    for (const unsigned char byte : Bytes(length - text.size())) {
      if (byte < limit) text += alphabet[byte % alphabet.size()];
    }
  }
  return text;
}

}  // namespace Engine::SecureRandom
