/*
 * Joins each request of the game API to the callbacks of its caller. A function builds the call in
 * AppApi, names a reader if the payload must be checked or picked apart, and hands both to
 * Subscribe with the error options. GetServerTimeRoutine differs: it returns the delivery as a
 * task, for a caller that wants to wait for it. The readers here turn the raw payload into a
 * status or a checked time before the callback sees it.
 */
#include "network/AppRestClient.h"

#include "network/ApiSession.h"
#include "network/api/AppApi.h"
#include "network/request/Delivery.h"

namespace Vessil::Network::AppRestClient {
namespace {

// The comparison is exact, so a status in lower case ends as Unknown. Error does not come from
// here but from a failed call.
DeletingStatus ReadDeletingStatus(const Json& payload) {
  const std::string status = TextOf(payload, "status");
  if (status == "RUNNING") return DeletingStatus::Running;
  if (status == "SUCCEEDED") return DeletingStatus::Succeeded;
  if (status == "FAILED") return DeletingStatus::Failed;
  if (status == "TIMED_OUT") return DeletingStatus::TimedOut;
  if (status == "ABORTED") return DeletingStatus::Aborted;
  return DeletingStatus::Unknown;
}

/// Unix seconds, from 2025, before which there was no game, to 2100. A time outside them is certainly wrong.
constexpr std::int64_t EarliestTime = 1'735'689'600, LatestTime = 4'102'444'800;

// Both limits are themselves accepted: 1735689600 passes and 1735689599 throws. A time sent in
// milliseconds, such as 1735689600000, lies above the upper limit and throws as well.
std::int64_t ReadTime(const Json& payload) {
  const std::int64_t time = NumberIn<std::int64_t>("time")(payload);
  if (time < EarliestTime || time > LatestTime) throw JsonError("no believable time");
  return time;
}

}  // namespace

void Login(bool isBackGround, Action<> completed, Action<int> onError) {
  Subscribe(Api::AppApi::Login(Api::AppApi::StoredLoginInfo(), isBackGround), completed, {onError});
}

void Login(Action<> completed, Action<int> onError) { Login(false, completed, onError); }

void LoginAs(const LoginInfo& info, Action<> completed, Action<int> onError) {
  Subscribe(Api::AppApi::Login(info, false), completed, {onError});
}

void GetAppData(Action<const AppData&> completed, Action<int> onError) {
  Subscribe(Api::AppApi::GetAppData(), completed, {onError});
}

void GetServerTime(Action<std::int64_t> completed, Action<int> onError, bool isBackGround) {
  // The background flag goes both to the request and to the delivery, and the two must agree.
  Subscribe(Api::AppApi::GetServerTime(isBackGround), ReadTime, completed,
            {.onError = onError, .isBackground = isBackGround});
}

Task<> GetServerTimeRoutine(Action<std::int64_t> completed, Action<int> onError) {
  // PassOn ties the reader to the callback, so this way checks the time just as GetServerTime
  // does.
  return Deliver(Api::AppApi::GetServerTime(false), PassOn(ReadTime, completed), {onError});
}

void GetNoticeInfo(Action<const std::vector<NoticeData>&> completed, Action<int> onError) {
  Subscribe(Api::AppApi::GetNoticeInfo(), ListIn<NoticeData>("list"), completed, {onError});
}

void GetPassHeldData(Action<const PassHeldData&> complete, Action<int> onError) {
  Subscribe(Api::AppApi::GetPassHeldData(), complete, {.onError = onError, .alwaysOpensDialog = true});
}

void GetNextPassHeldData(Action<std::int64_t> complete, Action<int> onError) {
  Subscribe(Api::AppApi::GetNextPassHeldData(), NumberIn<std::int64_t>("startTime"), complete,
            {.onError = onError, .alwaysOpensDialog = true});
}

void StartUserSaveDataDeleting(Action<> complete, Action<int> onError) {
  Subscribe(Api::AppApi::StartUserSaveDataDeleting(), complete, {.onError = onError, .alwaysOpensDialog = true});
}

void GetUserSaveDataDeletingStatus(Action<DeletingStatus> complete) {
  // The error handler turns a failure into the status Error, whatever the code, so the caller
  // needs no second callback. It captures the callback by value because the reply comes after this
  // function has returned.
  Subscribe(Api::AppApi::GetUserSaveDataDeletingStatus(ApiSession::I().host.UserId()), ReadDeletingStatus, complete,
            {[complete](int) { complete(DeletingStatus::Error); }});
}

}  // namespace Vessil::Network::AppRestClient
