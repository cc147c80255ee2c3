/*
 * Runs an MHD daemon and turns each HTTP request into a `Request` for a `LocalServer`. `Start`
 * sets up the address, limits, callbacks and TLS. From then on the library calls `Attend`, which
 * gathers the body piece by piece, hands the whole request to `Answer` and queues the reply.
 * Meanwhile `Deadlines` shuts down connections that outlast their time, from a thread of its own.
 * The callbacks reach all of this through one `State`, whose member order decides what exists when
 * the daemon starts and what is still there while it stops.
 */
#include "server/http/HttpServer.h"

#include <fmt/format.h>
#include <microhttpd.h>
#include <netdb.h>
#include <sys/socket.h>

#include <chrono>
#include <condition_variable>
#include <cstdio>
#include <cstring>
#include <fstream>
#include <map>
#include <mutex>
#include <stdexcept>
#include <thread>
#include <vector>

#include "server/LocalServer.h"

namespace Server {
namespace {

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

// 32 << 10 is 32,768 bytes. It bounds the library's memory for one connection, so a longer body
// still arrives, but in several pieces.
constexpr int MaxConnections = 100, MaxHeadBytes = 32 << 10, MaxSilentSeconds = 10;

/// Ends connections that take too long. The library does so only with those that fall silent.
class Deadlines {
 public:
  explicit Deadlines(Clock::duration longest) : longest(longest) {}

  // The end is fixed when the connection starts and no later event moves it, so a client that
  // sends a byte now and then still runs out of time.
  void Follow(MHD_Connection* connection, MHD_ConnectionNotificationCode event) {
    const int socket = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd;
    const std::scoped_lock lock(mutex);
    if (event == MHD_CONNECTION_NOTIFY_STARTED) {
      ends[socket] = Clock::now() + longest;
    } else {
      ends.erase(socket);  // Before the system can give another connection its number.
    }
  }

 private:
  // Sweeps about once a second, so a connection can run roughly that much past its end. The lock
  // is held throughout a sweep and given up only while waiting, so `Follow` cannot remove a socket
  // halfway through.
  void Watch(const std::stop_token& stop) {
    std::unique_lock lock(mutex);
    while (!stop.stop_requested()) {
      // The predicate is always false, so the wait lasts the full second unless a stop is
      // requested, which wakes it at once and keeps destruction from lagging.
      tick.wait_for(lock, stop, 1s, [] { return false; });
      for (const auto& [socket, end] : ends) {
        // `shutdown` leaves the descriptor open. The library still owns it, notices the end and
        // closes it itself, which then brings `Follow` here to erase the entry.
        if (Clock::now() > end) shutdown(socket, SHUT_RDWR);
      }
    }
  }

  const Clock::duration longest;
  std::mutex mutex;
  std::condition_variable_any tick;
  std::map<int, Clock::time_point> ends;
  // Must stay the last member: the thread uses the others as soon as it starts, and on destruction
  // it is stopped and joined before they go.
  std::jthread thread{[this](const std::stop_token& stop) { Watch(stop); }};
};

// Does not throw for a file that cannot be opened, but returns an empty string. Plain HTTP relies
// on this, as its two paths are empty.
std::string ReadFile(const std::filesystem::path& path) {
  std::ifstream file(path);
  return {std::istreambuf_iterator<char>(file), {}};
}

/// For a map of names and values.
template <class Map>
MHD_Result Keep(void* map, MHD_ValueKind, const char* name, const char* value) {
  // The library passes a null value for an argument without an equals sign, such as `?a`, and a
  // string cannot be built from null.
  static_cast<Map*>(map)->emplace(name, value ? value : "");
  return MHD_YES;
}

}  // namespace

struct HttpServer::State {
  // `Start` runs while `daemon` is being initialised, so it may use only the members declared
  // before that. A null result means that the library refused, and `complaint` then holds its
  // reason.
  State(Options options, const HttpAddress& address)
      : isPlain(address.certificate.empty()),
        server(std::move(options)),
        deadlines(address.longest),
        daemon(Start(address), MHD_stop_daemon) {
    if (!daemon) throw std::runtime_error(fmt::format("Cannot serve at {}: {}", url, complaint));
    // Port 0 becomes a real one only once the socket is bound. Until here `url` would end in ":0",
    // which is good enough for error messages alone.
    const int port = MHD_get_daemon_info(daemon.get(), MHD_DAEMON_INFO_BIND_PORT)->port;
    url = UrlOf(address.host, port);
  }

  std::string UrlOf(const std::string& host, int port) const {
    const bool isIpv6 = host.find(':') != std::string::npos;
    return fmt::format("{}://{}:{}", isPlain ? "http" : "https", isIpv6 ? "[" + host + "]" : host, port);
  }

  MHD_Daemon* Start(const HttpAddress& address);
  static MHD_Result Attend(void* own, MHD_Connection* connection, const char* path, const char* method, const char*,
                           const char* data, size_t* size, void** heard);
  Response Answer(const Request& request);

  const bool isPlain;
  std::string url;
  std::string complaint;  ///< The library's last.
  LocalServer server;
  Deadlines deadlines;
  // Declared last, so it is destroyed first: stopping the daemon ends its callbacks while
  // `server`, `deadlines` and `complaint` still exist for them.
  const std::unique_ptr<MHD_Daemon, void (*)(MHD_Daemon*)> daemon;
};

// Throws if the host cannot be resolved or may not be served without a certificate, but returns
// null if the library fails to start. The constructor deals with the null.
MHD_Daemon* HttpServer::State::Start(const HttpAddress& address) {
  url = UrlOf(address.host, address.port);
  if (isPlain && address.host != "127.0.0.1" && address.host != "localhost" && address.host != "::1") {
    throw std::runtime_error("Serving beyond loopback needs a certificate and its private key");
  }
  const addrinfo wanted{.ai_flags = AI_PASSIVE, .ai_socktype = SOCK_STREAM};
  addrinfo* found = nullptr;
  if (const int error = getaddrinfo(address.host.c_str(), std::to_string(address.port).c_str(), &wanted, &found)) {
    throw std::runtime_error(fmt::format("Cannot serve at {}: {}", url, gai_strerror(error)));
  }
  // Only the first address found is served. The list has to last until the daemon has started,
  // since the settings point into it.
  const std::unique_ptr<addrinfo, void (*)(addrinfo*)> addresses(found, freeaddrinfo);

  // Keeps the first line of a message, cut to 255 characters, and replaces the one before. The
  // plus sign turns the lambda into a plain function pointer, which the cast below needs.
  const auto log = +[](void* own, const char* format, va_list values) {
    char text[256];
    vsnprintf(text, sizeof text, format, values);
    text[strcspn(text, "\n")] = 0;
    static_cast<State*>(own)->complaint = text;
  };
  const auto follow = +[](void* own, MHD_Connection* connection, void**, MHD_ConnectionNotificationCode event) {
    static_cast<State*>(own)->deadlines.Follow(connection, event);
  };
  // Frees the body that `Attend` allocated, also when the request was broken off. If `Attend` was
  // never called for it, the pointer is null and `delete` does nothing.
  const auto forget = +[](void*, MHD_Connection*, void** heard, MHD_RequestTerminationCode) {
    delete static_cast<std::string*>(*heard);
  };
  std::string certificate = ReadFile(address.certificate), key = ReadFile(address.privateKey);
  // A GnuTLS priority string: the usual choices without TLS 1.0 and 1.1, which leaves 1.2 and
  // later.
  std::string versions = "NORMAL:-VERS-TLS1.0:-VERS-TLS1.1";
  // The logger comes first, so that trouble with any later option already reaches `complaint`.
  std::vector<MHD_OptionItem> settings = {
      {MHD_OPTION_EXTERNAL_LOGGER, reinterpret_cast<intptr_t>(log), this},
      {MHD_OPTION_SOCK_ADDR, 0, found->ai_addr},
      {MHD_OPTION_CONNECTION_LIMIT, MaxConnections},
      {MHD_OPTION_CONNECTION_MEMORY_LIMIT, MaxHeadBytes},
      {MHD_OPTION_CONNECTION_TIMEOUT, MaxSilentSeconds},
      {MHD_OPTION_NOTIFY_CONNECTION, reinterpret_cast<intptr_t>(follow), this},
      {MHD_OPTION_NOTIFY_COMPLETED, reinterpret_cast<intptr_t>(forget), this},
  };
  // Its other ways to wait keep clients that have left, or take no more than 1024 open files.
  unsigned flags = MHD_USE_POLL_INTERNAL_THREAD | MHD_USE_ITC | MHD_USE_ERROR_LOG;
  if (found->ai_family == AF_INET6) flags |= MHD_USE_DUAL_STACK;
  if (!isPlain) {
    flags |= MHD_USE_TLS;
    settings.push_back({MHD_OPTION_HTTPS_MEM_CERT, 0, certificate.data()});
    settings.push_back({MHD_OPTION_HTTPS_MEM_KEY, 0, key.data()});
    settings.push_back({MHD_OPTION_HTTPS_PRIORITIES, 0, versions.data()});
  }
  // The array is passed without a length, so this entry must stay last, after those that only
  // HTTPS adds.
  settings.push_back({MHD_OPTION_END});
  return MHD_start_daemon(flags, address.port, nullptr, nullptr, Attend, this, MHD_OPTION_ARRAY, settings.data(),
                          MHD_OPTION_END);
}

/// The library calls this with a request's head, with each piece of its body, and when it is whole.
MHD_Result HttpServer::State::Attend(void* own, MHD_Connection* connection, const char* path, const char* method,
                                     const char*, const char* data, size_t* size, void** heard) {
  // The first call brings the head alone. The new string marks the request as begun, and returning
  // without a reply lets the body come.
  if (!*heard) {
    *heard = new std::string;
    return MHD_YES;
  }
  std::string& body = *static_cast<std::string*>(*heard);
  // The size is tested before appending, so a body can grow past `MaxBodyBytes` by up to one
  // piece, and that excess shows that it was too large. Setting `*size` to 0 tells the library
  // that the piece was consumed.
  if (*size > 0) {
    // Of one that is too large, the rest is read and dropped, so that its sender hears the refusal.
    if (body.size() <= MaxBodyBytes) body.append(data, *size);
    *size = 0;
    return MHD_YES;
  }

  Request request{.method = method, .path = path, .body = std::move(body)};
  if (request.method == "HEAD") request.method = "GET";  // The library leaves out the body.
  MHD_get_connection_values(connection, MHD_HEADER_KIND, Keep<decltype(request.headers)>, &request.headers);
  MHD_get_connection_values(connection, MHD_GET_ARGUMENT_KIND, Keep<decltype(request.query)>, &request.query);
  Response answer = static_cast<State*>(own)->Answer(request);
  // The library sends the body after this method has returned, when `answer` is gone, so it must
  // copy. Queueing takes a reference of its own, which is why ours can be dropped here.
  const std::unique_ptr<MHD_Response, void (*)(MHD_Response*)> response(
      MHD_create_response_from_buffer(answer.body.size(), answer.body.data(), MHD_RESPMEM_MUST_COPY),
      MHD_destroy_response);
  MHD_add_response_header(response.get(), "Content-Type", answer.contentType);
  MHD_add_response_header(response.get(), "Cache-Control", "no-store");
  // With one request for each connection, the deadline of the connection is also that of the
  // request.
  MHD_add_response_header(response.get(), "Connection", "close");
  return MHD_queue_response(connection, answer.status, response.get());
}

/// A web page can reach a loopback port under a name of its own, which the browser then gives as the host. No such name
/// has the certificate that serving HTTPS takes.
Response HttpServer::State::Answer(const Request& request) {
  // Accepts the bare name or the name with a port: "localhost" and "localhost:8080" match, while
  // "localhost.example" does not, because a colon must follow the name.
  const auto isNamed = [host = request.Header("Host")](const std::string& name) {
    return host == name || host.starts_with(name + ':');
  };
  const bool isRebound = isPlain && !isNamed("127.0.0.1") && !isNamed("localhost") && !isNamed("[::1]");
  return isRebound ? Response::Refuse(Error::WrongKey) : server.Answer(request);
}

HttpServer::HttpServer(Options options, const HttpAddress& address)
    : state(std::make_unique<State>(std::move(options), address)) {}

// Defined here because `State` is incomplete in the header, and `unique_ptr` needs the whole type
// to delete it.
HttpServer::~HttpServer() = default;

const std::string& HttpServer::Url() const { return state->url; }

}  // namespace Server
