#include "server/LocalServer.h"

#include <fmt/format.h>

#include <optional>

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

}  // namespace

struct LocalServer::State {
  explicit State(Options from) : options(std::move(from)), database(OpenDatabase(options)), router(database, options) {}

  /// A web page can reach a loopback port under a name of its own, which the browser then gives as the host. No such
  /// name has the certificate that serving HTTPS takes.
  bool IsRebound(const Request& request) const {
    const auto isNamed = [&](const std::string& name) {
      return request.host == name || request.host.starts_with(name + ':');
    };
    return options.certificate.empty() && !isNamed("127.0.0.1") && !isNamed("localhost") && !isNamed("[::1]");
  }

  Response Answer(const Request& request) {
    if (IsRebound(request)) return Response::Refuse(Error::WrongKey);
    if (request.body.size() > MaxBodyBytes) return Response::Refuse(Error::TooLarge);
    return router.Answer(request);
  }

  const Options options;
  Database database;
  Router router;
  std::optional<Listener> listener;
};

LocalServer::LocalServer(Options options) : state(std::make_unique<State>(std::move(options))) {
  for (auto serve :
       {ServeApp, ServeUsers, ServeMailbox, ServeSaves, ServeTransfers, ServeDeletion, ServeInvitations, ServeSignIn,
        ServeAccountLinks, ServeRanking, ServeCooperation, ServePartnerMissions, ServeDeveloperSaves, ServePages}) {
    serve(state->router);
  }
  state->listener.emplace(state->options, [&own = *state](const Request& request) { return own.Answer(request); });
}

LocalServer::~LocalServer() = default;

const std::string& LocalServer::Url() const { return state->listener->Url(); }

}  // namespace Server
