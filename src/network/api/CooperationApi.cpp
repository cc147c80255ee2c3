/*
 * Builds the requests of the cooperation service, which has its own session token beside the
 * game's. `Login` trades the stored password for that token, and everything sent through `Post`
 * relies on it. Creating a user and reading the app data go out with the API key instead. The
 * requests differ mainly in their JSON bodies, and two small helpers supply the parts that they
 * share.
 */
#include "network/api/CooperationApi.h"

#include "data/save/DataStore.h"
#include "network/ApiSession.h"
#include "network/request/Payload.h"
#include "network/request/RestException.h"

namespace Vessil::Network::Api::CooperationApi {
namespace {

// Fixes the token type, so that no request here goes out with the game's token by mistake.
ServerCall Post(const char* resourcePath, Json body = {}, bool isBackground = false) {
  return PostWithJWT(resourcePath, std::move(body), isBackground, JwtType::CooperationJwt);
}

// Names the other player as an object nested under "target"; for app 2 and user u1 that is
// {"target": {"appId": 2, "userId": "u1"}}.
Json Target(int appId, const std::string& userId) {
  return Json::Object({{"target", Json::Object({{"appId", appId}, {"userId", userId}})}});
}

}  // namespace

// The password comes from the data store, so it has to be saved there before the first login.
ServerCall Login(std::string userId, bool isBackground) {
  const Json body =
      Json::Object({{"appId", AppId}, {"userId", userId}, {"passwd", DataStore::Cooperation::LoadPassword()}});
  const auto result =
      co_await SendRequestWithApiKey(RequestType::Post, ApiType::CooperationApi, "/login", body, isBackground);
  if (!result) co_return std::nullopt;
  // Checked before the session is touched, so a reply without a token leaves the earlier one in
  // place.
  if (!result->JsonObject.Find("token")) throw InvalidJWTException("50016");
  ApiSession::I().cooperationJwt = TextOf(result->JsonObject, "token");
  co_return result;
}

// Does not save the password it sends; the caller must do so for `Login` to find it.
ServerCall Create(const std::string& userId, const std::string& userName, const std::string& passWord) {
  const Json body = Json::Object({{"appId", AppId}, {"userId", userId}, {"name", userName}, {"passwd", passWord}});
  return SendRequestWithApiKeyAsPlayer(ApiType::CooperationApi, "/user/create", body);
}

ServerCall GetUserName(int appId, const std::string& userId) { return Post("/user/name/v2", Target(appId, userId)); }

ServerCall UpdateUserName(const std::string& name) {
  return Post("/user/name/update", Json::Object({{"value", name}}));
}

// Needs no cooperation login, since it goes out with the API key.
ServerCall GetAppData() { return PostWithApiKey("/cooperation", {}, ApiType::CooperationApi); }

ServerCall GetAppList(bool isBackground) { return Post("/cooperation/app/list", {}, isBackground); }

ServerCall GetAppApply(int appId, const std::string& userId) {
  return Post("/cooperation/apply", Target(appId, userId));
}

ServerCall GetAppAccept(int appId, const std::string& userId) {
  return Post("/cooperation/accept", Target(appId, userId));
}

ServerCall GetAppReject(int appId, const std::string& userId) {
  return Post("/cooperation/application/reject", Target(appId, userId));
}

ServerCall GetAppRelease(int appId, const std::string& userId) {
  return Post("/cooperation/release", Target(appId, userId));
}

ServerCall MissionUpdate(const std::vector<CooperationMissionData>& missions, bool isBackground) {
  Json::Array list;
  for (const CooperationMissionData& mission : missions) {
    // The deadline is sent along here, whereas claiming a reward names a mission by type and id
    // alone.
    list.push_back(Json::Object({{"type", ToJson(mission.Type)}, {"id", mission.Id}, {"deadline", mission.Deadline}}));
  }
  return Post("/cooperation/achievement/update", Json::Object({{"missionList", list}}), isBackground);
}

ServerCall GetAchievementList(bool isBackground) { return Post("/cooperation/achievement/list", {}, isBackground); }

// The server takes a list of claims, one for each app. This sends a single claim, so missions of
// two apps need two calls. An empty mission list is still sent.
ServerCall GetReward(int appId, const std::vector<CooperationMissionData>& missions) {
  Json::Array list;
  for (const CooperationMissionData& mission : missions)
    list.push_back(Json::Object({{"type", ToJson(mission.Type)}, {"id", mission.Id}}));
  const Json claim = Json::Object({{"appId", appId}, {"missionList", list}});
  return Post("/cooperation/reward/receive", Json::Object({{"receivedList", Json::Array{claim}}}));
}

}  // namespace Vessil::Network::Api::CooperationApi
