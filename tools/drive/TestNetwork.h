#pragma once

#include <map>
#include <optional>
#include <ostream>
#include <vector>

#include "engine/http/HttpClient.h"

namespace Drive {

/// Requests whose path begins with `path` fail in this way.
struct NetworkFault {
  enum class Kind { None, Down, Hang, Status };

  Kind kind = Kind::None;
  int status = 0;
  std::string path;
};

/// Stands in for the game's HTTP client while it lives. It fails the requests that a script wants failed, hands the
/// rest to the real client and waits for them, so that no virtual time passes while one is on the wire.
class TestNetwork final : public Engine::HttpClient {
 public:
  /// The last fault that matches a request decides. `trace` may be null.
  TestNetwork(HttpClient& real, const std::vector<NetworkFault>& faults, std::ostream* trace)
      : real(real), faults(faults), trace(trace) {}

  RequestId Send(Engine::HttpRequest request, Reply reply) override;
  void Cancel(RequestId id) override { exchanges.erase(id); }
  void Update() override;
  std::size_t InFlight() const override { return real.InFlight(); }
  void WaitForReplies(double seconds) override { real.WaitForReplies(seconds); }

 private:
  struct Exchange {
    Reply reply;
    std::optional<Engine::HttpResponse> response;
  };

  NetworkFault FaultFor(const std::string& path) const;
  void Trace(const std::string& request, int status) const;

  HttpClient& real;
  const std::vector<NetworkFault>& faults;
  std::ostream* trace;
  std::map<RequestId, Exchange> exchanges;
  std::uint64_t lastId = 0;
};

}  // namespace Drive
