#pragma once

#include <string>
#include <string_view>

#include "core/Namespaces.h"

namespace Vessil::Network {

enum class ApiType { GameApi, CooperationApi };
enum class JwtType { GameJwt, CooperationJwt };

/// Where the servers are, and the keys that they expect. The keys are build settings, which environment variables of
/// the same names override (cmake/Server.cmake).
struct ServerConfig {
  static constexpr int RedirectLimit = 5;

  /// Every service on the one host, as `quillo-server` offers them. `serverUrl` has no slash at its end.
  explicit ServerConfig(std::string_view serverUrl);

  const std::string& GetInvokeUrl(ApiType type) const {
    return type == ApiType::CooperationApi ? CooperationInvokeUrl : InvokeUrl;
  }
  const std::string& GetInvokeUrl(JwtType type) const {
    return type == JwtType::CooperationJwt ? CooperationInvokeUrl : InvokeUrl;
  }
  const std::string& GetApiKey(ApiType type) const {
    return type == ApiType::CooperationApi ? CooperationApiKey : ApiKey;
  }

  std::string InvokeUrl;
  std::string CooperationInvokeUrl;
  std::string ApiKey;
  std::string CooperationApiKey;
  std::string OAuth2Url;
  std::string OAuth2ClientId;
  // Both are empty unless a developer sets QUILLO_DEBUG_API_KEY.
  std::string DebugApiKey;
  std::string InvokeDebugUrl;
};

}  // namespace Vessil::Network
