#pragma once

#include <string>
#include <string_view>

#include "core/Namespaces.h"
#include "engine/crypto/Digest.h"

/// Digests in the spelling that save-file names and the server rely on.
namespace Vessil::Utility::Cryption {

inline std::string GetMD5Hash(std::string_view bytes) { return Engine::ToLowerHex(Engine::Md5(bytes)); }
inline std::string GetSHA256Hash(std::string_view bytes) { return Engine::ToUpperHex(Engine::Sha256(bytes)); }

}  // namespace Vessil::Utility::Cryption
