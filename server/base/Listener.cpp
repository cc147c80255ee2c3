#include "server/base/Listener.h"

#include <httplib.h>
#include <poll.h>

#include <chrono>
#include <semaphore>

namespace Server {
namespace {

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

/// The head is the request line and the headers. The times count from the start of the connection's turn.
constexpr size_t MaxHeadBytes = 16 << 10, MaxRequestBytes = 3 * MaxBodyBytes;
constexpr Clock::duration HeadTime = 5s, HeadTimeInCrowd = 500ms, ExchangeTime = 30s;
constexpr int PollMilliseconds = 50;

/// A thread for each connection, with many to spare for slow ones.
class Threads final : public httplib::ThreadPool {
 public:
  explicit Threads(std::atomic<bool>& isCrowded) : ThreadPool(Count), isCrowded(isCrowded) {}

  /// Returns only when a thread is free. Until then the other connections wait in the system's queue, where they take
  /// no file descriptors from the game.
  void enqueue(std::function<void()> serve) override {
    if (!free.try_acquire()) {
      isCrowded = true;
      free.acquire();
      isCrowded = false;
    }
    ThreadPool::enqueue([this, serve = std::move(serve)] {
      serve();
      free.release();
    });
  }

 private:
  static constexpr int Count = 128;

  std::atomic<bool>& isCrowded;
  std::counting_semaphore<Count> free{Count};
};

/// The library's own streams limit only the wait for each byte, and read headers for as long as they come.
class Connection final : public httplib::Stream {
 public:
  /// `context` is null for plain HTTP.
  Connection(socket_t descriptor, SSL_CTX* context, const std::atomic<socket_t>& listening,
             const std::atomic<bool>& isCrowded)
      : descriptor(descriptor),
        tls(context ? SSL_new(context) : nullptr, SSL_free),
        listening(listening),
        isCrowded(isCrowded) {
    fcntl(descriptor, F_SETFL, fcntl(descriptor, F_GETFL) | O_NONBLOCK);
    if (!tls) return;
    SSL_set_fd(tls.get(), descriptor);
    SSL_set_accept_state(tls.get());
  }

  ~Connection() override {
    if (tls && SSL_is_init_finished(tls.get())) SSL_shutdown(tls.get());
    shutdown(descriptor, SHUT_RDWR);
    close(descriptor);
  }

  ssize_t read(char* target, size_t size) override {
    if (unread.empty()) {
      const ssize_t count = Persist(POLLIN, [&] {
        return tls ? SSL_read(tls.get(), buffer.data(), static_cast<int>(buffer.size()))
                   : recv(descriptor, buffer.data(), buffer.size(), 0);
      });
      if (count <= 0) return count;
      unread = {buffer.data(), static_cast<size_t>(count)};
    }
    const size_t count = unread.copy(target, size);
    unread.remove_prefix(count);
    // The head ends with an empty line.
    for (size_t i = 0; isInHead && i < count; ++i) {
      lastThree = {lastThree[1], lastThree[2], target[i]};
      isInHead = lastThree != std::array{'\n', '\r', '\n'};
    }
    received += count;
    return received <= (isInHead ? MaxHeadBytes : MaxRequestBytes) ? static_cast<ssize_t>(count) : -1;
  }

  ssize_t write(const char* data, size_t size) override {
    for (size_t sent = 0; sent < size;) {
      const ssize_t count = Persist(POLLOUT, [&] {
        return tls ? SSL_write(tls.get(), data + sent, static_cast<int>(size - sent))
                   : send(descriptor, data + sent, size - sent, MSG_NOSIGNAL);
      });
      if (count <= 0) return -1;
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
  bool HasTime() const {
    const Clock::duration headTime = isCrowded ? HeadTimeInCrowd : HeadTime;
    return Clock::now() < start + (isInHead ? headTime : ExchangeTime);
  }

  /// Repeats a transfer for as long as it would block. `event` is what it waits for without TLS.
  ssize_t Persist(short event, const auto& transfer) {
    while (HasTime()) {
      ERR_clear_error();
      const ssize_t count = transfer();
      if (count > 0) return count;
      if (tls) {
        const int error = SSL_get_error(tls.get(), static_cast<int>(count));
        if (error != SSL_ERROR_WANT_READ && error != SSL_ERROR_WANT_WRITE) return -1;
        event = error == SSL_ERROR_WANT_READ ? POLLIN : POLLOUT;
      } else if (count == 0 || (errno != EAGAIN && errno != EINTR)) {
        return count;
      }
      pollfd awaited{.fd = descriptor, .events = event};
      if (poll(&awaited, 1, PollMilliseconds) == 0 && listening == INVALID_SOCKET) break;
    }
    return -1;
  }

  const socket_t descriptor;
  const std::unique_ptr<SSL, void (*)(SSL*)> tls;
  const std::atomic<socket_t>& listening;  ///< Invalid once the server is stopping.
  const std::atomic<bool>& isCrowded;      ///< Others wait for a thread.
  const Clock::time_point start = Clock::now();

  std::array<char, 4096> buffer;
  std::string_view unread;
  size_t received = 0;
  std::array<char, 3> lastThree{};
  bool isInHead = true;
};

template <class Base>
class Bounded final : public Base {
 public:
  explicit Bounded(auto... arguments) : Base(arguments...) {
    this->new_task_queue = [this] {
      // The library has bound the port, and lets only five connections wait for their turn.
      ::listen(this->svr_sock_, SOMAXCONN);
      return new Threads(isCrowded);
    };
  }

 private:
  bool process_and_close_socket(socket_t descriptor) override {
    SSL_CTX* context = nullptr;
    if constexpr (std::is_same_v<Base, httplib::SSLServer>) context = this->ssl_context();
    Connection connection(descriptor, context, this->svr_sock_, isCrowded);
    bool isClosed = false;
    // A short header can ask for a long answer many times over.
    const auto ignoreRanges = [](httplib::Request& request) { request.ranges.clear(); };
    return this->process_request(connection, true, isClosed, ignoreRanges);
  }

  std::atomic<bool> isCrowded = false;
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
