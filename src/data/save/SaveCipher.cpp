#include "data/save/SaveCipher.h"

#include <fmt/format.h>

#include "data/save/SaveDataError.h"
#include "engine/crypto/Digest.h"

namespace Vessil::Data {
namespace {

/// The last byte is the format version.
constexpr std::string_view Signature = "QSAV\x01";

std::string ContextOf(SaveFileKind kind) { return fmt::format("{}{}", Signature, InfoOf(kind).Name); }

[[noreturn]] void Reject(SaveFileKind kind, std::string_view reason) {
  throw SaveDataError(fmt::format("The {} save file {}", InfoOf(kind).Name, reason));
}

}  // namespace

// The password is 128 random bits, not something a person chose, so stretching it would only slow the start.
SaveCipher::SaveCipher(std::string_view password) : cipher(Sha256(password)) {}

std::string SaveCipher::Encode(SaveFileKind kind, const Json& document) const {
  return std::string(Signature) + cipher.Seal(document.Dump(), ContextOf(kind));
}

Json SaveCipher::Decode(SaveFileKind kind, std::string_view bytes) const {
  if (!bytes.starts_with(Signature)) Reject(kind, "is in an unknown format");
  const auto text = cipher.Open(bytes.substr(Signature.size()), ContextOf(kind));
  if (!text) Reject(kind, "is damaged");
  auto document = Json::Parse(*text);
  if (!document || !document->IsObject()) Reject(kind, "holds no document");
  return std::move(*document);
}

}  // namespace Vessil::Data
