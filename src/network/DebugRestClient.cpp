/*
 * Talks to the developer save service and reports every outcome through one callback. Fetch is for
 * calls that return data and Store for those that just succeed or fail; both start Run in the
 * scene. Run waits for the response, reads it and either delivers the result or opens a dialog
 * whose closing delivers the failure. The texts of those dialogs are fixed here and do not go
 * through localization.
 */
#include "network/DebugRestClient.h"

#include "core/utility/Cryption.h"
#include "data/save/DataStore.h"
#include "network/ApiSession.h"
#include "network/api/DebugApi.h"
#include "network/request/Delivery.h"
#include "network/request/WebRequest.h"

namespace Vessil::Network::DebugRestClient {
namespace {

constexpr const char* FetchFailed = "取得失敗";

/// A backup service that finds nothing says so with an "errCode" in a successful response.
enum class Shelf { Slots, Backups };

/// `read` is given the whole response object.
Task<> Run(Task<HttpResponse> call, Shelf shelf, const char* failureText, PayloadReader read, Action<> onFailure) {
  // The reader does not call back itself: it returns an action that holds the result, to be run at
  // the end.
  ApiHost& host = ApiSession::I().host;
  Action<> onSuccess;
  try {
    // The wait and the reading are both inside the try, so a runtime_error from the connection or
    // from a malformed answer ends in the same dialog.
    const Json answer = WebRequest::ReadObject(co_await call);
    if (shelf == Shelf::Backups && answer.Find("errCode")) {
      host.OpenDeveloperDialog("エラー", "バックアップデータが見つかりません。", onFailure);
    } else {
      onSuccess = read(answer);
    }
  } catch (const std::runtime_error&) {
    host.OpenDeveloperDialog("通信エラー", failureText, onFailure);
  }
  // Outside the try, so an exception thrown by the caller's own callback is not reported as a
  // failed connection. After a failure the action is still empty and does nothing; onFailure
  // answers instead.
  onSuccess();
}

template <class T, class Read>
void Fetch(Task<HttpResponse> call, Shelf shelf, const char* failureText, Read read,
           Action<const std::optional<T>&> completed) {
  // The failure callback takes its own copy of completed, as it may run long after Fetch has
  // returned, when the dialog is closed.
  StartInScene(
      Run(std::move(call), shelf, failureText, PassOn(read, completed), [completed] { completed(std::nullopt); }));
}

// The title is taken by value because a coroutine can outlive its caller's string. The blob lives
// in the coroutine until the upload has ended, and the hash is made from the very text that is
// sent.
Task<HttpResponse> UploadCurrentSave(int id, std::string title) {
  const std::string blob = DataStore::GenerateCompressSaveData();
  co_return co_await Api::DebugApi::UploadData(id, title, blob, Cryption::GetMD5Hash(blob));
}

void Store(Task<HttpResponse> call, const char* failureText, Action<bool> completed) {
  // The content of the answer is not looked at: if it can be read as an object, the call counts as
  // a success.
  StartInScene(Run(std::move(call), Shelf::Slots, failureText, PassOn([](const Json&) { return true; }, completed),
                   [completed] { completed(false); }));
}

}  // namespace

void UpdateDataList(int index, Action<const std::optional<std::vector<DebugSaveData>>&> onComplete) {
  Fetch(Api::DebugApi::UpdateDataList(index), Shelf::Slots, FetchFailed, MemberIn<std::vector<DebugSaveData>>("data"),
        onComplete);
}

void DownloadData(int id, Action<const std::optional<std::string>&> onComplete) {
  // The save is handed over as the text that the service sent; it is neither unpacked nor written
  // to the save files here.
  const auto read = [](const Json& answer) { return answer.At("data").At("savedata").AsString(); };
  Fetch(Api::DebugApi::DownloadData(id), Shelf::Slots, "ダウンロード失敗", read, onComplete);
}

void UploadData(int id, const std::string& title, Action<bool> completed) {
  Store(UploadCurrentSave(id, title), "アップロード失敗", completed);
}

void DeleteData(int id, Action<bool> completed) {
  // Uses the same upload call as UploadData, but does not read the current save.
  Store(Api::DebugApi::UploadData(id, "", "", Cryption::GetMD5Hash("")), "データ削除失敗", completed);
}

void SearchBackUpData(const std::string& id, bool isDevelop,
                      Action<const std::optional<std::vector<DebugBackUpData>>&> onComplete) {
  // The flag picks which environment's backups are searched: true asks for "dev" and false for
  // "prod". A download must use the same flag as the search that found its key.
  Fetch(Api::DebugApi::SearchBackUpData(id, GetEnvironmentName(isDevelop)), Shelf::Backups, FetchFailed,
        MemberIn<std::vector<DebugBackUpData>>("data"), onComplete);
}

void DownloadBackUpData(const std::string& id, const std::string& key, bool isDevelop,
                        Action<const std::optional<DebugBackUpData>&> completed) {
  Fetch(Api::DebugApi::DownloadBackUpData(id, key, GetEnvironmentName(isDevelop)), Shelf::Backups, FetchFailed,
        MemberIn<DebugBackUpData>("data"), completed);
}

}  // namespace Vessil::Network::DebugRestClient
