#pragma once

#include <condition_variable>
#include <deque>
#include <future>
#include <map>
#include <mutex>
#include <thread>

#include "core/Namespaces.h"
#include "engine/http/HttpClient.h"
#include "server/LocalServer.h"

namespace Vessil {

/// The game's own server, which is a function on a thread of its own, so no other program can reach it. It answers what
/// is sent to `Url`, and hands the rest to the client for the web.
class EmbeddedServer final : public HttpClient {
 public:
  /// No host can ever have this name, so nothing meant for the server goes astray.
  static constexpr std::string_view Url = "http://quillo.invalid";

  /// Throws `std::runtime_error`, worded for the player, when the database cannot be opened.
  EmbeddedServer(Server::Options options, HttpClient& web);

  RequestId Send(HttpRequest request, Reply reply) override;
  void Cancel(RequestId id) override;
  void Update() override;
  std::size_t InFlight() const override;
  void WaitForReplies(double seconds) override;

 private:
  struct Exchange {
    Reply reply;
    std::future<HttpResponse> response;

    bool HasEnded() const { return response.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
  };
  using Work = std::packaged_task<HttpResponse()>;

  HttpResponse Answer(const HttpRequest& request);
  void Serve(const std::stop_token& stop);

  HttpClient& web;
  std::map<RequestId, Exchange> exchanges;
  std::uint64_t lastId = std::uint64_t{1} << 63;  ///< Beyond those of `web`.

  Server::LocalServer server;
  std::mutex mutex;
  std::condition_variable_any hasWork;
  std::deque<Work> queue;
  std::jthread thread;
};

}  // namespace Vessil
