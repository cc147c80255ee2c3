#include "server/base/Router.h"

#include <fmt/format.h>
#include <fnmatch.h>

#include <cstdio>
#include <nlohmann/json.hpp>

#include "server/base/Secrets.h"
#include "server/base/Sessions.h"
#include "server/base/Texts.h"

namespace Server {
namespace {

/// What the first star of the pattern stands for in a path that matches it.
std::string_view LanguageIn(std::string_view path, std::string_view pattern) {
  const std::size_t star = pattern.find('*');
  return star == pattern.npos ? "en" : path.substr(star, path.find('/', star) - star);
}

}  // namespace

Response Response::Refuse(Error error) {
  const int code = static_cast<int>(error);
  return {.status = code / 100, .body = Json{{"errCode", code}}.dump()};
}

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
  routes.emplace(route, Route{access, std::move(handler)});
}

void Router::Page(const char* pattern, const char* name) { pages.emplace_back(pattern, name); }

bool Router::IsStranger(const Request& request) const {
  const auto route = routes.find(request.method + ' ' + request.path);
  const bool isForPage = request.method == "GET" && (route == routes.end() || route->second.access == Access::Browser);
  return options.IsEmbedded() && !isForPage && !Secrets::Equal(request.launchSecret, options.launchSecret);
}

Response Router::Answer(const Request& request) {
  if (const auto route = routes.find(request.method + ' ' + request.path); route != routes.end()) {
    return Run(route->second, request);
  }
  for (const auto& [pattern, name] : pages) {
    if (request.method == "GET" && fnmatch(pattern, request.path.c_str(), FNM_PATHNAME) == 0) {
      return Response::Html(std::string(Texts::Page(name, LanguageIn(request.path, pattern))));
    }
  }
  return Response::Refuse(Error::NoSuchPath);
}

Response Router::Run(const Route& route, const Request& request) {
  const std::scoped_lock lock(turn);
  try {
    database.RunScript("BEGIN IMMEDIATE");
    Json body = Json::object();
    Call call{request, options, database, options.clock(), Fields(body)};
    Admit(route.access, call);
    if (!request.body.empty()) body = ParseJson(request.body);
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
    Require(!key.empty() && Secrets::Equal(call.request.apiKey, key), Error::WrongKey);
  };
  switch (access) {
    case Access::Browser:
    case Access::Anyone: break;
    case Access::GameKey: requireKey(options.apiKey); break;
    case Access::CooperationKey: requireKey(options.cooperationApiKey); break;
    case Access::DeveloperKey: requireKey(options.developerKey); break;
    case Access::GameSession:
    case Access::CooperationSession: call.user = SessionUser(call, access); break;
    case Access::SignIn: call.identity = SignedIn(call, call.request.signInToken).name; break;
  }
}

}  // namespace Server
