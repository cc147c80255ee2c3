#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <set>
#include <string>

namespace Server {

/// How a server is set up. The defaults suit one embedded in the game: loopback, a free port, the system's clock, and
/// the keys of the build settings unless the environment names others.
struct Options {
  Options();

  /// It serves one game, and its database is only another file of that game's home folder, which the saves can outlive.
  /// So it takes in accounts that it does not know, and starts over when the database is damaged.
  bool IsEmbedded() const { return !launchSecret.empty(); }

  std::filesystem::path dataFolder;  ///< Holds the database; empty keeps it in memory.
  std::string host = "127.0.0.1";
  int port = 0;                       ///< 0 takes a free one.
  std::filesystem::path certificate;  ///< With `privateKey`, serves HTTPS, which any host but loopback requires.
  std::filesystem::path privateKey;

  std::function<int64_t()> clock;  ///< Unix seconds. Called from the server's thread.
  std::optional<uint32_t> seed;    ///< Makes user ids repeatable. Secrets never depend on it.

  std::string apiKey;
  std::string cooperationApiKey;
  std::string oauth2ClientId;
  std::string developerKey;  ///< Empty switches the developer save service off.
  /// Set by a game that starts a server for itself, which then answers nobody else. Empty on a shared server.
  std::string launchSecret;

  std::string minimumVersion = "1.0.0";
  std::set<std::string> maintenance;  ///< Any of "game", "ranking" and "cooperation".
};

}  // namespace Server
