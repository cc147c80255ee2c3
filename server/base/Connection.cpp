#include "server/base/Connection.h"

#include <openssl/err.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <cstdlib>

#include "server/base/Secrets.h"

namespace Server {
namespace {

using namespace std::chrono_literals;

/// A body may be larger than the server takes, so that its sender hears the refusal.
constexpr size_t MaxHeadBytes = 16 << 10, MaxSentBytes = 2 * MaxBodyBytes;
/// Counted from when the connection was accepted.
constexpr Connection::Clock::duration HeadTime = 5s, ExchangeTime = 30s;
/// A client can send small pieces faster than they are read, and the others wait meanwhile.
constexpr int MaxReadsAtOnce = 16;

}  // namespace

Connection::Connection(int descriptor, SSL_CTX* context)
    : descriptor(descriptor), tls(context ? SSL_new(context) : nullptr, SSL_free), requestSize(MaxHeadBytes) {
  if (!tls) return;
  SSL_set_fd(tls.get(), descriptor);
  SSL_set_accept_state(tls.get());
  // Otherwise one read goes on for as long as a client renews its keys.
  SSL_clear_mode(tls.get(), SSL_MODE_AUTO_RETRY);
}

Connection::~Connection() {
  if (tls && SSL_is_init_finished(tls.get())) SSL_shutdown(tls.get());
  close(descriptor);
}

bool Connection::IsLate(Clock::time_point now) const {
  return now > start + (stage == Stage::Head ? HeadTime : ExchangeTime);
}

pollfd Connection::Awaited() const {
  return {.fd = descriptor, .events = static_cast<short>(stage == Stage::Answer ? POLLOUT : POLLIN)};
}

void Connection::ReadHead(const std::string& secret) {
  if (!Receive()) return End();
  headSize = request.find("\r\n\r\n");
  if (std::min(headSize, request.size()) > MaxHeadBytes) return End();
  if (headSize == request.npos) return;
  headSize += 4;
  const std::string_view head(request.data(), headSize);
  // The length of such a body comes piece by piece.
  if (!HeaderIn(head, "Transfer-Encoding").empty()) return End();
  size_t bodySize = 0;
  if (secret.empty() || Secrets::Equal(HeaderIn(head, "Launch-Secret"), secret)) {
    // What is no length reads as 0, and a negative one as far too much.
    bodySize = std::strtoull(std::string(HeaderIn(head, "Content-Length")).c_str(), nullptr, 10);
  }
  if (bodySize > MaxSentBytes) return End();
  requestSize = headSize + bodySize;
  stage = Stage::Heard;
}

void Connection::Attend(const std::function<Response(const Request&)>& answer) {
  if (stage != Stage::Answer) {
    stage = Stage::Body;
    // Here a client that has left is noticed, before there is any work for it.
    if (!Receive()) return End();
    if (request.size() < requestSize) return;
    stage = Stage::Answer;
    const std::string_view whole = std::string_view(request).substr(0, requestSize);
    response = Write(answer(ParseRequest(whole.substr(0, headSize), std::string(whole.substr(headSize)))));
    request = {};
  }
  Send();
}

void Connection::End() {
  stage = Stage::Over;
  request = response = {};
}

/// Takes in what has come, or the first of it. Returns false if the client has left.
bool Connection::Receive() {
  std::array<char, 1 << 16> buffer;
  for (int reads = 0; reads < MaxReadsAtOnce && request.size() <= requestSize; ++reads) {
    ERR_clear_error();
    const ssize_t count = Outcome(tls ? SSL_read(tls.get(), buffer.data(), buffer.size())
                                      : recv(descriptor, buffer.data(), buffer.size(), 0));
    if (count <= 0) return count == 0;
    request.append(buffer.data(), count);
  }
  return true;
}

void Connection::Send() {
  while (sent < response.size()) {
    ERR_clear_error();
    const char* rest = response.data() + sent;
    const size_t size = response.size() - sent;
    const ssize_t count =
        Outcome(tls ? SSL_write(tls.get(), rest, static_cast<int>(size)) : send(descriptor, rest, size, MSG_NOSIGNAL));
    if (count == 0) return;
    if (count < 0) break;
    sent += count;
  }
  End();
}

/// How many bytes a transfer has moved: 0 if it takes a wait, and -1 if the connection has ended.
ssize_t Connection::Outcome(ssize_t count) const {
  if (count > 0) return count;
  const int error = tls ? SSL_get_error(tls.get(), static_cast<int>(count)) : SSL_ERROR_NONE;
  const bool mustWait = tls ? error == SSL_ERROR_WANT_READ || error == SSL_ERROR_WANT_WRITE
                            : count < 0 && (errno == EAGAIN || errno == EINTR);
  return mustWait ? 0 : -1;
}

}  // namespace Server
