/*
 * Matches a request against the pages first, in the order they were added, then against the routes
 * by exact method and path. A page is answered straight away, without access check or transaction.
 * A route goes through Run, which opens a transaction, admits the caller, parses the body, calls
 * the handler and commits; an exception on the way rolls the transaction back and becomes a
 * refusal.
 */
#include "server/base/Router.h"

#include <fmt/format.h>
#include <fnmatch.h>

#include <cstdio>
#include <nlohmann/json.hpp>

#include "server/base/Secrets.h"
#include "server/base/Sessions.h"

namespace Server {
namespace {

/// What the first star of the pattern stands for in a path that matches it.
std::string_view LanguageIn(std::string_view path, std::string_view pattern) {
  const std::size_t star = pattern.find('*');
  return star == pattern.npos ? "en" : path.substr(star, path.find('/', star) - star);
}

}  // namespace

void Router::Api(const std::string& route, Access access, Json (*handler)(Call&)) {
  Raw(route, access, [handler](Call& call) { return Response{.body = Json{{"data", handler(call)}}.dump()}; });
}

void Router::Api(const std::string& route, Access access, void (*handler)(Call&)) {
  Raw(route, access, [handler](Call& call) {
    handler(call);
    return Response{.body = R"({"data":{}})"};
  });
}

void Router::Raw(const std::string& route, Access access, Handler handler) {
  // A route registered twice keeps its first handler, as emplace does not replace.
  routes.emplace(route, Route{access, std::move(handler)});
}

void Router::Page(const char* pattern, PageMaker page) { pages.emplace_back(pattern, std::move(page)); }

Response Router::Answer(const Request& request) {
  for (const auto& [pattern, page] : pages) {
    if (request.method == "GET" && fnmatch(pattern, request.path.c_str(), 0) == 0) {
      return page(LanguageIn(request.path, pattern));
    }
  }
  const auto route = routes.find(request.method + ' ' + request.path);
  return route == routes.end() ? Response::Refuse(Error::NoSuchPath) : Run(route->second, request);
}

Response Router::Run(const Route& route, const Request& request) {
  try {
    database.RunScript("BEGIN IMMEDIATE");
    Json body = Json::object();
    Call call{request, options, database, options.clock(), Fields(body)};
    // Admission comes before parsing, so a caller without access costs no parse. A request without
    // a body keeps the empty object.
    Admit(route.access, call);
    if (!request.body.empty()) body = ParseJson(request.body);
    // The view already points at `body`; building it anew checks that the parsed value is an
    // object.
    call.body = Fields(body);
    Response response = route.handler(call);
    database.RunScript("COMMIT");
    return response;
  } catch (Error error) {
    database.RollBack();
    return Response::Refuse(error);
  } catch (const std::exception& error) {
    database.RollBack();
    // Unlike fmt::print, this takes a full disk in its stride.
    std::fputs(fmt::format("{} failed: {}\n", request.path, error.what()).c_str(), stderr);
    return Response::Refuse(dynamic_cast<const Database::Unwritable*>(&error) ? Error::Unwritable : Error::Internal);
  }
}

void Router::Admit(Access access, Call& call) const {
  const auto requireKey = [&](const std::string& key) {
    // A missing header reads as empty and would equal an unset key, so a route whose key is unset
    // refuses everyone.
    Require(!key.empty() && Secrets::Equal(call.request.Header("ApiKey"), key), Error::WrongKey);
  };
  switch (access) {
    case Access::Anyone: break;
    case Access::GameKey: requireKey(options.apiKey); break;
    case Access::CooperationKey: requireKey(options.cooperationApiKey); break;
    case Access::DeveloperKey: requireKey(options.developerKey); break;
    case Access::GameSession:
    case Access::CooperationSession: call.user = SessionUser(call, access); break;
    case Access::SignIn: call.identity = SignedIn(call, call.request.Header("Authorization")).name; break;
  }
}

}  // namespace Server
