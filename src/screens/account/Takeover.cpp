#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/base/Log.h"
#include "engine/files/FileSystem.h"
#include "engine/widgets/TextInput.h"
#include "network/ApiSession.h"
#include "network/AppRestClient.h"
#include "network/OAuth2RestClient.h"
#include "network/UserRestClient.h"
#include "screens/account/AccountDataDialog.h"
#include "screens/account/AccountScreens.h"
#include "screens/account/DataTransferController.h"
#include "screens/account/IdInputFieldGroup.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/SceneManager.h"

namespace Vessil {

using namespace AccountScreens;

namespace {

/// The old device has cancelled the number, or another number has overtaken it.
constexpr int TransferWithdrawn = 40403;

/// Logging in as the other account replaces the session and notes that account's login count. Unless its save is
/// accepted, this undoes both, however the takeover ends: with the other session in place, this device's next upload
/// would overwrite the other account's save.
class BorrowedLogin {
 public:
  BorrowedLogin() { DataStore::Sync(); }
  BorrowedLogin(const BorrowedLogin&) = delete;
  ~BorrowedLogin() {
    if (isKept || ApiSession::IsNull() || SaveStore::IsNull()) return;
    ApiSession::I().jwt = ownSession;
    SaveStore::I().CloseAll();
  }

  void Keep() { isKept = true; }

 private:
  std::string ownSession = ApiSession::I().jwt;
  bool isKept = false;
};

bool TryTakeOver(const SaveData& download, const DataStore::Takeover& takeover) {
  try {
    return DataStore::TakeOver(download.Data, download.MD5, takeover);
  } catch (const FileError&) {
    throw;  // It may still have happened, which only a new start can tell.
  } catch (const std::runtime_error& error) {
    Log::Error(error.what());
    return false;
  }
}

}  // namespace

void DataTransferController::OpenThisTransferSelectDialog() {
  ListenForSignIn(&DataTransferController::ThisTransferDeepLinkEvent);
  dataTransferGoogleAccountButton->SetClick([] { OAuth2RestClient::Authorize(OAuth2AccountType::Google); });
  dataTransferAppleAccountButton->SetClick([] { OAuth2RestClient::Authorize(OAuth2AccountType::Apple); });
  dataTransferNumberButton->SetClick([this] {
    CloseThen(*thisTransferSelectDialog, [this] {
      StopListeningForSignIn();
      OpenThisDataTransferDialog();
    });
  });
  thisTransferSelectDialog->SetCloseAction([this] {
    StopListeningForSignIn();
    OpenSelectDialog();
  });
  thisTransferSelectDialog->OpenDialog();
}

Task<> DataTransferController::ThisTransferDeepLinkEvent(std::string code) {
  co_await CleanUpSignIn(co_await ThisTransfer(std::move(code)));
}

auto DataTransferController::ThisTransfer(std::string code) -> Task<SignInOutcome> {
  const std::optional<CognitoUserData> account = co_await SignIn(std::move(code));
  if (!account) co_return {};
  Dialogs().HideLoadingDialogManual();
  if (account->Id.empty()) {
    Tell("", "DataTransfer/NotExistConnectAccount");
    co_return {.isConnected = false};
  }
  if (!co_await accountOverwrideAsCurrentDataDialog->Ask(*account)) {
    Tell("", "DataTransfer/AccountConnectInterruption");
    co_return {};
  }
  Dialogs().ShowLoadingDialogManual();
  const auto number = co_await CallbackAwait<std::string>(OAuth2RestClient::CreateTransferId, account->Id);
  if (!Succeeded(number)) co_return {};
  userId = account->Id;
  transferId = number.ResultData;
  co_await TransferModelChange();
  co_return {.isSuccess = true};
}

void DataTransferController::OpenThisDataTransferDialog() {
  ResetInput();
  thisDataTransferDialog->SetCloseAction([this] { OpenSelectDialog(); });
  thisDataTransferDialog->OpenDialog();
}

void DataTransferController::ResetInput() {
  idInputFieldGroup->ResetInfo();
  numberInputField->SetText("");
  userId.clear();
  transferId.clear();
  isCompletedUserId = isCompletedTransferId = false;
  SetStartDataTransferButtonStatus();
}

void DataTransferController::UpdateInputTransferId(std::string inputText) {
  isCompletedTransferId = inputText.size() == TransferIdCount;
  if (isCompletedTransferId) transferId = std::move(inputText);
  SetStartDataTransferButtonStatus();
}

void DataTransferController::OnUserIdInputComplete(std::string id) {
  userId = std::move(id);
  isCompletedUserId = true;
  if (!SetStartDataTransferButtonStatus()) numberInputField->Focus();
}

void DataTransferController::OnUserIdInputUncomplete() {
  isCompletedUserId = false;
  SetStartDataTransferButtonStatus();
}

bool DataTransferController::SetStartDataTransferButtonStatus() {
  ButtonEnabled(*startDataTransfer, isCompletedUserId && isCompletedTransferId);
  return startDataTransfer->IsEnable();
}

Task<> DataTransferController::TransferModelChange() {
  Dialogs().ShowLoadingDialogManual();
  const auto password = co_await CallbackAwait<std::string>(UserRestClient::MigrateData, userId, transferId);
  if (!Succeeded(password) || !co_await ReplaceSave(password.ResultData)) co_return;

  // The title behind this screen was loaded for the save that has just gone, so every way on leads through the splash.
  const auto restart = [] { Director::I().Scene().LoadScene(SceneName::Splash); };
  if (!Succeeded(co_await CompleteTakeover(), restart)) co_return;
  Dialogs().HideLoadingDialogManual();
  CloseThen(*thisDataTransferDialog,
            [restart] { Tell("DataTransfer/ChangeDevice", "DataTransfer/CompleteChangeDevice", restart); });
}

Task<TaskResult<>> DataTransferController::CompleteTakeover() {
  const std::string number = DataStore::User::LoadPendingTakeoverId();
  if (number.empty()) co_return TaskResult<>{.IsSuccess = true};
  const auto result =
      co_await CallbackAwait<>(UserRestClient::CompleteMigration, DataStore::User::LoadUserId(), number);
  if (result.IsSuccess || result.ErrorCode == TransferWithdrawn) DataStore::User::SavePendingTakeoverId({});
  co_return result;
}

// Nothing of the other account is stored until its save has been accepted: its id and password beside this device's
// old save would have the next start upload that save over the account.
Task<bool> DataTransferController::ReplaceSave(std::string password) {
  BorrowedLogin login;
  if (!Succeeded(co_await CallbackAwait<>(AppRestClient::LoginAs, LoginInfo{userId, password}))) co_return false;
  const std::string session = ApiSession::I().jwt;
  const auto download = co_await CallbackAwait<SaveData>(UserRestClient::DownloadSaveData);
  if (!Succeeded(download)) co_return false;
  // A session that expired meanwhile was renewed with the stored credentials, and fetched this device's own save.
  if (ApiSession::I().jwt != session || !TryTakeOver(download.ResultData, {userId, password, transferId})) {
    Dialogs().HideLoadingDialogManual();
    Tell("DataTransfer/Error", "DataTransfer/SaveDataBreakError");
    co_return false;
  }
  login.Keep();
  Director::I().UserCommon().StatusUpdate();
  co_return true;
}

}  // namespace Vessil
