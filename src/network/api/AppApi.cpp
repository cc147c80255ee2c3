/*
 * Logs the game account in and keeps what the reply brings: the token in the session, the login
 * count and weekly reset in the data store. A login without a reply changes none of these.
 */
#include "network/api/AppApi.h"

#include "data/save/DataStore.h"
#include "network/ApiSession.h"
#include "network/request/Payload.h"
#include "network/request/RestException.h"

namespace Vessil::Network::Api::AppApi {
namespace {

/// Answers whether the payload held all that it should.
bool KeepLogin(const Json& payload) {
  // Each field is kept as soon as it is read, so a false answer may leave a new token, or a token
  // and count, already stored.
  if (!payload.Find("token")) return false;
  ApiSession::I().jwt = TextOf(payload, "token");
  const std::optional<int> loginCount = ParseNumber<int>(TextOf(payload, "lcnt"));
  if (!loginCount) return false;
  DataStore::Login::SaveLoginCount(*loginCount);
  const Json* isWeeklyReset = payload.Find("rw");
  if (!isWeeklyReset || !isWeeklyReset->IsBool()) return false;
  DataStore::Login::EnableResetWeekly(isWeeklyReset->AsBool());
  return true;
}

}  // namespace

LoginInfo StoredLoginInfo() { return {ApiSession::I().host.UserId(), DataStore::User::LoadPassWord()}; }

// Takes `info` by value, because the coroutine may outlive the caller's copy.
ServerCall Login(LoginInfo info, bool isBackGround) {
  Json body = ToJson(info);
  if (ApiSession::I().hasOwnServer) {
    // What the embedded server needs to carry on with an account that it has lost.
    body.Set("name", DataStore::UserSetting::LoadUserName());
    body.Set("lcnt", DataStore::Login::LoadLoginCount());
  }
  const auto result =
      co_await SendRequestWithApiKey(RequestType::Post, ApiType::GameApi, "/users/login", body, isBackGround);
  if (!result) co_return std::nullopt;
  const bool isUsable = KeepLogin(result->JsonObject);
  // Comes before the usability check, so a login is tracked even when the exception follows.
  ApiSession::I().host.TrackLogin();
  if (!isUsable) throw InvalidJWTException("50016");
  co_return result;
}

}  // namespace Vessil::Network::Api::AppApi
