#pragma once

#include <string_view>

namespace Server {

/// The text of server/pages/`name`.html, compiled in by cmake/Server.cmake; empty when there is no such file.
std::string_view EmbeddedPage(std::string_view name);

}  // namespace Server
