/*
 * Sends each request one of two ways: those whose URL begins with `Url` are queued for the
 * server's thread, the rest go to the web client. `Send` keeps the reply in `exchanges` and queues
 * a task, joined by a future. `Serve` runs the tasks one by one, and `Update` calls the replies of
 * finished ones on its caller's thread. The mutex guards only `queue`, so the public methods must
 * not be called from several threads at once.
 */
#include "app/EmbeddedServer.h"

#include <algorithm>

#include "core/utility/StringExtension.h"

namespace Vessil {
namespace {

/// The server's view of a request: its address comes apart as a browser would take it.
Server::Request Open(const HttpRequest& sent) {
  // `Send` has checked the prefix that is cut off here. What follows, say "/a%20b?x=1&y", becomes
  // the path "/a b" and a query with "1" for x and an empty value for y.
  const std::string_view address = std::string_view(sent.url).substr(EmbeddedServer::Url.size());
  const std::size_t pathEnd = std::min(address.find('?'), address.size());
  Server::Request request{.method = sent.method,
                          .path = StringExtension::UrlDecode(address.substr(0, pathEnd)),
                          .headers = {sent.headers.begin(), sent.headers.end()},
                          .body = sent.body};
  // Splits before decoding, so an encoded "&" or "=" stays part of its value. Without a question
  // mark `start` lies past the end and the loop does not run.
  for (std::size_t start = pathEnd + 1; start < address.size();) {
    const std::string_view pair = address.substr(start, address.find('&', start) - start);
    const std::size_t nameEnd = std::min(pair.find('='), pair.size());
    request.query.emplace(StringExtension::UrlDecode(pair.substr(0, nameEnd)),
                          StringExtension::UrlDecode(pair.substr(std::min(nameEnd + 1, pair.size()))));
    start += pair.size() + 1;
  }
  return request;
}

}  // namespace

// `thread` is the last member, so `Serve` finds the others built, and it is joined before they are
// destroyed.
EmbeddedServer::EmbeddedServer(Server::Options options, HttpClient& web)
    : web(web), server(std::move(options)), thread([this](const std::stop_token& stop) { Serve(stop); }) {}

HttpClient::RequestId EmbeddedServer::Send(HttpRequest request, Reply reply) {
  if (!request.url.starts_with(Url)) return web.Send(std::move(request), std::move(reply));
  Work work([this, request = std::move(request)] { return Answer(request); });
  const RequestId id{++lastId};
  // The future must be taken before the task moves into the queue, where the other thread may run
  // it at once.
  exchanges.emplace(id, Exchange{std::move(reply), work.get_future()});
  const std::scoped_lock lock(mutex);
  queue.push_back(std::move(work));
  hasWork.notify_one();
  return id;
}

// Drops the reply but not the task, which still runs, its result unused. The two ranges of ids do
// not overlap, so both sides can be told.
void EmbeddedServer::Cancel(RequestId id) {
  exchanges.erase(id);
  web.Cancel(id);
}

void EmbeddedServer::Update() {
  web.Update();
  // The ids are gathered first because a reply may send or cancel, which would change the map
  // during the loop.
  std::vector<RequestId> ended;
  for (const auto& [id, exchange] : exchanges) {
    if (exchange.HasEnded()) ended.push_back(id);
  }
  for (const RequestId id : ended) {
    // An earlier reply may have cancelled it.
    if (auto entry = exchanges.extract(id)) entry.mapped().reply(entry.mapped().response.get());
  }
}

std::size_t EmbeddedServer::InFlight() const {
  return web.InFlight() + std::ranges::count_if(exchanges, [](const auto& entry) { return !entry.second.HasEnded(); });
}

// One deadline covers both sides: of 2 seconds, if local answers take 0.5, the web client gets the
// other 1.5. Local replies are not called here but in `Update`.
void EmbeddedServer::WaitForReplies(double seconds) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
  for (const auto& [id, exchange] : exchanges) exchange.response.wait_until(end);
  web.WaitForReplies(std::chrono::duration<double>(end - std::chrono::steady_clock::now()).count());
}

HttpResponse EmbeddedServer::Answer(const HttpRequest& request) {
  Server::Response response = server.Answer(Open(request));
  return {.status = response.status,
          .headers = {{"content-type", response.contentType}},
          .body = std::move(response.body),
          .url = request.url};
}

void EmbeddedServer::Serve(const std::stop_token& stop) {
  std::unique_lock lock(mutex);
  // The wait also succeeds when a stop is requested with work still queued, so the second test is
  // what keeps the thread from emptying the queue first.
  while (hasWork.wait(lock, stop, [this] { return !queue.empty(); }) && !stop.stop_requested()) {
    Work next = std::move(queue.front());
    queue.pop_front();
    // Unlocked while the task runs, so `Send` need not wait for an answer in progress.
    lock.unlock();
    next();
    lock.lock();
  }
}

}  // namespace Vessil
