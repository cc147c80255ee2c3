#pragma once

#include <memory>
#include <string>

#include "server/Options.h"

namespace Server {

/// Everything the game talks to, behind one address: the game API, the cooperation API, the sign-in host, the
/// developer save service and the web pages. It serves on a thread of its own from construction to destruction.
class LocalServer {
 public:
  /// Throws `std::runtime_error` when the database cannot be opened or the port cannot be had.
  explicit LocalServer(Options options);
  ~LocalServer();

  /// The address without a path, such as "http://127.0.0.1:40213".
  const std::string& Url() const;

 private:
  struct State;
  std::unique_ptr<State> state;
};

}  // namespace Server
