/*
 * Draws random text, makes digests with OpenSSL and compares secrets. A stored password is its
 * 16-character salt followed by 64 hexadecimal digits of PBKDF2 output, 80 characters in all.
 * MatchesPassword takes the salt from the front, stretches the offered password with it and
 * compares the whole. Changing the salt length, the rounds or the key size would stop passwords
 * already stored from matching.
 */
#include "server/base/Secrets.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <array>
#include <stdexcept>

namespace Server::Secrets {
namespace {

constexpr size_t SaltLength = 16;
// No person chooses these passwords: they are long and random, and need little stretching.
constexpr int StretchRounds = 4096;

void Check(int result) {
  if (result != 1) throw std::runtime_error("The cryptography library failed");
}

std::string Hex(const unsigned char* bytes, size_t count) {
  return fmt::format("{:02x}", fmt::join(bytes, bytes + count, ""));
}

std::string Digest(std::string_view text, const EVP_MD* kind) {
  std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
  unsigned size = 0;
  Check(EVP_Digest(text.data(), text.size(), digest.data(), &size, kind, nullptr));
  return Hex(digest.data(), size);
}

std::string Stretch(std::string_view password, std::string_view salt) {
  std::array<unsigned char, 32> key{};
  Check(PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()),
                          reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()),
                          StretchRounds, EVP_sha256(), key.size(), key.data()));
  return std::string(salt) + Hex(key.data(), key.size());
}

}  // namespace

std::string Draw(size_t length, std::string_view alphabet) {
  // With 62 characters the limit is 256 - 8 = 248. Bytes from 248 up are drawn again, or the first
  // eight characters would have five chances where the others have four. The alphabet needs 1 to
  // 256 characters: an empty one divides by zero, and a longer one makes the limit 0 and the loop
  // endless.
  const size_t fairLimit = 256 - 256 % alphabet.size();
  std::string text;
  while (text.size() < length) {
    unsigned char byte = 0;
    Check(RAND_bytes(&byte, 1));
    if (byte < fairLimit) text += alphabet[byte % alphabet.size()];
  }
  return text;
}

std::string NewToken() { return Draw(40); }

std::string NewPassword() { return Draw(24); }

std::string HashPassword(std::string_view password) { return Stretch(password, Draw(SaltLength)); }

bool MatchesPassword(std::string_view password, std::string_view stored) {
  return !stored.empty() && Equal(Stretch(password, stored.substr(0, SaltLength)), stored);
}

bool Equal(std::string_view a, std::string_view b) {
  // CRYPTO_memcmp reads the same count from both, so the sizes must be compared first.
  return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

std::string Sha256(std::string_view text) { return Digest(text, EVP_sha256()); }

std::string Md5(std::string_view text) { return Digest(text, EVP_md5()); }

}  // namespace Server::Secrets
