#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/Namespaces.h"
#include "engine/data/Json.h"

namespace Vessil::Network {

/// One parsed response.
struct ResultData {
  std::int64_t ResponseCode = 200;
  /// The "data" object of a game or cooperation response (null if it is no object), or all of the sign-in host's.
  Json JsonObject = Json::Object();
  int ErrorCode = 0;

  /// The value packed into the payload's "json" member.
  Json InflateAndDeserialize() const;
  /// The text of a zlib stream in Base64.
  static std::string Inflate(std::string_view base64String);
};

}  // namespace Vessil::Network
