#pragma once

#include <string>
#include <string_view>

#include "core/Namespaces.h"
#include "engine/base/Service.h"

namespace Vessil {

/// Where the game's web links lead. The hosts are build settings; one that the build leaves empty is served by the
/// game's own server, so that a default build opens nothing outside the machine.
struct LinkSettings : Service<LinkSettings> {
  /// `serverUrl` has no slash at its end.
  explicit LinkSettings(std::string_view serverUrl);

  std::string supportHost;
  std::string legalHost;
  std::string helpHost;
  std::string storeHost;
};

}  // namespace Vessil
