#pragma once

#include <string>

#include "engine/base/Handle.h"
#include "engine/base/Service.h"
#include "engine/task/CompletionSource.h"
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
  /// Whether the server is part of this game. Then all that it keeps lies on this device.
  bool hasOwnServer = false;

  std::string jwt;
  std::string cooperationJwt;
  std::string authToken;    ///< From the sign-in host.
  std::string signInState;  ///< What the deep link of the sign-in under way must echo.

  /// The scene in which a retry dialog is open, if one is. Every call that fails meanwhile shares its answer.
  Handle<const Object> retryScene;
  CompletionSource<bool> retryAnswer;
  /// Whether the loading dialog was showing when the last request failed.
  bool isActiveLoadingDialog = false;
};

}  // namespace Vessil::Network
