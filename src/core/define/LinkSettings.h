#pragma once

#include <string>
#include <string_view>

#include "core/Namespaces.h"
#include "engine/base/Service.h"

namespace Vessil {

/// Where the game's web links lead. The hosts are build settings; what the build leaves empty is served by the game's
/// server, so that a default build opens nothing outside it.
struct LinkSettings : Service<LinkSettings> {
  /// `serverUrl` has no slash at its end.
  explicit LinkSettings(std::string_view serverUrl, bool isServerEmbedded = false);

  std::string legalHost;
  std::string helpHost;
  // The system browser opens these, and cannot reach a server inside the game. Then they are empty, and stand for the
  // files that the server would have sent.
  std::string supportHost;
  std::string storeHost;
};

}  // namespace Vessil
