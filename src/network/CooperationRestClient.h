#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "network/records/CooperationData.h"

/// Links with players of partner apps, and the missions that they share. Callbacks follow the rules in network/Api.h.
namespace Vessil::Network::CooperationRestClient {

using AppListAction = Action<const std::vector<CooperationAppData>&>;
using MissionListAction = Action<const std::vector<CooperationAppMissionData>&>;

void Create(const std::string& userName, const std::string& passWord, Action<> completed = {},
            Action<int> onError = {});
void Login(bool isBackground, Action<> completed = {}, Action<int> onError = {});
void Login(Action<> completed = {}, Action<int> onError = {});
/// `completed` learns whether that player exists, and their name.
void GetUserName(int appId, const std::string& userId, Action<bool, const std::string&> completed,
                 Action<int> onError = {});
void UpdateUserName(const std::string& name, Action<> completed = {}, Action<int> onError = {});
void GetAppData(Action<const CooperationData&> completed, Action<int> onError = {});

// Each of these answers with the links as they now stand.
void GetAppList(bool isBackground, AppListAction completed, Action<int> onError = {});
void GetAppApply(int appId, const std::string& userId, AppListAction completed, Action<int> onError = {});
void GetAppAccept(int appId, const std::string& userId, AppListAction completed, Action<int> onError = {});
/// Refuses the partner's application, or withdraws the player's own.
void GetAppReject(int appId, const std::string& userId, AppListAction completed, Action<int> onError = {});
void GetAppRelease(int appId, const std::string& userId, AppListAction completed, Action<int> onError = {});

/// Reports missions cleared in this game.
void MissionUpdate(const std::vector<CooperationMissionData>& missionData, bool isBackground, Action<> completed = {},
                   Action<int> onError = {});
void MissionUpdate(const CooperationMissionData& missionData, bool isBackground, Action<> completed = {},
                   Action<int> onError = {});
void GetAchievementList(bool isBackground, MissionListAction completed, Action<int> onError = {});
void GetReward(int appId, const std::vector<CooperationMissionData>& missionList, MissionListAction completed,
               Action<int> onError = {});

}  // namespace Vessil::Network::CooperationRestClient
