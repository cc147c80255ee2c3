/*
 * Turns an Error into its HTTP answer: 40401 gives status 404 and {"errCode":40401}.
 */
#include "server/base/Http.h"

#include <nlohmann/json.hpp>

namespace Server {

Response Response::Refuse(Error error) {
  const int code = static_cast<int>(error);
  return {.status = code / 100, .body = nlohmann::json{{"errCode", code}}.dump()};
}

}  // namespace Server
