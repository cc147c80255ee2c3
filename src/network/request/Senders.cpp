#include "network/request/Senders.h"

#include "core/localization/Localization.h"
#include "engine/scene/World.h"
#include "network/Api.h"
#include "network/ApiSession.h"
#include "network/api/AppApi.h"
#include "network/api/CooperationApi.h"
#include "network/request/RestException.h"
#include "network/request/WebRequest.h"

namespace Vessil::Network::Api {
namespace {

/// All that one call keeps from its first attempt to its last.
struct Errand {
  HttpRequest request;
  std::optional<JwtType> jwtType;  ///< Read afresh for each attempt, since a login in between replaces the token.
  bool isSignInHost = false;
  bool isBackground = false;

  int retryCount = 0;
  bool holdsLoading = false;  ///< A retry has put the loading dialog on hold, and must let it go.
};

ApiHost& Host() { return ApiSession::I().host; }

HttpRequest Build(RequestType type, const std::string& url, const Json& body) {
  return type == RequestType::Post ? WebRequest::InitJsonPost(url, body) : WebRequest::InitGet(url, body);
}

HttpRequest BuildWithApiKey(RequestType type, ApiType apiType, const std::string& resourcePath, const Json& body) {
  const ServerConfig& config = ApiSession::I().config;
  HttpRequest request = Build(type, config.GetInvokeUrl(apiType) + resourcePath, body);
  request.headers["ApiKey"] = config.GetApiKey(apiType);
  return request;
}

/// Throws the exception that a failed exchange stands for, and returns if its status has none.
void ThrowFailure(const WebRequestErrorException& failure, bool isSignInHost) {
  if (failure.response.isUnreachable) throw NotReachableException();
  const Json body = WebRequest::ReadObject(failure.response);
  Host().SetLoading(false);
  ThrowException(failure.response.status,
                 isSignInHost ? failure.what() : std::to_string(WebRequest::ErrorCodeOf(body, 0)));
}

/// Nobody waits for a call in the background, so trouble at the server must not end the play for it.
bool IsServerTrouble(const HttpResponse& response) { return response.status >= 500; }

/// The embedded server writes to the disk that the saves are on.
bool IsOwnDiskUnwritable(const HttpResponse& response) {
  constexpr int InsufficientStorage = 507;
  return response.status == InsufficientStorage && ApiSession::I().hasOwnServer;
}

/// One attempt.
ServerCall WebRequestWithErrorHandling(HttpRequest request, bool isSignInHost, bool isBackground) {
  try {
    try {
      const HttpResponse response = co_await WebRequest::Send(std::move(request));
      co_return isSignInHost ? WebRequest::GetCognitoResultData(response) : WebRequest::GetResultData(response);
    } catch (const WebRequestErrorException& failure) {
      if (isBackground && IsServerTrouble(failure.response)) co_return std::nullopt;
      if (IsOwnDiskUnwritable(failure.response)) {
        NotSavedReturnTop();
        co_return std::nullopt;
      }
      ThrowFailure(failure, isSignInHost);
    }
  } catch (const InternalServerErrorException&) {
    // Like a status that has no exception, this is nothing that a caller could put right.
  } catch (const RestException&) {
    ApiSession::I().isActiveLoadingDialog = Host().IsLoadingShown();
    Host().SetLoading(false);
    throw;
  }
  ReturnTop();
  co_return std::nullopt;
}

/// Puts the retry dialog in front of another attempt, and yields whether to make it.
Task<bool> AskRetry(Errand* errand) {
  ApiSession& session = ApiSession::I();
  if (errand->retryCount >= RetryLimit) {
    ReturnTop();
    co_return false;
  }
  if (!session.retryScene) {
    session.retryScene = World::I().SceneOwner();
    session.retryAnswer = {};
    session.host.AskRetry([answer = session.retryAnswer](bool isAccepted) {
      ApiSession::I().retryScene = nullptr;
      answer.TrySetResult(isAccepted);
    });
  }
  if (!co_await session.retryAnswer) co_return false;

  if (std::exchange(session.isActiveLoadingDialog, false) && !session.host.IsLoadingHeld()) {
    session.host.HoldLoading(true);
    errand->holdsLoading = true;
  }
  co_return true;
}

/// Yields whether there is a new token for another attempt.
Task<bool> LogInAgain(Errand* errand) {
  if (errand->retryCount++ >= RetryLimit) {
    ReturnTop();
    co_return false;
  }
  ServerCall login = errand->jwtType == JwtType::CooperationJwt ? CooperationApi::Login(Host().UserId(), false)
                                                                : AppApi::Login(AppApi::StoredLoginInfo(), false);
  co_return (co_await login).has_value();
}

ServerCall Persevere(Errand* errand) {
  while (true) {
    if (errand->jwtType) {
      if (!ApiSession::I().ExistJWT(*errand->jwtType)) {
        ErrorReturnTop(Localization::GetText(LocalizeSheet::ErrorMessageList, "SessionReload"), "10000");
        co_return std::nullopt;
      }
      errand->request.headers["Auth"] = ApiSession::I().GetJWT(*errand->jwtType);
    }
    if (!errand->isBackground) Host().SetLoading(true);

    auto* remedy = AskRetry;
    try {
      co_return co_await WebRequestWithErrorHandling(errand->request, errand->isSignInHost, errand->isBackground);
    } catch (const TimeoutException&) {
    } catch (const NotReachableException&) {
    } catch (const InvalidJWTException&) {
      if (!errand->jwtType) throw;
      remedy = LogInAgain;
    } catch (const BadResultException&) {
      if (!errand->isBackground) throw;
    }
    if (errand->isBackground || !co_await remedy(errand)) co_return std::nullopt;
  }
}

/// Takes the loading dialog down before the caller hears the outcome, so that a call made in response keeps its own.
ServerCall Run(Errand errand) {
  std::optional<ResultData> result;
  std::exception_ptr failure;
  try {
    result = co_await Persevere(&errand);
  } catch (...) {
    failure = std::current_exception();
  }
  if (errand.holdsLoading) Host().HoldLoading(false);
  if (!errand.isBackground) Host().SetLoading(false);
  if (failure) std::rethrow_exception(failure);
  co_return result;
}

}  // namespace

ServerCall SendRequestWithApiKey(RequestType type, ApiType apiType, std::string resourcePath, Json body,
                                 bool isBackground) {
  return Run({.request = BuildWithApiKey(type, apiType, resourcePath, body), .isBackground = isBackground});
}

ServerCall SendRequestWithJWT(RequestType type, JwtType jwtType, std::string resourcePath, Json body,
                              bool isBackground) {
  const std::string url = ApiSession::I().config.GetInvokeUrl(jwtType) + resourcePath;
  return Run({.request = Build(type, url, body), .jwtType = jwtType, .isBackground = isBackground});
}

ServerCall SendRequestWithApiKeyAsPlayer(ApiType apiType, std::string resourcePath, Json body) {
  return Run({.request = BuildWithApiKey(RequestType::Post, apiType, resourcePath, body), .jwtType = JwtType::GameJwt});
}

ServerCall SendRequestWithAuthToken(RequestType type, std::string resourcePath, Json body) {
  HttpRequest request = Build(type, ApiSession::I().config.InvokeUrl + resourcePath, body);
  request.headers["Authorization"] = ApiSession::I().authToken;
  return Run({.request = std::move(request)});
}

ServerCall SendRequestToCognito(RequestType type, std::string resourcePath, Json body) {
  const auto prepare = type == RequestType::Post ? WebRequest::InitUrlencodPost : WebRequest::InitGet;
  return Run({.request = prepare(ApiSession::I().config.OAuth2Url + resourcePath, body), .isSignInHost = true});
}

Task<HttpResponse> SendRequestDebug(std::string resourcePath, Json body) {
  const ServerConfig& config = ApiSession::I().config;
  HttpRequest request = WebRequest::InitJsonPost(config.InvokeDebugUrl + resourcePath, body);
  request.headers["ApiKey"] = config.DebugApiKey;
  Host().SetLoading(true);
  try {
    HttpResponse response = co_await WebRequest::Send(std::move(request));
    Host().SetLoading(false);
    co_return response;
  } catch (...) {
    Host().SetLoading(false);
    throw;
  }
}

ServerCall PostWithApiKey(std::string resourcePath, Json body, ApiType apiType) {
  return SendRequestWithApiKey(RequestType::Post, apiType, std::move(resourcePath), std::move(body));
}

ServerCall PostWithJWT(std::string resourcePath, Json body, bool isBackground, JwtType jwtType) {
  return SendRequestWithJWT(RequestType::Post, jwtType, std::move(resourcePath), std::move(body), isBackground);
}

}  // namespace Vessil::Network::Api
