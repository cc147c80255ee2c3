#pragma once

#include <openssl/ssl.h>
#include <poll.h>

#include <chrono>
#include <functional>
#include <memory>
#include <string>

#include "server/base/Http.h"

namespace Server {

/// One request and its answer, which never wait for the other side.
class Connection {
 public:
  using Clock = std::chrono::steady_clock;
  /// The head is the request line and the headers. `Heard` means that it is whole, and nothing is done about it yet.
  enum class Stage { Over, Head, Heard, Body, Answer };

  /// Takes over a socket that never blocks. `context` is null for plain HTTP.
  Connection(int descriptor, SSL_CTX* context);
  Connection(const Connection&) = delete;
  ~Connection();

  Stage At() const { return stage; }
  bool IsLate(Clock::time_point now) const;
  pollfd Awaited() const;

  /// Reads what has come of the head. If there is a secret, a body will be awaited only from who knows it.
  void ReadHead(const std::string& secret);
  /// Takes in the body, has the request answered, and sends the answer, as far as that goes without waiting.
  void Attend(const std::function<Response(const Request&)>& answer);
  void End();

 private:
  bool Receive();
  void Send();
  ssize_t Outcome(ssize_t count) const;

  const int descriptor;
  const std::unique_ptr<SSL, void (*)(SSL*)> tls;
  const Clock::time_point start = Clock::now();

  Stage stage = Stage::Head;
  std::string request, response;
  size_t headSize = 0;
  size_t requestSize;  ///< While the head is not whole, the most that it may have.
  size_t sent = 0;
};

}  // namespace Server
