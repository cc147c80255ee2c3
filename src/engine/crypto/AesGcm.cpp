/*
 * Encrypts and authenticates byte strings through OpenSSL's EVP interface. Sealing and opening
 * both drive one `Pass` in a fixed order: the constructor takes key, nonce and context,
 * `Transform` runs the payload, `Finish` ends the message. The tag exists only after `Finish` when
 * sealing, but must be set before it when opening.
 */
#include "engine/crypto/AesGcm.h"

#include <openssl/evp.h>

#include <memory>
#include <stdexcept>

#include "engine/crypto/SecureRandom.h"

namespace Engine {
namespace {

constexpr size_t KeySize = 32;
constexpr size_t NonceSize = 12;
constexpr size_t TagSize = 16;

const unsigned char* Raw(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }

// OpenSSL's calls return 1 for success.
void Check(int result) {
  if (result != 1) throw std::runtime_error("The system's cryptography library cannot run AES-256-GCM");
}

/// One message on its way through the cipher, in either direction.
class Pass {
 public:
  // The numbers are what `EVP_CipherInit_ex` expects as its direction flag.
  enum class Direction { Decrypt = 0, Encrypt = 1 };

  // No lengths are passed on, so `key` must hold 32 bytes and `nonce` 12, GCM's default.
  Pass(Direction direction, std::string_view key, std::string_view nonce, std::string_view context) {
    Check(state != nullptr);
    Check(
        EVP_CipherInit_ex(state.get(), EVP_aes_256_gcm(), nullptr, Raw(key), Raw(nonce), static_cast<int>(direction)));
    // A null output marks the input as authenticated only; this must precede the payload.
    Update(context, nullptr);
  }

  std::string Transform(std::string_view input) {
    // GCM does not pad, so output and input are equally long.
    std::string output(input.size(), '\0');
    Update(input, output.data());
    return output;
  }

  /// False when a decrypted message does not match its tag.
  bool Finish() {
    unsigned char unused[EVP_MAX_BLOCK_LENGTH];
    int size = 0;
    return EVP_CipherFinal_ex(state.get(), unused, &size) == 1;
  }

  std::string Tag() {
    std::string tag(TagSize, '\0');
    Check(EVP_CIPHER_CTX_ctrl(state.get(), EVP_CTRL_GCM_GET_TAG, TagSize, tag.data()));
    return tag;
  }

  void ExpectTag(std::string tag) {
    Check(EVP_CIPHER_CTX_ctrl(state.get(), EVP_CTRL_GCM_SET_TAG, TagSize, tag.data()));
  }

 private:
  void Update(std::string_view input, char* output) {
    if (input.empty()) return;
    int size = 0;
    Check(EVP_CipherUpdate(state.get(), reinterpret_cast<unsigned char*>(output), &size, Raw(input),
                           static_cast<int>(input.size())));
  }

  std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> state{EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free};
};

}  // namespace

AesGcm::AesGcm(std::string key) : key(std::move(key)) {
  if (this->key.size() != KeySize) throw std::invalid_argument("An AES-256 key is 32 bytes");
}

std::string AesGcm::Seal(std::string_view plain, std::string_view context) const {
  // Repeating a nonce under the same key would break GCM, so each message draws its own.
  const std::string nonce = SecureRandom::Bytes(NonceSize);
  Pass pass(Pass::Direction::Encrypt, key, nonce, context);
  const std::string ciphertext = pass.Transform(plain);
  Check(pass.Finish());
  return nonce + ciphertext + pass.Tag();
}

std::optional<std::string> AesGcm::Open(std::string_view sealed, std::string_view context) const {
  // Exactly 28 bytes is still valid: an empty message.
  if (sealed.size() < NonceSize + TagSize) return std::nullopt;
  Pass pass(Pass::Direction::Decrypt, key, sealed.substr(0, NonceSize), context);
  std::string plain = pass.Transform(sealed.substr(NonceSize, sealed.size() - NonceSize - TagSize));
  pass.ExpectTag(std::string(sealed.substr(sealed.size() - TagSize)));
  // `plain` was decrypted before the tag was checked, so it must not leave here on a mismatch.
  if (!pass.Finish()) return std::nullopt;
  return plain;
}

}  // namespace Engine
