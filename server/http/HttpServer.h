#pragma once

#include <chrono>
#include <filesystem>
#include <memory>
#include <string>

#include "server/Options.h"

namespace Server {

struct HttpAddress {
  std::string host = "127.0.0.1";
  int port = 0;                       ///< 0 takes a free one.
  std::filesystem::path certificate;  ///< With `privateKey`, serves HTTPS, which any host but loopback requires.
  std::filesystem::path privateKey;
  std::chrono::seconds longest{30};  ///< A connection may take no longer, from its start to the end of its answer.
};

/// A `LocalServer` for other programs: it serves HTTP, or HTTPS if there is a certificate, from construction to
/// destruction. One thread takes one request from each connection.
class HttpServer {
 public:
  /// Throws `std::runtime_error` when the database cannot be opened, or the address not be served.
  explicit HttpServer(Options options, const HttpAddress& address = {});
  ~HttpServer();

  /// The address without a path, such as "http://127.0.0.1:40213".
  const std::string& Url() const;

 private:
  struct State;
  std::unique_ptr<State> state;
};

}  // namespace Server
