#include "drive/TestNetwork.h"

#include <fmt/format.h>

#include <ranges>

namespace Drive {

using namespace Engine;

/// In real seconds. A server that takes longer is left to the game's own time-out.
constexpr double LongestWait = 30;

namespace {

/// The path as the REST clients name it, without the "/prod" of their base address.
std::string ResourcePath(const std::string& path) {
  constexpr std::string_view base = "/prod";
  return path.starts_with(base) ? path.substr(base.size()) : path;
}

/// A refusal in the server's own form; without a body, every status would read as "not JSON".
std::string RefusalBody(int status) { return fmt::format(R"({{"errCode":{}00}})", status); }

}  // namespace

HttpClient::RequestId TestNetwork::Send(HttpRequest request, Reply reply) {
  const RequestId id{++lastId};
  exchanges[id].reply = std::move(reply);
  const std::string summary = request.method + " " + ResourcePath(request.Path());
  const auto answer = [this, id, summary](const HttpResponse& response) {
    Trace(summary, response.status);
    if (const auto found = exchanges.find(id); found != exchanges.end()) found->second.response = response;
  };

  using enum NetworkFault::Kind;
  switch (const NetworkFault fault = FaultFor(request.Path()); fault.kind) {
    case Down: answer({.error = "the network is down", .isUnreachable = true}); break;
    case Status: answer({.status = fault.status, .body = RefusalBody(fault.status), .url = request.url}); break;
    case Hang: Trace(summary, 0); break;
    case None:
      // One at a time, so that the server sees requests in the same order on every run.
      real.Send(std::move(request), answer);
      real.WaitForReplies(LongestWait);
      real.Update();
      break;
  }
  return id;
}

void TestNetwork::Update() {
  real.Update();
  std::vector<RequestId> ended;
  for (const auto& [id, exchange] : exchanges) {
    if (exchange.response) ended.push_back(id);
  }
  for (const RequestId id : ended) {
    // An earlier reply may have cancelled it.
    if (const auto entry = exchanges.extract(id)) entry.mapped().reply(*entry.mapped().response);
  }
}

NetworkFault TestNetwork::FaultFor(const std::string& path) const {
  for (const NetworkFault& fault : faults | std::views::reverse) {
    if (ResourcePath(path).starts_with(ResourcePath(fault.path))) return fault;
  }
  return {};
}

void TestNetwork::Trace(const std::string& request, int status) const {
  if (trace) *trace << request << ' ' << status << std::endl;
}

}  // namespace Drive
