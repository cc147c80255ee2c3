#pragma once

#include <string>

#include "network/records/AccountData.h"
#include "network/request/Senders.h"

/// The endpoints behind `AppRestClient`.
namespace Vessil::Network::Api::AppApi {

inline constexpr const char* DataDeleteDid = "default";

/// The current user's id and stored password.
LoginInfo StoredLoginInfo();
/// Keeps the session token, the login count and the weekly reset that the server answers with.
ServerCall Login(LoginInfo info, bool isBackGround);

inline ServerCall GetAppData() { return SendRequestWithApiKey(RequestType::Get, ApiType::GameApi, "/appdata"); }
inline ServerCall GetServerTime(bool isBackGround) {
  return SendRequestWithApiKey(RequestType::Get, ApiType::GameApi, "/time", {}, isBackGround);
}
inline ServerCall GetPassHeldData() { return PostWithJWT("/pass/season"); }
inline ServerCall GetNextPassHeldData() { return PostWithJWT("/pass/season/next"); }
inline ServerCall GetNoticeInfo() { return PostWithJWT("/webview"); }

inline ServerCall StartUserSaveDataDeleting() {
  return PostWithJWT("/account/delete", Json::Object({{"did", DataDeleteDid}}));
}
/// Asked with the API key, since the account's sessions go with it.
inline ServerCall GetUserSaveDataDeletingStatus(const std::string& userId) {
  return PostWithApiKey("/account/state", Json::Object({{"uid", userId}, {"did", DataDeleteDid}}));
}

}  // namespace Vessil::Network::Api::AppApi
