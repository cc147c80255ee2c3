#include "server/Options.h"

#include <cstdlib>
#include <ctime>

namespace Server {
namespace {

std::string Setting(const char* name, const char* fallback) {
  const char* value = std::getenv(name);
  return value ? value : fallback;
}

}  // namespace

Options::Options()
    : clock([] { return static_cast<int64_t>(std::time(nullptr)); }),
      apiKey(Setting("QUILLO_API_KEY", DEFAULT_QUILLO_API_KEY)),
      cooperationApiKey(Setting("QUILLO_COOPERATION_API_KEY", DEFAULT_QUILLO_COOPERATION_API_KEY)),
      oauth2ClientId(Setting("QUILLO_OAUTH2_CLIENT_ID", DEFAULT_QUILLO_OAUTH2_CLIENT_ID)),
      developerKey(Setting("QUILLO_DEBUG_API_KEY", "")) {}

}  // namespace Server
