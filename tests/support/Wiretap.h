#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/http/HttpClient.h"

namespace Testing {

/// Stands in front of the HTTP client while it lives, notes what is asked, and can make it fail.
class Wiretap final : public Engine::HttpClient {
 public:
  explicit Wiretap(HttpClient& real = HttpClient::I()) : real(real) {}

  int Count(std::string_view pathEnd) const {
    return static_cast<int>(std::ranges::count_if(paths, [&](const auto& path) { return path.ends_with(pathEnd); }));
  }

  RequestId Send(Engine::HttpRequest request, Reply reply) override {
    paths.push_back(request.Path());
    if (paths.back().ends_with(refusedPath) && !refusedPath.empty()) request.url += "/unknown";
    if (isDown) request.url = "http://127.0.0.1:1/";  // Nothing listens there.
    for (const auto& [pathEnd, payload] : payloads) {
      if (!paths.back().ends_with(pathEnd)) continue;
      reply = [reply, body = R"({"data":)" + payload + "}"](const auto&) { reply({.status = 200, .body = body}); };
    }
    if (paths.back().ends_with(heldPath) && !heldPath.empty()) {
      reply = [this, reply](const Engine::HttpResponse& response) { held.emplace_back(reply, response); };
    }
    return real.Send(std::move(request), std::move(reply));
  }
  /// Delivers the replies that have been kept back, and keeps no more.
  void Release() {
    heldPath.clear();
    for (const auto& [reply, response] : std::exchange(held, {})) reply(response);
  }
  void Cancel(RequestId id) override { real.Cancel(id); }
  void Update() override { real.Update(); }
  std::size_t InFlight() const override { return real.InFlight(); }
  void WaitForReplies(double seconds) override { real.WaitForReplies(seconds); }

  std::vector<std::string> paths;
  std::string refusedPath;                      ///< The server answers it with an error.
  std::string heldPath;                         ///< The server acts on it, but its reply waits for `Release`.
  std::map<std::string, std::string> payloads;  ///< By the end of a path: the "data" that replaces the server's.
  bool isDown = false;

 private:
  HttpClient& real;
  std::vector<std::pair<Reply, Engine::HttpResponse>> held;
};

}  // namespace Testing
