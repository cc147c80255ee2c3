#pragma once

#include <memory>
#include <vector>

#include "engine/http/HttpClient.h"

namespace Engine {

/// `HttpClient` on libcurl's multi interface, polled from the game thread.
class CurlHttpClient final : public HttpClient {
 public:
  CurlHttpClient();
  ~CurlHttpClient() override;

  /// Whether it sends anything to such an address.
  static bool IsAllowed(const std::string& url);

  RequestId Send(HttpRequest request, Reply reply) override;
  void Cancel(RequestId id) override;
  void Update() override;
  std::size_t InFlight() const override;
  void WaitForReplies(double seconds) override;

 private:
  class Transfer;

  void Pump();

  void* multi;
  std::vector<std::unique_ptr<Transfer>> transfers;
  std::uint64_t lastId = 0;
};

}  // namespace Engine
