/*
 * Unpacks a value that a response carries as text within its JSON. Base64 is undone first, then
 * zlib, then the text is parsed; bad Base64 throws ArchiveError and bad JSON throws JsonError.
 */
#include "network/request/ResultData.h"

#include "engine/archive/Zlib.h"
#include "engine/crypto/Base64.h"

namespace Vessil::Network {

Json ResultData::InflateAndDeserialize() const {
  std::optional<Json> value = Json::Parse(Inflate(JsonObject.At("json").AsString()));
  if (!value) throw JsonError("the packed text is not JSON");
  return std::move(*value);
}

std::string ResultData::Inflate(std::string_view base64String) {
  const std::optional<std::string> stream = Base64::Decode(base64String);
  if (!stream) throw ArchiveError("the packed text is not Base64");
  return Zlib::Inflate(*stream);
}

}  // namespace Vessil::Network
