#pragma once

#include <cstddef>
#include <memory>

#include "server/Options.h"

namespace httplib {
class Server;
}

namespace Server {

constexpr std::size_t MaxBodyBytes = 4 << 20;

/// An HTTP or HTTPS listener, as the options say, that takes one request from each connection, drops those that send
/// too much or take too long, and answers in whole whatever range is asked for. Throws `std::runtime_error` if the
/// options make none.
std::unique_ptr<httplib::Server> MakeListener(const Options& options);

}  // namespace Server
