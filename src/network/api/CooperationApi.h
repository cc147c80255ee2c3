/*
 * Declares the calls to the cooperation service, each giving back a `ServerCall` for the client
 * layer to deliver. Except for `Login`, `Create` and `GetAppData`, they need the token that
 * `Login` keeps.
 */
#pragma once

#include <string>

#include "network/records/CooperationData.h"
#include "network/request/Senders.h"

/// The endpoints behind `CooperationRestClient`.
namespace Vessil::Network::Api::CooperationApi {

// This game's own id, sent when logging in or creating a user. The `appId` parameters below name
// the app that a request is about.
inline constexpr int AppId = CooperationDefine::CooperationAppId;

/// Keeps the session token that the server answers with.
ServerCall Login(std::string userId, bool isBackground);

ServerCall Create(const std::string& userId, const std::string& userName, const std::string& passWord);
ServerCall GetUserName(int appId, const std::string& userId);
ServerCall UpdateUserName(const std::string& name);
ServerCall GetAppData();

ServerCall GetAppList(bool isBackground);
// These four share one body, which names the other player by app and user id; only the path
// differs.
ServerCall GetAppApply(int appId, const std::string& userId);
ServerCall GetAppAccept(int appId, const std::string& userId);
ServerCall GetAppReject(int appId, const std::string& userId);
ServerCall GetAppRelease(int appId, const std::string& userId);

ServerCall MissionUpdate(const std::vector<CooperationMissionData>& missions, bool isBackground);
ServerCall GetAchievementList(bool isBackground);
ServerCall GetReward(int appId, const std::vector<CooperationMissionData>& missions);

}  // namespace Vessil::Network::Api::CooperationApi
