/*
 * Computes digests with OpenSSL and writes bytes as hexadecimal text. The public functions only
 * choose an algorithm or a set of digits for the two helpers.
 */
#include "engine/crypto/Digest.h"

#include <openssl/evp.h>

#include <array>
#include <stdexcept>

namespace Engine {
namespace {

std::string Digest(const EVP_MD* algorithm, std::string_view bytes) {
  std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
  unsigned size = 0;
  if (EVP_Digest(bytes.data(), bytes.size(), digest.data(), &size, algorithm, nullptr) != 1) {
    throw std::runtime_error("The system's cryptography library cannot compute a digest");
  }
  // The buffer fits OpenSSL's largest digest, so only the `size` bytes written are returned.
  return {digest.begin(), digest.begin() + size};
}

std::string ToHex(std::string_view bytes, std::string_view digits) {
  std::string text;
  text.reserve(bytes.size() * 2);
  // Unsigned, or bytes from 128 up would give negative indices. The byte 79 gives digits 4 and 15,
  // "4f".
  for (const unsigned char byte : bytes) {
    text += digits[byte / 16];
    text += digits[byte % 16];
  }
  return text;
}

}  // namespace

std::string Md5(std::string_view bytes) { return Digest(EVP_md5(), bytes); }
std::string Sha256(std::string_view bytes) { return Digest(EVP_sha256(), bytes); }

std::string ToLowerHex(std::string_view bytes) { return ToHex(bytes, "0123456789abcdef"); }
std::string ToUpperHex(std::string_view bytes) { return ToHex(bytes, "0123456789ABCDEF"); }

}  // namespace Engine
