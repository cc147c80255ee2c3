#include "server/LocalServer.h"

#include <fmt/format.h>
#include <httplib.h>

#include <atomic>
#include <thread>

#include "server/areas/Areas.h"
#include "server/base/Database.h"
#include "server/base/Listener.h"
#include "server/base/Router.h"
#include "server/base/Schema.h"

namespace Server {
namespace {

std::filesystem::path DatabaseFile(const Options& options) {
  const std::filesystem::path& folder = options.dataFolder;
  if (folder.empty()) return ":memory:";
  if (std::filesystem::create_directories(folder)) {
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
  }
  const std::filesystem::path file = folder / "server.sqlite";
  if (options.IsEmbedded()) Database::SetAsideIfDamaged(file, std::to_string(options.clock()));
  return file;
}

Database OpenDatabase(const Options& options) {
  const auto explain = [&](const std::exception& error) {
    return std::runtime_error(
        fmt::format("Nothing can be saved in {}. Please free some storage space, or allow writing there.\n({})",
                    options.dataFolder.string(), error.what()));
  };
  try {
    Database database(DatabaseFile(options));
    CreateSchema(database);
    return database;
  } catch (const Database::Unwritable& error) {
    throw explain(error);
  } catch (const std::filesystem::filesystem_error& error) {
    throw explain(error);
  }
}

Request Translate(const httplib::Request& request) {
  return {.method = request.method,
          .path = request.path,
          .query = {request.params.begin(), request.params.end()},
          .apiKey = request.get_header_value("ApiKey"),
          .sessionToken = request.get_header_value("Auth"),
          .signInToken = request.get_header_value("Authorization"),
          .launchSecret = request.get_header_value("Launch-Secret"),
          .language = request.get_header_value("Accept-Language"),
          .body = request.body};
}

void Send(Response from, httplib::Response& to) {
  to.status = from.status;
  to.set_header("Cache-Control", "no-store");
  to.set_header("Content-Type", from.contentType);
  to.body = std::move(from.body);
}

}  // namespace

struct LocalServer::State {
  explicit State(Options from)
      : options(std::move(from)),
        listener(MakeListener(options)),
        database(OpenDatabase(options)),
        router(database, options) {}

  /// A web page can reach a loopback port under a name of its own, which the browser then gives as the host. No such
  /// name has the certificate that serving HTTPS takes.
  bool IsRebound(const httplib::Request& request) const {
    const std::string host = request.get_header_value("Host");
    const auto isNamed = [&](const std::string& name) { return host == name || host.starts_with(name + ':'); };
    return options.certificate.empty() && !isNamed("127.0.0.1") && !isNamed("localhost") && !isNamed("[::1]");
  }

  Response Answer(const httplib::Request& request) {
    if (IsRebound(request)) return Response::Refuse(Error::WrongKey);
    if (request.body.size() > MaxBodyBytes) return Response::Refuse(Error::TooLarge);
    return router.Answer(Translate(request));
  }

  void Configure() {
    listener->set_tcp_nodelay(true);
    // The library's default would let a second server share the port unnoticed.
    listener->set_socket_options([](socket_t socket) {
      const int yes = 1;
      setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    const auto answer = [this](const httplib::Request& request, httplib::Response& response) {
      Send(Answer(request), response);
    };
    listener->Get(".*", answer);
    listener->Post(".*", answer);
    listener->set_error_handler([](const httplib::Request&, httplib::Response& response) {
      if (response.body.empty()) Send(Response::Refuse(Error::Malformed), response);
    });
  }

  void Listen() {
    int port = options.port;
    if (port == 0) {
      port = listener->bind_to_any_port(options.host);
    } else if (!listener->bind_to_port(options.host, port)) {
      port = -1;
    }
    if (port < 0) throw std::runtime_error(fmt::format("Cannot listen on {} port {}", options.host, options.port));
    const bool isIpv6 = options.host.find(':') != std::string::npos;
    url = fmt::format("{}://{}:{}", options.certificate.empty() ? "http" : "https",
                      isIpv6 ? "[" + options.host + "]" : options.host, port);
    thread = std::thread([this] {
      listener->listen_after_bind();
      hasEnded = true;
    });
    // Stopping does nothing until the listener runs.
    while (!listener->is_running() && !hasEnded) std::this_thread::yield();
  }

  Options options;
  std::unique_ptr<httplib::Server> listener;
  Database database;
  Router router;
  std::string url;
  std::atomic<bool> hasEnded = false;
  std::thread thread;
};

LocalServer::LocalServer(Options options) : state(std::make_unique<State>(std::move(options))) {
  for (auto serve :
       {ServeApp, ServeUsers, ServeMailbox, ServeSaves, ServeTransfers, ServeDeletion, ServeInvitations, ServeSignIn,
        ServeAccountLinks, ServeRanking, ServeCooperation, ServePartnerMissions, ServeDeveloperSaves, ServePages}) {
    serve(state->router);
  }
  state->Configure();
  state->Listen();
}

LocalServer::~LocalServer() {
  state->listener->stop();
  state->thread.join();
}

const std::string& LocalServer::Url() const { return state->url; }

}  // namespace Server
