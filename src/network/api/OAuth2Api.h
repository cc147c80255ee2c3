#pragma once

#include <string>

#include "network/ApiSession.h"
#include "network/request/Senders.h"

/// The endpoints behind `OAuth2RestClient`.
namespace Vessil::Network::Api::OAuth2Api {

inline constexpr const char* RedirectUri = "quillo://oauth2";

/// Keeps the sign-in token that the code buys.
ServerCall GetToken(std::string code);
/// Forgets the sign-in token, unless a newer sign-in has replaced it meanwhile.
ServerCall CogniteUserDelete();

inline ServerCall UserLickAccount() {
  return PostWithJWT("/users/link", Json::Object({{"token", ApiSession::I().authToken}}));
}
inline ServerCall GetStatus() { return PostWithJWT("/users/link/status"); }
inline ServerCall UnlinkByName(const std::string& name) {
  return PostWithJWT("/users/unlink", Json::Object({{"name", name}}));
}

inline ServerCall PostWithAuthToken(std::string resourcePath, Json body = {}) {
  return SendRequestWithAuthToken(RequestType::Post, std::move(resourcePath), std::move(body));
}
inline ServerCall GetUserData() { return PostWithAuthToken("/users/link/user"); }
inline ServerCall UnlinkById(const std::string& id) {
  return PostWithAuthToken("/users/unlink/token", Json::Object({{"id", id}}));
}
inline ServerCall CreateTransferId(const std::string& id) {
  return PostWithAuthToken("/users/migrations/create/link", Json::Object({{"id", id}}));
}

}  // namespace Vessil::Network::Api::OAuth2Api
