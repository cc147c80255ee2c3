#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <string>

#include "engine/base/Action.h"
#include "engine/base/Service.h"

namespace Engine {

struct HttpRequest {
  std::string method = "GET";  ///< "GET" or "POST".
  std::string url;
  std::map<std::string, std::string> headers;
  std::string body;
  /// The headers follow a redirect only while it stays on the same host.
  int redirectLimit = 5;

  /// The address without its scheme, host and query: the part that is safe to log.
  std::string Path() const;
};

struct HttpResponse {
  int status = 0;                              ///< 0 when none arrived.
  std::map<std::string, std::string> headers;  ///< By lower-case name.
  std::string body;
  std::string url;             ///< Where the redirects ended.
  std::string error;           ///< Why the exchange broke off; empty when it ran to its end, whatever the status.
  bool isUnreachable = false;  ///< The host could not be found or connected to.

  bool IsSuccess() const { return error.empty() && status < 400; }
};

/// Sends requests without ever making the frame wait. Plain HTTP goes to loopback only; anything else must be HTTPS
/// with a certificate that verifies.
class HttpClient : public Service<HttpClient> {
 public:
  enum class RequestId : std::uint64_t {};
  using Reply = Action<const HttpResponse&>;

  virtual ~HttpClient() = default;

  /// `reply` is called once, from a later `Update`. `Guard` it if it may outlive what it captures.
  virtual RequestId Send(HttpRequest request, Reply reply) = 0;
  /// Abandons the request; its reply is never called. Harmless once it has been.
  virtual void Cancel(RequestId id) = 0;

  /// Once a frame: moves the requests along and delivers those that have ended, in the order sent.
  virtual void Update() = 0;

  /// How many requests are still on the wire.
  virtual std::size_t InFlight() const = 0;
  /// Blocks until none is, or for that many real seconds, and delivers nothing. For quitting and for virtual time.
  virtual void WaitForReplies(double seconds) = 0;
};

}  // namespace Engine
