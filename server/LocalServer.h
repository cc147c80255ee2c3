#pragma once

#include <memory>

#include "server/Options.h"
#include "server/base/Http.h"

namespace Server {

/// Everything the game talks to, as one function: the game API, the cooperation API, the sign-in host, the developer
/// save service and the web pages.
class LocalServer {
 public:
  /// Throws `std::runtime_error` when the database cannot be opened.
  explicit LocalServer(Options options);
  ~LocalServer();

  /// Not for two threads at once.
  Response Answer(const Request& request);

 private:
  struct State;
  std::unique_ptr<State> state;
};

}  // namespace Server
