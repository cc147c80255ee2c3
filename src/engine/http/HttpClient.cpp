/*
 * Cuts an address down to its path, or to "/" when nothing follows the host.
 */
#include "engine/http/HttpClient.h"

namespace Engine {

std::string HttpRequest::Path() const {
  const std::string address = url.substr(0, url.find_first_of("?#"));
  const std::size_t scheme = address.find("://");
  const std::size_t path = address.find('/', scheme == std::string::npos ? 0 : scheme + 3);
  return path == std::string::npos ? "/" : address.substr(path);
}

}  // namespace Engine
