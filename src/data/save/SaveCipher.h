#pragma once

#include <string>
#include <string_view>

#include "core/BuildSettings.h"
#include "core/Namespaces.h"
#include "data/save/SaveFileKind.h"
#include "engine/crypto/AesGcm.h"
#include "engine/data/Json.h"

namespace Vessil::Data {

/// The stored form of a save file: a signature with the format version, then its JSON object sealed with AES-256-GCM.
/// The seal also covers the file's kind, so any damage shows, and so does one file put in the place of another.
class SaveCipher {
 public:
  /// The password is the same for every install, because saves move between devices.
  explicit SaveCipher(std::string_view password = BuildSettings::SaveDataPassword);

  std::string Encode(SaveFileKind kind, const Json& document) const;
  /// Throws `SaveDataError` unless these bytes came from `Encode` of the same kind under the same password.
  Json Decode(SaveFileKind kind, std::string_view bytes) const;

 private:
  AesGcm cipher;
};

}  // namespace Vessil::Data
