#pragma once

#include <cstdint>
#include <limits>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

namespace Server {

using Json = nlohmann::json;

/// A checked view of one JSON object of a request. Reading a member that is missing, of another type or out of range
/// refuses the request as malformed, so handlers need no checks of their own.
class Fields {
 public:
  static constexpr size_t ShortText = 256;
  static constexpr size_t AnyLength = std::numeric_limits<size_t>::max();

  explicit Fields(const Json& object);

  bool Has(const char* key) const;
  std::string Text(const char* key, size_t maxBytes = ShortText) const;
  int64_t Number(const char* key, int64_t min = 0, int64_t max = std::numeric_limits<int32_t>::max()) const;
  int64_t Time(const char* key) const { return Number(key, 0, std::numeric_limits<int64_t>::max()); }
  bool Flag(const char* key) const;
  Fields Object(const char* key) const;
  std::vector<Fields> Objects(const char* key) const;
  std::vector<std::string> Texts(const char* key) const;

 private:
  const Json& Member(const char* key) const;
  const Json& List(const char* key) const;

  const Json* object;
};

/// Parses what a client sent, refusing text that is not JSON, is nested unreasonably deep or has unreasonably many
/// parts.
Json ParseJson(const std::string& text);

}  // namespace Server
