/*
 * Sends the requests about partner links and shared missions and turns the replies into records
 * for the callbacks. Each function pairs a call from CooperationApi with a reader and passes them
 * to Subscribe. The calls that list or change links share the reader Links, and the two that
 * return missions share Missions with different keys. Calls that concern the player's own account
 * take the user id from the host or leave it out, while those about a partner are given an app id
 * and a user id.
 */
#include "network/CooperationRestClient.h"

#include <algorithm>

#include "network/ApiSession.h"
#include "network/api/CooperationApi.h"
#include "network/request/Delivery.h"

namespace Vessil::Network::CooperationRestClient {
namespace {

auto Links() { return MemberIn<std::vector<CooperationAppData>>("appList"); }
// The callers pass string literals, so the key stays valid however late the reply is read.
auto Missions(const char* key) { return MemberIn<std::vector<CooperationAppMissionData>>(key); }

// A reply without "exists" is an error, but one that says no, or says yes without a name, means
// that there is no such player. "True" and "TRUE" count as yes. A name that is present but empty
// still counts as a player found.
std::optional<std::string> ReadPartnerName(const Json& payload) {
  if (!payload.Find("exists")) throw JsonError("no member exists");
  std::string exists = TextOf(payload, "exists");
  // The parameter is an unsigned char because std::tolower is undefined for negative values other
  // than EOF, which a plain char can hold.
  std::ranges::transform(exists, exists.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  if (exists != "true" || !payload.Find("name")) return std::nullopt;
  return TextOf(payload, "name");
}

}  // namespace

void Create(const std::string& userName, const std::string& passWord, Action<> completed, Action<int> onError) {
  Subscribe(Api::CooperationApi::Create(ApiSession::I().host.UserId(), userName, passWord), completed, {onError});
}

void Login(bool isBackground, Action<> completed, Action<int> onError) {
  Subscribe(Api::CooperationApi::Login(ApiSession::I().host.UserId(), isBackground), completed, {onError});
}

void Login(Action<> completed, Action<int> onError) { Login(false, completed, onError); }

void GetUserName(int appId, const std::string& userId, Action<bool, const std::string&> completed,
                 Action<int> onError) {
  // Splits the optional into the two arguments of the public callback; no player becomes false and
  // an empty name. The name may be a temporary that lasts until the callback returns, so a
  // callback that needs it longer must copy it.
  const Action<const std::optional<std::string>&> report = [completed](const std::optional<std::string>& name) {
    completed(name.has_value(), name.value_or(""));
  };
  Subscribe(Api::CooperationApi::GetUserName(appId, userId), ReadPartnerName, report, {onError});
}

void UpdateUserName(const std::string& name, Action<> completed, Action<int> onError) {
  Subscribe(Api::CooperationApi::UpdateUserName(name), completed, {onError});
}

void GetAppData(Action<const CooperationData&> completed, Action<int> onError) {
  Subscribe(Api::CooperationApi::GetAppData(), completed, {onError});
}

void GetAppList(bool isBackground, AppListAction completed, Action<int> onError) {
  // As the flag is given to both the request and the delivery, a change to one must be made to the
  // other.
  Subscribe(Api::CooperationApi::GetAppList(isBackground), Links(), completed,
            {.onError = onError, .isBackground = isBackground});
}

void GetAppApply(int appId, const std::string& userId, AppListAction completed, Action<int> onError) {
  // This and the next three calls change a link and read back the whole list under "appList", so
  // the caller can replace its list instead of patching it.
  Subscribe(Api::CooperationApi::GetAppApply(appId, userId), Links(), completed, {onError});
}

void GetAppAccept(int appId, const std::string& userId, AppListAction completed, Action<int> onError) {
  Subscribe(Api::CooperationApi::GetAppAccept(appId, userId), Links(), completed, {onError});
}

void GetAppReject(int appId, const std::string& userId, AppListAction completed, Action<int> onError) {
  Subscribe(Api::CooperationApi::GetAppReject(appId, userId), Links(), completed, {onError});
}

void GetAppRelease(int appId, const std::string& userId, AppListAction completed, Action<int> onError) {
  Subscribe(Api::CooperationApi::GetAppRelease(appId, userId), Links(), completed, {onError});
}

void MissionUpdate(const std::vector<CooperationMissionData>& missionData, bool isBackground, Action<> completed,
                   Action<int> onError) {
  Subscribe(Api::CooperationApi::MissionUpdate(missionData, isBackground), completed, {onError});
}

void MissionUpdate(const CooperationMissionData& missionData, bool isBackground, Action<> completed,
                   Action<int> onError) {
  // Wrapping the mission in a vector selects the overload for lists. Passing it on as it is would
  // call this function again without end.
  MissionUpdate(std::vector{missionData}, isBackground, completed, onError);
}

void GetAchievementList(bool isBackground, MissionListAction completed, Action<int> onError) {
  Subscribe(Api::CooperationApi::GetAchievementList(isBackground), Missions("achievementList"), completed,
            {.onError = onError, .isBackground = isBackground});
}

void GetReward(int appId, const std::vector<CooperationMissionData>& missionList, MissionListAction completed,
               Action<int> onError) {
  // The missions come under "receivedList" here, not under "achievementList" as in
  // GetAchievementList, though the records have the same type.
  Subscribe(Api::CooperationApi::GetReward(appId, missionList), Missions("receivedList"), completed, {onError});
}

}  // namespace Vessil::Network::CooperationRestClient
