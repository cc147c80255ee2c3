#include "server/base/Listener.h"

#include <httplib.h>
#include <poll.h>

#include <algorithm>
#include <chrono>
#include <list>

#include "server/base/Secrets.h"

namespace Server {
namespace {

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

/// A body may be larger than the router takes, so that its sender hears the refusal.
constexpr size_t MaxHeadBytes = 16 << 10, MaxRequestBytes = 2 * MaxBodyBytes;
/// Counted from when the connection was accepted.
constexpr Clock::duration HeadTime = 5s, ExchangeTime = 30s;
/// How many connections there may be, and how many of them with a body still to send, or an answer to take. All must
/// fit into the usual 1024 descriptors.
constexpr size_t MaxConnections = 512, MaxLarge = 32;
/// For how long one request after another is answered before a look at what else has come.
constexpr std::chrono::milliseconds RoundTime = 50ms;

/// What follows `name` in the head, up to the end of its line.
std::string_view HeaderIn(std::string_view head, std::string_view name) {
  const auto isSame = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
  const auto found = std::ranges::search(head, name, isSame);
  return {found.end(), std::ranges::find(found.end(), head.end(), '\r')};
}

/// One request and its answer, both held in memory, so that the library never waits for the other side.
class Connection final : public httplib::Stream {
 public:
  /// The head is the request line and the headers. `Heard` means that it is whole, and nothing is done about it yet.
  enum class Stage { Over, Head, Heard, Body, Answer };

  /// `context` is null for plain HTTP.
  Connection(socket_t descriptor, SSL_CTX* context)
      : descriptor(descriptor), tls(context ? SSL_new(context) : nullptr, SSL_free) {
    fcntl(descriptor, F_SETFL, O_NONBLOCK);
    if (!tls) return;
    SSL_set_fd(tls.get(), descriptor);
    SSL_set_accept_state(tls.get());
  }

  ~Connection() override {
    if (tls && SSL_is_init_finished(tls.get())) SSL_shutdown(tls.get());
    shutdown(descriptor, SHUT_RDWR);
    close(descriptor);
  }

  Stage At() const { return stage; }
  bool IsLate(Clock::time_point now) const { return now > start + (stage == Stage::Head ? HeadTime : ExchangeTime); }
  pollfd Awaited() const {
    return {.fd = descriptor, .events = static_cast<short>(stage == Stage::Answer ? POLLOUT : POLLIN)};
  }

  /// Reads what has come of the head. If there is a secret, a body will be awaited only from who knows it.
  void ReadHead(const std::string& secret) {
    if (!Receive()) return End();
    const size_t end = request.find("\n\r\n");
    if (std::min(end, request.size()) > MaxHeadBytes) return End();
    if (end == request.npos) return;
    const std::string_view head(request.data(), end);
    const bool isWelcome = secret.empty() || Secrets::Equal(HeaderIn(head, "\nLaunch-Secret: "), secret);
    const std::string length(HeaderIn(head, "\nContent-Length:"));
    requestSize = end + 3 + (isWelcome ? std::strtoul(length.c_str(), nullptr, 10) : 0);
    if (requestSize > MaxRequestBytes) return End();
    stage = Stage::Heard;
  }

  /// Takes in the body, has the request answered, and sends the answer, as far as that goes without waiting.
  void Attend(const std::function<void(Connection&)>& answer) {
    if (stage != Stage::Answer) {
      stage = Stage::Body;
      // Here a client that has left is noticed, before there is any work for it.
      if (!Receive()) return End();
      if (request.size() < requestSize) return;
      stage = Stage::Answer;
      answer(*this);
      request = {};
    }
    Send();
  }

  void End() {
    stage = Stage::Over;
    request = response = {};
  }

  ssize_t read(char* target, size_t size) override {
    const size_t count = request.copy(target, size, taken);
    taken += count;
    return static_cast<ssize_t>(count);
  }
  ssize_t write(const char* data, size_t size) override {
    response.append(data, size);
    return static_cast<ssize_t>(size);
  }
  bool is_readable() const override { return true; }
  bool is_writable() const override { return true; }
  void get_remote_ip_and_port(std::string&, int&) const override {}
  void get_local_ip_and_port(std::string&, int&) const override {}
  socket_t socket() const override { return descriptor; }

 private:
  /// Takes in what has come. Returns false if the client has left.
  bool Receive() {
    std::array<char, 1 << 16> buffer;
    while (request.size() <= requestSize) {
      ERR_clear_error();
      const ssize_t count = Outcome(tls ? SSL_read(tls.get(), buffer.data(), buffer.size())
                                        : recv(descriptor, buffer.data(), buffer.size(), 0));
      if (count <= 0) return count == 0;
      request.append(buffer.data(), count);
    }
    return true;
  }

  void Send() {
    while (sent < response.size()) {
      ERR_clear_error();
      const char* rest = response.data() + sent;
      const size_t size = response.size() - sent;
      const ssize_t count = Outcome(tls ? SSL_write(tls.get(), rest, static_cast<int>(size))
                                        : send(descriptor, rest, size, MSG_NOSIGNAL));
      if (count == 0) return;
      if (count < 0) break;
      sent += count;
    }
    End();
  }

  /// How many bytes a transfer has moved: 0 if it takes a wait, and -1 if the connection has ended.
  ssize_t Outcome(ssize_t count) const {
    if (count > 0) return count;
    const int error = tls ? SSL_get_error(tls.get(), static_cast<int>(count)) : SSL_ERROR_NONE;
    const bool mustWait = tls ? error == SSL_ERROR_WANT_READ || error == SSL_ERROR_WANT_WRITE
                              : count < 0 && (errno == EAGAIN || errno == EINTR);
    return mustWait ? 0 : -1;
  }

  const socket_t descriptor;
  const std::unique_ptr<SSL, void (*)(SSL*)> tls;
  const Clock::time_point start = Clock::now();

  Stage stage = Stage::Head;
  std::string request, response;
  size_t requestSize = MaxHeadBytes;  ///< While the head is not whole, the most that it may have.
  size_t taken = 0, sent = 0;
};

/// Has the library do everything on its accepting thread.
class SameThread final : public httplib::TaskQueue {
  void enqueue(std::function<void()> task) override { task(); }
  void shutdown() override {}
};

/// Moves all connections along together, and waits for none of them.
template <class Base>
class Bounded final : public Base {
 public:
  explicit Bounded(std::string secret, auto... arguments) : Base(arguments...), secret(std::move(secret)) {
    this->new_task_queue = [this] {
      // The library has bound the port, and lets only five connections wait for their turn.
      ::listen(this->svr_sock_, SOMAXCONN);
      return new SameThread;
    };
  }

 private:
  using Stage = Connection::Stage;

  /// Returns when another connection is there to be accepted, or none is left.
  bool process_and_close_socket(socket_t accepted) override {
    SSL_CTX* context = nullptr;
    if constexpr (std::is_same_v<Base, httplib::SSLServer>) context = this->ssl_context();
    connections.emplace_back(accepted, context);

    std::vector<pollfd> polled;
    do {
      const bool hasRoom = connections.size() < MaxConnections;
      polled.assign(1, {.fd = this->svr_sock_, .events = static_cast<short>(hasRoom ? POLLIN : 0)});
      // In a rush, looking at all of them for each that comes would take too long.
      if (poll(polled.data(), 1, 0) > 0) break;
      for (const Connection& one : connections) polled.push_back(one.Awaited());
      const bool isBehind = std::ranges::count(connections, Stage::Heard, &Connection::At) > 0;
      poll(polled.data(), polled.size(), isBehind ? 0 : RoundTime.count());
      MoveAlong(polled);
    } while (!connections.empty() && this->svr_sock_ != INVALID_SOCKET);
    return true;
  }

  void MoveAlong(const std::vector<pollfd>& polled) {
    const Clock::time_point now = Clock::now();
    bool hasTime = true;
    auto at = polled.begin();
    for (Connection& one : connections) {
      const bool hasNews = (++at)->revents != 0;
      if (hasNews && one.At() == Stage::Head) one.ReadHead(secret);
      if (hasTime && (one.At() == Stage::Heard || (hasNews && one.At() > Stage::Heard))) {
        one.Attend([this](Connection& connection) { Answer(connection); });
        Limit(Stage::Body, MaxLarge);
        Limit(Stage::Answer, MaxLarge);
        hasTime = Clock::now() < now + RoundTime;
      }
      if (one.IsLate(now)) one.End();
    }
    if (connections.size() >= MaxConnections) Limit(Stage::Head, MaxConnections / 2);
    std::erase_if(connections, [](const Connection& one) { return one.At() == Stage::Over; });
  }

  /// Ends the oldest at that stage if there are too many, so that strangers push out only each other.
  void Limit(Stage stage, ptrdiff_t most) {
    auto excess = std::ranges::count(connections, stage, &Connection::At) - most;
    for (auto one = connections.begin(); excess > 0; ++one) {
      if (one->At() != stage) continue;
      one->End();
      --excess;
    }
  }

  void Answer(Connection& connection) {
    bool isClosed = false;
    this->process_request(connection, true, isClosed, [](httplib::Request& request) {
      // A short header can ask for a long answer many times over, or for seconds of packing and unpacking.
      request.ranges.clear();
      for (const char* name : {"Accept-Encoding", "Content-Encoding", "Content-Type"}) request.headers.erase(name);
    });
  }

  const std::string secret;
  std::list<Connection> connections;  ///< Oldest first.
};

}  // namespace

std::unique_ptr<httplib::Server> MakeListener(const Options& options) {
  if (options.certificate.empty()) {
    if (options.host != "127.0.0.1" && options.host != "localhost" && options.host != "::1") {
      throw std::runtime_error("Serving beyond loopback needs a certificate and its private key");
    }
    return std::make_unique<Bounded<httplib::Server>>(options.launchSecret);
  }
  auto listener = std::make_unique<Bounded<httplib::SSLServer>>(options.launchSecret, options.certificate.c_str(),
                                                                options.privateKey.c_str());
  if (!listener->is_valid()) throw std::runtime_error("Cannot use the certificate and its private key");
  return listener;
}

}  // namespace Server
