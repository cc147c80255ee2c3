#pragma once

#include <cstddef>
#include <memory>

#include "server/Options.h"

namespace httplib {
class Server;
}

namespace Server {

constexpr std::size_t MaxBodyBytes = 4 << 20;

/// An HTTP or HTTPS listener, as the options say, that takes one request from each connection, with a body of a
/// declared length, and drops those that send too much or take too long. It serves them all on the thread that listens.
/// Throws `std::runtime_error` if the options make none.
std::unique_ptr<httplib::Server> MakeListener(const Options& options);

}  // namespace Server
