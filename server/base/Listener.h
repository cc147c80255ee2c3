#pragma once

#include <list>
#include <thread>
#include <vector>

#include "server/Options.h"
#include "server/base/Connection.h"

namespace Server {

/// Serves HTTP, or HTTPS if the options name a certificate, from construction to destruction. It takes one request from
/// each connection, with a body of a declared length, and drops those that send too much or take too long. One thread
/// moves them all along together, and waits for none of them.
class Listener {
 public:
  using Handler = std::function<Response(const Request&)>;

  /// Throws `std::runtime_error` if the port cannot be had, or the certificate not be used.
  Listener(const Options& options, Handler handler);
  Listener(const Listener&) = delete;
  ~Listener();

  /// The address without a path.
  const std::string& Url() const { return url; }

 private:
  using Stage = Connection::Stage;

  void Serve();
  void MoveAlong(const std::vector<pollfd>& polled);
  void Limit(Stage stage, size_t most);
  bool Accept();

  const std::string secret;
  const Handler handler;
  const std::unique_ptr<SSL_CTX, void (*)(SSL_CTX*)> context;  ///< Null for plain HTTP.
  const int port;
  const std::string url;
  std::list<Connection> connections;  ///< Oldest first.
  std::thread thread;
};

}  // namespace Server
