#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Action.h"
#include "engine/task/Task.h"
#include "network/records/AccountData.h"
#include "network/records/AppData.h"
#include "network/records/NoticeData.h"
#include "network/records/PassHeldData.h"

/// Login, and what the game API says about the game as a whole. Callbacks follow the rules in network/Api.h.
namespace Vessil::Network::AppRestClient {

inline constexpr const char* PlatformType = "Android";

/// Logs in with the stored credentials, and stores the login count and the weekly reset that the server answers with.
void Login(bool isBackGround, Action<> completed = {}, Action<int> onError = {});
void Login(Action<> completed = {}, Action<int> onError = {});
/// The same with credentials that are not stored yet.
void LoginAs(const LoginInfo& info, Action<> completed, Action<int> onError);

void GetAppData(Action<const AppData&> completed, Action<int> onError = {});
/// Unix seconds.
void GetServerTime(Action<std::int64_t> completed, Action<int> onError = {}, bool isBackGround = false);
Task<> GetServerTimeRoutine(Action<std::int64_t> completed, Action<int> onError = {});
void GetNoticeInfo(Action<const std::vector<NoticeData>&> completed, Action<int> onError = {});

// These three open the error dialog even when `onError` is given.
void GetPassHeldData(Action<const PassHeldData&> complete, Action<int> onError = {});
/// When the next season starts; 0 if none is planned.
void GetNextPassHeldData(Action<std::int64_t> complete, Action<int> onError = {});
void StartUserSaveDataDeleting(Action<> complete, Action<int> onError = {});

void GetUserSaveDataDeletingStatus(Action<DeletingStatus> complete);

}  // namespace Vessil::Network::AppRestClient
