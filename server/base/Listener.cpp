#include "server/base/Listener.h"

#include <httplib.h>
#include <poll.h>

#include <chrono>
#include <list>
#include <semaphore>

namespace Server {
namespace {

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

/// The head is the request line and the headers. The times count from when the connection was accepted.
constexpr size_t MaxHeadBytes = 16 << 10, MaxRequestBytes = 3 * MaxBodyBytes;
constexpr Clock::duration HeadTime = 5s, ExchangeTime = 30s;
/// How many connections may wait for the rest of their head, and how many are served before the oldest is hurried.
/// All must fit into the usual 1024 descriptors: with none free, nothing more is accepted, and so nothing dropped.
constexpr size_t MaxWaiting = 512, MaxServed = 64, ThreadCount = 2 * MaxServed;
constexpr int PollMilliseconds = 50;

/// The library's own streams limit only the wait for each byte, and read headers for as long as they come.
class Connection final : public httplib::Stream {
 public:
  enum class Head { Awaited, Whole, Lost };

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

  /// Takes in what has come, without waiting for more.
  Head ReadHead() {
    std::array<char, 4096> buffer;
    while (opening.find("\n\r\n") == std::string::npos) {
      const ssize_t count = Receive(buffer.data(), buffer.size());
      if (count == 0) return Head::Awaited;
      if (count < 0 || opening.size() + count > MaxHeadBytes) return Head::Lost;
      opening.append(buffer.data(), count);
    }
    unread = opening;
    return Head::Whole;
  }
  bool IsLate() const { return Clock::now() > start + HeadTime; }

  /// Ends the exchange as soon as it has to wait for the other side.
  void Hurry() {
    isHurried = true;
    shutdown(descriptor, SHUT_RD);
  }

  ssize_t read(char* target, size_t size) override {
    if (const size_t count = unread.copy(target, size); count > 0) {
      unread.remove_prefix(count);
      return static_cast<ssize_t>(count);
    }
    const ssize_t count = Persist(POLLIN, [&] { return Receive(target, size); });
    received += std::max<ssize_t>(count, 0);
    return received <= MaxRequestBytes ? count : -1;
  }

  ssize_t write(const char* data, size_t size) override {
    for (size_t sent = 0; sent < size;) {
      const ssize_t count = Persist(POLLOUT, [&] { return Send(data + sent, size - sent); });
      if (count < 0) return -1;
      sent += count;
    }
    return static_cast<ssize_t>(size);
  }

  bool is_readable() const override { return HasTime(); }
  bool is_writable() const override { return HasTime(); }
  void get_remote_ip_and_port(std::string&, int&) const override {}
  void get_local_ip_and_port(std::string&, int&) const override {}
  socket_t socket() const override { return descriptor; }

 private:
  bool HasTime() const { return !isOver && Clock::now() < start + ExchangeTime; }

  // These two return how many bytes they moved: 0 if it takes a wait, and -1 if the connection has ended.
  ssize_t Receive(char* target, size_t size) {
    ERR_clear_error();
    return Outcome(tls ? SSL_read(tls.get(), target, static_cast<int>(size)) : recv(descriptor, target, size, 0));
  }
  ssize_t Send(const char* data, size_t size) {
    ERR_clear_error();
    return Outcome(tls ? SSL_write(tls.get(), data, static_cast<int>(size))
                       : send(descriptor, data, size, MSG_NOSIGNAL));
  }
  ssize_t Outcome(ssize_t count) const {
    if (count > 0) return count;
    const int error = tls ? SSL_get_error(tls.get(), static_cast<int>(count)) : SSL_ERROR_NONE;
    const bool mustWait = tls ? error == SSL_ERROR_WANT_READ || error == SSL_ERROR_WANT_WRITE
                              : count < 0 && (errno == EAGAIN || errno == EINTR);
    return mustWait ? 0 : -1;
  }

  /// Repeats a transfer until it moves something, or returns -1.
  ssize_t Persist(short event, const auto& transfer) {
    while (HasTime()) {
      const ssize_t count = transfer();
      if (count > 0) return count;
      if (count < 0 || isHurried) break;
      pollfd awaited{.fd = descriptor, .events = event};
      poll(&awaited, 1, PollMilliseconds);
    }
    // Or a game that was cut off would hear that its request was malformed, and not send it again.
    isOver = true;
    return -1;
  }

  const socket_t descriptor;
  const std::unique_ptr<SSL, void (*)(SSL*)> tls;
  const Clock::time_point start = Clock::now();

  std::string opening;  ///< The head, and what came with it.
  std::string_view unread;
  size_t received = 0;  ///< Since then.
  bool isOver = false;
  std::atomic<bool> isHurried = false;
};

/// Gives a connection a thread only once its head is whole. Until then it waits with the accepting thread, where a
/// stranger's thousands cost little and push out only each other.
class Reception final : public httplib::ThreadPool {
 public:
  Reception(const std::atomic<socket_t>& listening, std::function<void(Connection&)> serve)
      : ThreadPool(ThreadCount), listening(listening), serve(std::move(serve)) {}

  void enqueue(std::function<void()> admit) override { admit(); }

  /// Returns when another connection is there to be accepted, or none is left waiting.
  void Admit(std::shared_ptr<Connection> connection) {
    waiting.push_back(std::move(connection));
    pollfd next{.fd = listening, .events = POLLIN};
    // In a rush, looking at all of them for each that comes would take too long.
    if (waiting.size() < MaxWaiting && poll(&next, 1, 0) > 0) return;
    std::vector<pollfd> awaited;
    do {
      awaited.assign(1, next);
      for (const auto& one : waiting) awaited.push_back({.fd = one->socket(), .events = POLLIN});
      poll(awaited.data(), awaited.size(), PollMilliseconds);
      auto polled = awaited.begin();
      std::erase_if(waiting, [&](std::shared_ptr<Connection>& one) {
        const auto head = (++polled)->revents != 0 ? one->ReadHead() : Connection::Head::Awaited;
        if (head == Connection::Head::Whole) Serve(std::move(one));
        return head != Connection::Head::Awaited;
      });
      while (!waiting.empty() && waiting.front()->IsLate()) waiting.pop_front();
      if (waiting.size() == MaxWaiting) waiting.erase(waiting.begin(), std::next(waiting.begin(), MaxWaiting / 2));
    } while (awaited.front().revents == 0 && !waiting.empty() && listening != INVALID_SOCKET);
  }

  void shutdown() override {
    waiting.clear();
    for (const auto& one : served) Hurry(one);
    ThreadPool::shutdown();
  }

 private:
  static void Hurry(const std::weak_ptr<Connection>& connection) {
    if (const auto held = connection.lock()) held->Hurry();
  }

  /// Hurries the oldest exchange if there are too many, so that a thread is always free soon.
  void Serve(std::shared_ptr<Connection> connection) {
    std::erase_if(served, [](const auto& one) { return one.expired(); });
    if (served.size() == MaxServed) {
      Hurry(served.front());
      served.pop_front();
    }
    free.acquire();
    served.push_back(connection);
    ThreadPool::enqueue([this, connection = std::move(connection)]() mutable {
      serve(*connection);
      connection.reset();
      free.release();
    });
  }

  const std::atomic<socket_t>& listening;
  const std::function<void(Connection&)> serve;
  std::list<std::shared_ptr<Connection>> waiting;  ///< Oldest first, as is `served`.
  std::list<std::weak_ptr<Connection>> served;
  std::counting_semaphore<ThreadCount> free{ThreadCount};
};

template <class Base>
class Bounded final : public Base {
 public:
  explicit Bounded(auto... arguments) : Base(arguments...) {
    this->new_task_queue = [this] {
      // The library has bound the port, and lets only five connections wait for their turn.
      ::listen(this->svr_sock_, SOMAXCONN);
      return reception = new Reception(this->svr_sock_, [this](Connection& connection) { Serve(connection); });
    };
  }

 private:
  bool process_and_close_socket(socket_t descriptor) override {
    SSL_CTX* context = nullptr;
    if constexpr (std::is_same_v<Base, httplib::SSLServer>) context = this->ssl_context();
    reception->Admit(std::make_shared<Connection>(descriptor, context));
    return true;
  }

  void Serve(Connection& connection) {
    bool isClosed = false;
    // A short header can ask for a long answer many times over.
    const auto ignoreRanges = [](httplib::Request& request) { request.ranges.clear(); };
    this->process_request(connection, true, isClosed, ignoreRanges);
  }

  Reception* reception = nullptr;  ///< Owned by the library while it listens.
};

}  // namespace

std::unique_ptr<httplib::Server> MakeListener(const Options& options) {
  if (options.certificate.empty()) {
    if (options.host != "127.0.0.1" && options.host != "localhost" && options.host != "::1") {
      throw std::runtime_error("Serving beyond loopback needs a certificate and its private key");
    }
    return std::make_unique<Bounded<httplib::Server>>();
  }
  auto listener =
      std::make_unique<Bounded<httplib::SSLServer>>(options.certificate.c_str(), options.privateKey.c_str());
  if (!listener->is_valid()) throw std::runtime_error("Cannot use the certificate and its private key");
  return listener;
}

}  // namespace Server
