/*
 * Builds requests, sends them and turns responses into results or exceptions. A prepared request
 * goes through Send, which waits frame by frame and throws on a timeout or an unsuccessful
 * response, so the readers at the end get what passed that test. Both readers parse the body
 * before they check the status, so a body that is no JSON object throws JsonError whatever the
 * status.
 */
#include "network/request/WebRequest.h"

#include <fmt/format.h>

#include "core/utility/StringExtension.h"
#include "engine/base/Log.h"
#include "engine/task/Waits.h"
#include "network/ServerConfig.h"
#include "network/request/Payload.h"
#include "network/request/RestException.h"

namespace Vessil::Network::WebRequest {
namespace {

// Goes into the exception when a game response has no "errCode", and for each rejected response of
// the sign-in host, whose body is not searched for one.
constexpr int UnstatedErrorCode = 40101;

HttpRequest Prepare(const char* method, std::string url, const char* contentType) {
  return {.method = method,
          .url = std::move(url),
          .headers = {{"Content-Type", contentType}},
          .redirectLimit = ServerConfig::RedirectLimit};
}

std::string WithQuery(const std::string& url, const Json& body) {
  if (body.IsNull()) return url;
  std::vector<QueryParameter> parameters;
  for (const Json::Member& member : body.AsObject()) parameters.emplace_back(member.key, TextOf(body, member.key));
  return StringExtension::AddQuerieParameter(url, parameters);
}

// A status that ThrowException lets pass still fails here: 201, for example, ends as a plain
// RestException with 50014.
void RequireOk(const HttpResponse& response, int errorCode) {
  if (response.status == 200) return;
  ThrowException(response.status, std::to_string(errorCode));
  throw RestException("50014");
}

}  // namespace

HttpRequest InitJsonPost(std::string url, const Json& body) {
  HttpRequest request = Prepare("POST", std::move(url), "application/json");
  if (!body.IsNull()) request.body = body.Dump();
  return request;
}

HttpRequest InitUrlencodPost(const std::string& url, const Json& body) {
  return Prepare("POST", WithQuery(url, body), "application/x-www-form-urlencoded");
}

HttpRequest InitGet(const std::string& url, const Json& body) {
  return Prepare("GET", WithQuery(url, body), "application/json");
}

Task<HttpResponse> Send(HttpRequest request) {
  // Bodies and queries carry passwords, tokens and saves, so only the path and the status are logged.
  const std::string path = request.Path();
  // Shared with the callback, which can run after this task was stopped and its locals are gone.
  const auto arrived = std::make_shared<std::optional<HttpResponse>>();
  const auto id =
      HttpClient::I().Send(std::move(request), [arrived](const HttpResponse& response) { *arrived = response; });

  // Counted in capped frames, so that neither a pause in the game nor the device's sleep decides the matter.
  float waited = 0;
  while (!*arrived && waited < TimeOut) {
    co_await NextFrame();
    waited += std::min(Time::UnscaledDelta(), Time::MaxDelta);
  }
  // Asks for the response and not for the time, so one that arrives in the very frame that uses up
  // the limit still counts.
  if (!*arrived) {
    HttpClient::I().Cancel(id);
    Log::Info(path + " timed out");
    throw TimeoutException();
  }

  HttpResponse response = std::move(**arrived);
  Log::Info(fmt::format("{} {}", path, response.status));
  // The exception takes the whole response along, because the senders read its status and error
  // code from there.
  if (!response.IsSuccess()) throw WebRequestErrorException(std::move(response));
  co_return response;
}

Json ReadObject(const HttpResponse& response) {
  std::optional<Json> body = Json::Parse(response.body);
  if (!body || !body->IsObject()) throw JsonError("the response is not a JSON object");
  return std::move(*body);
}

int ErrorCodeOf(const Json& body, int fallback) { return NumberIn<int>("errCode", fallback)(body); }

ResultData GetResultData(const HttpResponse& response) {
  const Json body = ReadObject(response);
  RequireOk(response, ErrorCodeOf(body, UnstatedErrorCode));
  // Only a missing "data" is a bad result. One that is there but is no object, such as a list,
  // passes as null.
  const Json* data = body.Find("data");
  if (!data) throw BadResultException();
  return {.JsonObject = data->IsObject() ? *data : Json()};
}

ResultData GetCognitoResultData(const HttpResponse& response) {
  Json body = ReadObject(response);
  RequireOk(response, UnstatedErrorCode);
  return {.JsonObject = std::move(body)};
}

}  // namespace Vessil::Network::WebRequest
