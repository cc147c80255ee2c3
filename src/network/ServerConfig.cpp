/*
 * Derives the service addresses from one server URL, and takes the keys from the environment or
 * from built-in defaults.
 */
#include "network/ServerConfig.h"

#include <cstdlib>

namespace Vessil::Network {
namespace {

// A variable that is set but empty counts as unset and gives the fallback.
std::string Setting(const char* name, const char* fallback) {
  const char* value = std::getenv(name);
  return value && *value ? value : fallback;
}

}  // namespace

// Members initialize in declaration order: `InvokeUrl` must precede its copy, and `DebugApiKey`
// the debug address that depends on it.
ServerConfig::ServerConfig(std::string_view serverUrl)
    : InvokeUrl(std::string(serverUrl) + "/prod"),
      CooperationInvokeUrl(InvokeUrl),
      ApiKey(Setting("QUILLO_API_KEY", DEFAULT_QUILLO_API_KEY)),
      CooperationApiKey(Setting("QUILLO_COOPERATION_API_KEY", DEFAULT_QUILLO_COOPERATION_API_KEY)),
      OAuth2Url(serverUrl),
      OAuth2ClientId(Setting("QUILLO_OAUTH2_CLIENT_ID", DEFAULT_QUILLO_OAUTH2_CLIENT_ID)),
      DebugApiKey(Setting("QUILLO_DEBUG_API_KEY", "")),
      InvokeDebugUrl(DebugApiKey.empty() ? "" : std::string(serverUrl) + "/debug") {}

}  // namespace Vessil::Network
