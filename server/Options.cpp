/*
 * Fills the server's options from the environment, with built-in values to fall back on, and lets
 * a command line change what the server announces.
 */
#include "server/Options.h"

#include <CLI/CLI.hpp>
#include <cstdlib>
#include <ctime>
#include <regex>

namespace Server {
namespace {

std::string Setting(const char* name, const char* fallback) {
  const char* value = std::getenv(name);
  // A variable that is set but empty counts as missing.
  return value && *value ? value : fallback;
}

}  // namespace

Options::Options()
    : clock([] { return static_cast<int64_t>(std::time(nullptr)); }),
      apiKey(Setting("QUILLO_API_KEY", DEFAULT_QUILLO_API_KEY)),
      cooperationApiKey(Setting("QUILLO_COOPERATION_API_KEY", DEFAULT_QUILLO_COOPERATION_API_KEY)),
      oauth2ClientId(Setting("QUILLO_OAUTH2_CLIENT_ID", DEFAULT_QUILLO_OAUTH2_CLIENT_ID)),
      developerKey(Setting("QUILLO_DEBUG_API_KEY", "")) {}

void Options::AddTo(CLI::App& line) {
  // The option keeps a reference to the member, so this object must stay in place until the line
  // has been parsed.
  line.add_option("--minimum-version", minimumVersion, "The server makes older games update")
      ->capture_default_str()
      ->check([](const std::string& version) {
        // The whole text must match: 1.0.5 and 12.34.56 pass, while 1.0 and 1.0.123 do not. An
        // empty result tells CLI11 that the value is valid.
        const bool isVersion = std::regex_match(version, std::regex(R"(\d{1,2}(\.\d{1,2}){2})"));
        return isVersion ? "" : version + " is not three numbers, such as 1.0.5";
      });
  line.add_option("--maintenance", maintenance, "The server announces maintenance")
      ->check(CLI::IsMember({"game", "ranking", "cooperation"}));
}

}  // namespace Server
