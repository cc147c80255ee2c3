#pragma once

#include <optional>
#include <string>

#include "engine/http/HttpClient.h"
#include "engine/task/Task.h"
#include "network/ServerConfig.h"
#include "network/request/ResultData.h"

namespace Vessil::Network {

enum class RequestType { Get, Post };

/// A server call, which starts when it is awaited. It yields the result, throws, or yields nothing because the failure
/// has been dealt with already.
using ServerCall = Task<std::optional<ResultData>>;

/// The senders differ in whom they address and how they prove who they are; network/Api.h says what they share.
/// `body` is an object, or null for none.
namespace Api {

/// After this many logins for one request, it is not tried again.
inline constexpr int RetryLimit = 3;

ServerCall SendRequestWithApiKey(RequestType type, ApiType apiType, std::string resourcePath, Json body = {},
                                 bool isBackground = false);
ServerCall SendRequestWithJWT(RequestType type, JwtType jwtType, std::string resourcePath, Json body = {},
                              bool isBackground = false);
/// For an endpoint of another API that must know which of the game's players is asking.
ServerCall SendRequestWithApiKeyAsPlayer(ApiType apiType, std::string resourcePath, Json body);
ServerCall SendRequestWithAuthToken(RequestType type, std::string resourcePath, Json body = {});
ServerCall SendRequestToCognito(RequestType type, std::string resourcePath, Json body);
/// Shows the loading dialog and handles nothing: yields or throws as `WebRequest::Send` does.
Task<HttpResponse> SendRequestDebug(std::string resourcePath, Json body);

// What most endpoints are: a POST.
ServerCall PostWithApiKey(std::string resourcePath, Json body = {}, ApiType apiType = ApiType::GameApi);
ServerCall PostWithJWT(std::string resourcePath, Json body = {}, bool isBackground = false,
                       JwtType jwtType = JwtType::GameJwt);

}  // namespace Api
}  // namespace Vessil::Network
