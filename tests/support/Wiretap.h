#pragma once

#include <algorithm>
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
    return real.Send(std::move(request), std::move(reply));
  }
  void Cancel(RequestId id) override { real.Cancel(id); }
  void Update() override { real.Update(); }
  std::size_t InFlight() const override { return real.InFlight(); }
  void WaitForReplies(double seconds) override { real.WaitForReplies(seconds); }

  std::vector<std::string> paths;
  std::string refusedPath;  ///< The server answers it with an error.
  bool isDown = false;

 private:
  HttpClient& real;
};

}  // namespace Testing
