#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Handle.h"
#include "engine/base/Service.h"
#include "network/ApiHost.h"
#include "network/ServerConfig.h"

namespace Vessil::Network {

/// The state behind `Api` and the REST clients, for one run of the game. None of it is ever stored or logged.
struct ApiSession : Service<ApiSession> {
  ApiSession(ServerConfig config, ApiHost& host) : config(std::move(config)), host(host) {}

  const std::string& GetJWT(JwtType type) const { return type == JwtType::CooperationJwt ? cooperationJwt : jwt; }
  bool ExistJWT(JwtType type) const { return !GetJWT(type).empty(); }

  ServerConfig config;
  ApiHost& host;

  std::string jwt;
  std::string cooperationJwt;
  std::string authToken;    ///< From the sign-in host.
  std::string signInState;  ///< What the deep link of the sign-in under way must echo.

  /// The call whose retry dialog is open. It reads as empty once that call has ended, with its scene or otherwise.
  Handle<Object> retryAsker;
  /// Another call has failed behind that dialog, and has ended without telling its caller.
  bool hasDroppedCall = false;
  /// The player chose to retry, but the calls dropped behind the dialog will never be answered.
  Event<> OnIncompleteRetry;
  /// Whether the loading dialog was showing when the last request failed.
  bool isActiveLoadingDialog = false;
};

}  // namespace Vessil::Network
