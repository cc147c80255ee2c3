#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "server/Options.h"
#include "server/base/Database.h"
#include "server/base/Fields.h"
#include "server/base/Http.h"

namespace Server {

/// What a caller must show before a handler runs.
enum class Access { Anyone, GameKey, CooperationKey, DeveloperKey, GameSession, CooperationSession, SignIn };

/// One admitted request, as its handler sees it.
struct Call {
  const Request& request;
  const Options& options;
  Database& db;
  int64_t now;
  Fields body;
  std::string user;      ///< Whose session it is, under session access.
  std::string identity;  ///< Who has signed in, under sign-in access.
};

/// Finds a request's handler, checks its access and runs it in a transaction. Requests come one at a time, so a handler
/// is plain sequential code that either answers or throws an `Error`.
class Router {
 public:
  using Handler = std::function<Response(Call&)>;
  using PageMaker = std::function<Response(std::string_view language)>;

  Router(Database& database, const Options& options) : database(database), options(options) {}

  /// `route` is a method and a path, as in "POST /prod/shop". What `handler` returns is sent as "data".
  void Api(const std::string& route, Access access, Json (*handler)(Call&));
  void Api(const std::string& route, Access access, void (*handler)(Call&));
  /// For a handler that writes its whole response.
  void Raw(const std::string& route, Access access, Handler handler);
  /// Serves a fixed page at every path that matches `pattern`, in which the first * stands for a language.
  void Page(const char* pattern, PageMaker page);

  Response Answer(const Request& request);

 private:
  struct Route {
    Access access;
    Handler handler;
  };

  Response Run(const Route& route, const Request& request);
  void Admit(Access access, Call& call) const;

  Database& database;
  const Options& options;
  std::map<std::string, Route> routes;
  std::vector<std::pair<const char*, PageMaker>> pages;
};

}  // namespace Server
