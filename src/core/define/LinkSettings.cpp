/*
 * Chooses the host for each kind of web link: the one set by the build or, if that is empty, the
 * game's server.
 */
#include "core/define/LinkSettings.h"

#include "core/BuildSettings.h"

namespace Vessil {

LinkSettings::LinkSettings(std::string_view serverUrl, bool isServerEmbedded) {
  const auto either = [](std::string_view host, std::string_view other) { return host.empty() ? other : host; };
  legalHost = either(BuildSettings::LegalHost, serverUrl);
  helpHost = either(BuildSettings::HelpHost, serverUrl);
  // An embedded server is no fallback for links opened by the system browser, so those hosts stay
  // empty unless the build sets them.
  const std::string_view reachable = isServerEmbedded ? "" : serverUrl;
  supportHost = either(BuildSettings::SupportHost, reachable);
  storeHost = either(BuildSettings::StoreHost, reachable);
}

}  // namespace Vessil
