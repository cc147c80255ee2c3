#include "core/define/LinkSettings.h"

#include "core/BuildSettings.h"

namespace Vessil {

LinkSettings::LinkSettings(std::string_view serverUrl) {
  const auto orServer = [&](std::string_view host) { return host.empty() ? serverUrl : host; };
  supportHost = orServer(BuildSettings::SupportHost);
  legalHost = orServer(BuildSettings::LegalHost);
  helpHost = orServer(BuildSettings::HelpHost);
  storeHost = orServer(BuildSettings::StoreHost);
}

}  // namespace Vessil
