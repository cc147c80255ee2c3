/*
 * Runs HTTP requests over one curl multi handle, which `Pump` moves along. Each `Transfer` owns
 * one request: it checks the address, sets up an easy handle, gathers the response, and then
 * either ends or begins again for a redirect. A null easy handle marks a transfer as ended,
 * whether it was refused or has run its course. `Update` hands ended transfers to their replies,
 * while `WaitForReplies` only pumps and leaves delivery to a later `Update`.
 */
#include "engine/http/backend/CurlHttpClient.h"

#include <curl/curl.h>

#include <algorithm>
#include <chrono>

namespace Engine {
namespace {

// 32 MiB. The count starts again with each redirect, since `Begin` empties the body.
constexpr std::size_t MaxBodyBytes = 32 << 20;
/// Callers set their own, shorter limits; this one only frees what they have forgotten.
constexpr long GiveUpSeconds = 120;
constexpr int PollMilliseconds = 20;

/// A part of an address as curl itself will read it; empty if the address is malformed.
std::string UrlPart(const std::string& url, CURLUPart part, unsigned flags = 0) {
  const std::unique_ptr<CURLU, void (*)(CURLU*)> parsed(curl_url(), curl_url_cleanup);
  char* text = nullptr;
  // Both calls return nonzero on failure, and asking for a part that the address lacks is a
  // failure too.
  if (curl_url_set(parsed.get(), CURLUPART_URL, url.c_str(), 0) || curl_url_get(parsed.get(), part, &text, flags)) {
    return {};
  }
  // The temporary owner frees curl's text only after the returned string has copied it.
  return std::unique_ptr<char, void (*)(void*)>(text, curl_free).get();
}

bool IsLoopback(const std::string& url) {
  const std::string host = UrlPart(url, CURLUPART_HOST);
  // curl leaves the brackets on an IPv6 host, hence their place in the comparison.
  return host == "127.0.0.1" || host == "localhost" || host == "[::1]";
}

// Fills in the scheme's usual port, so an HTTPS address with port 443 equals one with no port. A
// different scheme or port makes a different origin even on the same host.
std::string Origin(const std::string& url) {
  return UrlPart(url, CURLUPART_SCHEME) + "://" + UrlPart(url, CURLUPART_HOST) + ':' +
         UrlPart(url, CURLUPART_PORT, CURLU_DEFAULT_PORT);
}

}  // namespace

/// One request from sending to delivery. It follows redirects itself, so that every hop meets the rule on plain HTTP
/// and no token or password is handed to another host.
class CurlHttpClient::Transfer {
 public:
  Transfer(CURLM* multi, RequestId id, HttpRequest request, Reply reply)
      : id(id), reply(std::move(reply)), multi(multi), request(std::move(request)) {
    // A refused request never gets an easy handle, so it counts as ended from the start and its
    // error reaches the reply through `Update` like any other.
    Begin();
  }
  // curl holds pointers to this object's response and request bodies, so it must stay at one
  // address; the client therefore keeps transfers by pointer.
  Transfer(const Transfer&) = delete;
  ~Transfer() { Release(); }

  bool IsOnTheWire() const { return easy != nullptr; }
  bool Uses(const CURL* handle) const { return easy == handle; }

  void Finish(CURLcode result) {
    long status = 0;
    char* location = nullptr;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    curl_easy_getinfo(easy, CURLINFO_REDIRECT_URL, &location);
    // Copied because the text belongs to the easy handle, which `Release` destroys.
    const std::string next = location ? location : "";
    // The -1 asks for the headers of the handle's last request. When a name repeats, the last
    // value wins.
    for (curl_header* header = nullptr; (header = curl_easy_nextheader(easy, CURLH_HEADER, -1, header));) {
      std::string name = header->name;
      std::ranges::transform(name, name.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
      response.headers[name] = header->value;
    }
    // Has to precede `Redirect`, whose `Begin` puts a new handle and header list into the same
    // members.
    Release();

    response.status = static_cast<int>(status);
    if (result != CURLE_OK) {
      response.error = curl_easy_strerror(result);
      response.isUnreachable = result == CURLE_COULDNT_CONNECT || result == CURLE_COULDNT_RESOLVE_HOST ||
                               result == CURLE_COULDNT_RESOLVE_PROXY;
    } else if (!next.empty()) {
      Redirect(next);
    }
  }

  const RequestId id;
  const Reply reply;
  HttpResponse response;

 private:
  void Begin() {
    // Clears what an earlier hop left, so the reply sees the headers and body of the last hop
    // only.
    response = {.url = request.url};
    if (!IsAllowed(request.url)) {
      response.error = "Only HTTPS, or HTTP to this machine, is allowed";
      return;
    }
    for (const auto& [name, value] : request.headers) {
      // A line break would end this header and start another. The list built so far is freed by
      // `Release`.
      if (value.find_first_of("\r\n") != std::string::npos) {
        response.error = "A header holds a line break";
        return;
      }
      // curl takes `name:` with no value as an order to drop that header; `name;` sends it empty.
      headers = curl_slist_append(headers, (value.empty() ? name + ';' : name + ": " + value).c_str());
    }
    // Removes curl's own `Expect` header, which can hold a larger body back until the server
    // answers with 100.
    headers = curl_slist_append(headers, "Expect:");

    easy = curl_easy_init();
    curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_TIMEOUT, GiveUpSeconds);
    // Or abandoning a request would wait for its name lookup.
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &Transfer::Receive);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &response.body);
    if (IsLoopback(request.url)) curl_easy_setopt(easy, CURLOPT_PROXY, "");
    if (request.method == "POST") {
      // curl does not copy the body, so `request.body` must stay unchanged until `Release`. The
      // explicit size lets it contain zero bytes.
      curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
      curl_easy_setopt(easy, CURLOPT_POSTFIELDS, request.body.data());
    }
    curl_multi_add_handle(multi, easy);
  }

  void Redirect(const std::string& url) {
    // With a limit of 5, five redirects are followed and the sixth ends in an error.
    if (request.redirectLimit-- <= 0) {
      response.error = "Too many redirects";
      return;
    }
    // Only 307 and 308 preserve the method. After the others a POST goes on as a GET, and `Begin`
    // then leaves the body out.
    if (response.status != 307 && response.status != 308) request.method = "GET";
    if (Origin(url) != Origin(request.url)) {
      if (request.method == "POST") {
        response.error = "A request's body is not sent on to another host";
        return;
      }
      // They stay gone for the rest of the chain, even if a later hop leads back to the first
      // host.
      request.headers.clear();
    }
    request.url = url;
    Begin();
  }

  // Detaches the handle before destroying it, and frees the header list last because the handle
  // refers to it. A second call does nothing, as both members are null by then.
  void Release() {
    if (easy) curl_multi_remove_handle(multi, easy);
    curl_easy_cleanup(std::exchange(easy, nullptr));
    curl_slist_free_all(std::exchange(headers, nullptr));
  }

  static std::size_t Receive(char* data, std::size_t, std::size_t size, void* target) {
    auto& body = *static_cast<std::string*>(target);
    // Taking fewer bytes than offered makes curl abort the transfer, and `Finish` then reports a
    // write error.
    if (body.size() + size > MaxBodyBytes) return 0;
    body.append(data, size);
    return size;
  }

  CURLM* multi;
  HttpRequest request;
  CURL* easy = nullptr;
  curl_slist* headers = nullptr;
};

bool CurlHttpClient::IsAllowed(const std::string& url) {
  const std::string scheme = UrlPart(url, CURLUPART_SCHEME);
  return scheme == "https" || (scheme == "http" && IsLoopback(url));
}

CurlHttpClient::CurlHttpClient() {
  curl_global_init(CURL_GLOBAL_DEFAULT);
  multi = curl_multi_init();
}

CurlHttpClient::~CurlHttpClient() {
  // Transfers detach themselves from `multi` when destroyed, so they must go before it does.
  transfers.clear();
  curl_multi_cleanup(multi);
  curl_global_cleanup();
}

HttpClient::RequestId CurlHttpClient::Send(HttpRequest request, Reply reply) {
  // Ids only rise and new transfers go to the back, so the list is in the order sent and `Update`
  // can tell newer requests by comparing ids.
  const RequestId id{++lastId};
  transfers.push_back(std::make_unique<Transfer>(multi, id, std::move(request), std::move(reply)));
  return id;
}

void CurlHttpClient::Cancel(RequestId id) {
  std::erase_if(transfers, [&](const auto& transfer) { return transfer->id == id; });
}

void CurlHttpClient::Update() {
  if (transfers.empty()) return;
  Pump();
  // A reply may send and cancel requests, so look afresh each time; what it sends waits for the next update.
  const RequestId newest{lastId};
  while (true) {
    const auto next =
        std::ranges::find_if(transfers, [&](const auto& t) { return !t->IsOnTheWire() && t->id <= newest; });
    if (next == transfers.end()) return;
    // Taken off the list before the reply runs, because the reply may change the list, yet kept
    // alive until the reply returns.
    const std::unique_ptr<Transfer> ended = std::move(*next);
    transfers.erase(next);
    ended->reply(ended->response);
  }
}

std::size_t CurlHttpClient::InFlight() const { return std::ranges::count_if(transfers, &Transfer::IsOnTheWire); }

void CurlHttpClient::WaitForReplies(double seconds) {
  if (InFlight() == 0) return;
  const auto deadline = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
  // A redirected transfer is back on the wire before `Pump` returns, so the wait covers the whole
  // chain.
  for (Pump(); InFlight() > 0 && std::chrono::steady_clock::now() < deadline; Pump()) {
    curl_multi_poll(multi, nullptr, 0, PollMilliseconds, nullptr);
  }
}

void CurlHttpClient::Pump() {
  int count = 0;
  curl_multi_perform(multi, &count);
  while (const CURLMsg* message = curl_multi_info_read(multi, &count)) {
    const auto ended = std::ranges::find_if(transfers, [&](const auto& t) { return t->Uses(message->easy_handle); });
    // `Finish` removes the easy handle, after which `message` is no longer valid; the result is
    // therefore passed by value.
    if (message->msg == CURLMSG_DONE && ended != transfers.end()) (*ended)->Finish(message->data.result);
  }
}

}  // namespace Engine
