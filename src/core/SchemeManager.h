#pragma once

#include <map>
#include <string>

#include "core/Namespaces.h"
#include "engine/base/Event.h"

namespace Vessil {

enum class HostType { None, OAuth2 };

/// Splits the links that open the game through its URL scheme, and announces them. The application hands it the
/// launch link and every link that arrives later.
class SchemeManager : public Object {
 public:
  using QueryMap = std::map<std::string, std::string, std::less<>>;

  /// Drops a link that is no absolute URI or that names a key twice.
  void OnDeepLinkActivated(std::string_view url);
  static HostType GetHost(std::string_view host) { return host == "oauth2" ? HostType::OAuth2 : HostType::None; }

  HostType Host() const { return host; }
  const QueryMap& Queries() const { return queries; }

  Event<HostType, const QueryMap&> OnDeepLinkEvent;

 private:
  HostType host = HostType::None;
  QueryMap queries;
};

}  // namespace Vessil
