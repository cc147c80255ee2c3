#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// AES-256-GCM under one key. A sealed message is a fresh 12-byte nonce, the ciphertext and a 16-byte tag. The
/// `context` is authenticated but not stored: a message opens only under the context it was sealed with.
class AesGcm {
 public:
  /// `key` is 32 bytes.
  explicit AesGcm(std::string key);

  std::string Seal(std::string_view plain, std::string_view context) const;
  /// The plain bytes, or nothing when the message was altered or belongs to another key or context.
  std::optional<std::string> Open(std::string_view sealed, std::string_view context) const;

 private:
  std::string key;
};

}  // namespace Engine
