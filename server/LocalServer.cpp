/*
 * Sets up the server on its database and answers requests through a router. Construction opens the
 * database, creates the schema and then lets each area register its routes, so the router is
 * complete before the first request can arrive.
 */
#include "server/LocalServer.h"

#include <fmt/format.h>

#include "server/areas/Areas.h"
#include "server/base/Database.h"
#include "server/base/Router.h"
#include "server/base/Schema.h"

namespace Server {
namespace {

std::filesystem::path DatabaseFile(const Options& options) {
  const std::filesystem::path& folder = options.dataFolder;
  if (folder.empty()) return ":memory:";
  // True only when the folder was newly made, so the permissions of an existing folder are left
  // alone.
  if (std::filesystem::create_directories(folder)) {
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
  }
  const std::filesystem::path file = folder / "server.sqlite";
  // Has to come before the database is opened, while the file can still be replaced.
  if (options.isEmbedded) Database::SetAsideIfDamaged(file, std::to_string(options.clock()));
  return file;
}

// Turns an unwritable database or a file system error into one message for the player. Other
// exceptions pass through unchanged.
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
  // Members are built in the order of their declaration: the database reads the options, and the
  // router takes both. Reordering them would hand out objects that do not exist yet.
  explicit State(Options from) : options(std::move(from)), database(OpenDatabase(options)), router(database, options) {}

  const Options options;
  Database database;
  Router router;
};

LocalServer::LocalServer(Options options) : state(std::make_unique<State>(std::move(options))) {
  for (auto serve :
       {ServeApp, ServeUsers, ServeMailbox, ServeSaves, ServeTransfers, ServeDeletion, ServeInvitations, ServeSignIn,
        ServeAccountLinks, ServeRanking, ServeCooperation, ServePartnerMissions, ServeDeveloperSaves, ServePages}) {
    serve(state->router);
  }
}

// Defined here because the unique pointer needs the complete State to delete it.
LocalServer::~LocalServer() = default;

Response LocalServer::Answer(const Request& request) {
  return request.body.size() > MaxBodyBytes ? Response::Refuse(Error::TooLarge) : state->router.Answer(request);
}

}  // namespace Server
