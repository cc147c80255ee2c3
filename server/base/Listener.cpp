#include "server/base/Listener.h"

#include <fmt/format.h>
#include <netdb.h>
#include <netinet/tcp.h>
#include <unistd.h>

#include <algorithm>
#include <stdexcept>

namespace Server {
namespace {

using Clock = Connection::Clock;

/// How many connections there may be, and how many of them with a body still to send, or an answer to take.
constexpr size_t MaxConnections = 512, MaxLarge = 32;
/// For how long one request after another is answered before a look at what else has come.
constexpr std::chrono::milliseconds RoundTime{50};
/// How soon it is noticed that a connection is late, and that the system can open another socket again.
constexpr int IdleMilliseconds = 1000, FullMilliseconds = 1;

std::unique_ptr<SSL_CTX, void (*)(SSL_CTX*)> LoadCertificate(const Options& options) {
  if (options.certificate.empty()) {
    if (options.host != "127.0.0.1" && options.host != "localhost" && options.host != "::1") {
      throw std::runtime_error("Serving beyond loopback needs a certificate and its private key");
    }
    return {nullptr, SSL_CTX_free};
  }
  std::unique_ptr<SSL_CTX, void (*)(SSL_CTX*)> context(SSL_CTX_new(TLS_server_method()), SSL_CTX_free);
  if (SSL_CTX_set_min_proto_version(context.get(), TLS1_2_VERSION) != 1 ||
      SSL_CTX_use_certificate_chain_file(context.get(), options.certificate.c_str()) != 1 ||
      SSL_CTX_use_PrivateKey_file(context.get(), options.privateKey.c_str(), SSL_FILETYPE_PEM) != 1) {
    throw std::runtime_error("Cannot use the certificate and its private key");
  }
  return context;
}

int OpenPort(const Options& options) {
  const addrinfo wanted{.ai_flags = AI_PASSIVE, .ai_socktype = SOCK_STREAM};
  addrinfo* found = nullptr;
  getaddrinfo(options.host.c_str(), std::to_string(options.port).c_str(), &wanted, &found);
  const std::unique_ptr<addrinfo, void (*)(addrinfo*)> addresses(found, [](addrinfo* all) {
    if (all) freeaddrinfo(all);
  });
  for (const addrinfo* address = found; address; address = address->ai_next) {
    const int port = socket(address->ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    const int yes = 1;
    setsockopt(port, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    setsockopt(port, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    if (bind(port, address->ai_addr, address->ai_addrlen) == 0 && listen(port, SOMAXCONN) == 0) return port;
    close(port);
  }
  throw std::runtime_error(fmt::format("Cannot listen on {} port {}", options.host, options.port));
}

std::string UrlOf(const Options& options, int port) {
  sockaddr_storage address{};
  socklen_t size = sizeof address;
  getsockname(port, reinterpret_cast<sockaddr*>(&address), &size);
  std::array<char, NI_MAXSERV> number{};
  getnameinfo(reinterpret_cast<sockaddr*>(&address), size, nullptr, 0, number.data(), number.size(), NI_NUMERICSERV);
  const bool isIpv6 = options.host.find(':') != std::string::npos;
  return fmt::format("{}://{}:{}", options.certificate.empty() ? "http" : "https",
                     isIpv6 ? "[" + options.host + "]" : options.host, number.data());
}

}  // namespace

Listener::Listener(const Options& options, Handler handler)
    : secret(options.launchSecret),
      handler(std::move(handler)),
      context(LoadCertificate(options)),
      port(OpenPort(options)),
      url(UrlOf(options, port)),
      thread([this] { Serve(); }) {}

Listener::~Listener() {
  shutdown(port, SHUT_RDWR);
  thread.join();
  close(port);
}

void Listener::Serve() {
  std::vector<pollfd> polled;
  bool isFull = false;
  do {
    polled.assign(1, {.fd = port, .events = static_cast<short>(isFull ? 0 : POLLIN)});
    for (const Connection& one : connections) polled.push_back(one.Awaited());
    const bool isBehind = std::ranges::count(connections, Stage::Heard, &Connection::At) > 0;
    poll(polled.data(), polled.size(), isBehind ? 0 : isFull ? FullMilliseconds : IdleMilliseconds);
    MoveAlong(polled);
    // Not before the newest have been heard.
    if (isFull) Limit(Stage::Head, connections.size() / 2);
    std::erase_if(connections, [](const Connection& one) { return one.At() == Stage::Over; });
    isFull = !Accept();
  } while ((polled.front().revents & POLLHUP) == 0);  // The port has been shut down.
}

void Listener::MoveAlong(const std::vector<pollfd>& polled) {
  const Clock::time_point now = Clock::now();
  bool hasTime = true;
  auto at = polled.begin();
  for (Connection& one : connections) {
    const bool hasNews = (++at)->revents != 0;
    if (hasNews && one.At() == Stage::Head) one.ReadHead(secret);
    if (hasTime && (one.At() == Stage::Heard || (hasNews && one.At() > Stage::Heard))) {
      one.Attend(handler);
      Limit(Stage::Body, MaxLarge);
      Limit(Stage::Answer, MaxLarge);
      hasTime = Clock::now() < now + RoundTime;
    }
    if (one.IsLate(now)) one.End();
  }
}

/// Ends the oldest at that stage if there are too many, so that strangers push out only each other.
void Listener::Limit(Stage stage, size_t most) {
  size_t count = std::ranges::count(connections, stage, &Connection::At);
  for (auto one = connections.begin(); count > most; ++one) {
    if (one->At() != stage) continue;
    one->End();
    --count;
  }
}

/// Takes in who has come. Returns false if there is no room for more, or the system opens no more sockets.
bool Listener::Accept() {
  while (connections.size() < MaxConnections) {
    const int accepted = accept4(port, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (accepted < 0) return errno == EAGAIN;
    connections.emplace_back(accepted, context.get());
  }
  return false;
}

}  // namespace Server
