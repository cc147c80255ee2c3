#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <set>
#include <string>

namespace CLI {
class App;
}

namespace Server {

/// How a server is set up. The defaults are the system's clock, and the keys of the build settings unless the
/// environment names others.
struct Options {
  Options();

  /// Adds what the server can announce to a command line: `--minimum-version` and `--maintenance`.
  void AddTo(CLI::App& line);

  std::filesystem::path dataFolder;  ///< Holds the database; empty keeps it in memory.
  /// It serves one game, and its database is only another file of that game's home folder, which the saves can outlive.
  /// So it takes in accounts that it does not know, and starts over when the database is damaged.
  bool isEmbedded = false;

  std::function<int64_t()> clock;  ///< Unix seconds. Called from the server's thread.
  std::optional<uint32_t> seed;    ///< Makes user ids repeatable. Secrets never depend on it.

  std::string apiKey;
  std::string cooperationApiKey;
  std::string oauth2ClientId;
  std::string developerKey;  ///< Empty switches the developer save service off.

  std::string minimumVersion = "1.0.0";
  std::set<std::string> maintenance;  ///< Any of "game", "ranking" and "cooperation".
};

}  // namespace Server
