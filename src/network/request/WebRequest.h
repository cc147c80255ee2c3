#pragma once

#include <string>

#include "engine/http/HttpClient.h"
#include "engine/task/Task.h"
#include "network/request/ResultData.h"

/// The bottom of the network stack: preparing one request, sending it and reading its response.
namespace Vessil::Network::WebRequest {

inline constexpr float TimeOut = 30;  ///< Seconds.

// `body` is an object, or null for none. It travels as JSON in the first, and in the query of the others.
HttpRequest InitJsonPost(std::string url, const Json& body);
HttpRequest InitUrlencodPost(const std::string& url, const Json& body);
HttpRequest InitGet(const std::string& url, const Json& body);

/// Yields a successful response, or throws `WebRequestErrorException` or `TimeoutException`. Stopping the task leaves
/// the request to run on unheard, so that a save sent on the way out of a scene still arrives.
Task<HttpResponse> Send(HttpRequest request);

/// Throws `JsonError` unless the body is a JSON object.
Json ReadObject(const HttpResponse& response);
/// The "errCode" of such an object.
int ErrorCodeOf(const Json& body, int fallback);

/// For the game and cooperation APIs. Throws the `RestException` of any status but 200.
ResultData GetResultData(const HttpResponse& response);
/// The same for the sign-in host.
ResultData GetCognitoResultData(const HttpResponse& response);

}  // namespace Vessil::Network::WebRequest
