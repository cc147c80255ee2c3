/*
 * Hands the account over to another device and lets the player take that back. Issuing uploads the
 * save, obtains and verifies a transfer number, then stores that number and an account lock on
 * this device. The dialog reads the number from the store, and cancelling sends it back to the
 * server. A successful cancel clears both, while an answer that the account has already moved
 * wipes the local files.
 */
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/save/DataStore.h"
#include "network/Api.h"
#include "network/UserRestClient.h"
#include "screens/account/AccountScreens.h"
#include "screens/account/DataTransferController.h"
#include "services/notifications/NotificationManager.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/text/TextEx.h"

namespace Vessil {

using namespace AccountScreens;

// Each request is awaited in turn, and a failure returns before anything is stored, so the account
// stays unlocked unless upload, creation and verification have all succeeded.
Task<> DataTransferController::DeviceChangeIssue() {
  if (ResumesOnTitle(Resume::OtherDataTransferDialog)) co_return;
  Dialogs().ShowLoadingDialogManual();
  const auto upload = [](Action<> completed, Action<int> onError) {
    UserRestClient::UploadSaveData(completed, onError);
  };
  if (!Succeeded(co_await CallbackAwait<>(upload))) co_return;
  const auto number = co_await CallbackAwait<std::string>(UserRestClient::CreateTransferId);
  if (!Succeeded(number)) co_return;
  if (!Succeeded(co_await CallbackAwait<>(UserRestClient::VerifyTransferId, number.ResultData))) co_return;

  // The number first: a lock without it could never be cancelled.
  DataStore::User::SaveTransferId(number.ResultData);
  DataStore::User::SaveAccountLock(true);
  Dialogs().HideLoadingDialogManual();
  CloseThen(*dataTransferCheckDialog, [this] { OpenOtherDataTransferDialog(); });
  Director::I().Notification().DeleteAllNotification();
  onAccountLock();
}

void DataTransferController::OpenOtherDataTransferDialog() {
  userIdText->SetText(UserCommonManager::GetFormattedId(Director::I().UserCommon().UserId()));
  // Read from the store, not passed in, so the dialog does not depend on the issuing having just
  // run.
  numberText->SetText(DataStore::User::LoadTransferId());
  // Cancelling is the only way out.
  otherDataTransferDialog->SetActiveCloseButton(false);
  otherDataTransferDialog->SetOpenAction([this] { Director::I().Backkey().SetDisabled(otherDataTransferDialog); });
  otherDataTransferDialog->OpenDialog();
}

Task<> DataTransferController::CancelModelChange() {
  constexpr int AlreadyMoved[] = {40406, 40044};
  UserCommonManager& user = Director::I().UserCommon();
  const auto result =
      co_await CallbackAwait<>(UserRestClient::CancelMigration, user.UserId(), DataStore::User::LoadTransferId());
  if (result.IsSuccess) {
    // The reverse of issuing: the lock goes first, so that no lock is ever stored without its
    // number.
    DataStore::User::SaveAccountLock(false);
    DataStore::User::DeleteTransferId();
    CloseThen(*otherDataTransferDialog, [] { FadeTo(SceneName::Splash); });
  } else if (std::ranges::count(AlreadyMoved, result.ErrorCode) > 0) {
    // Told first, in the language that is about to be forgotten.
    Tell("DataTransfer/CertificationNumber", "DataTransfer/AlreadyChangeDevice", [] { FadeTo(SceneName::Splash); });
    otherDataTransferDialog->GetNode().SetActive(false);
    DataStore::DeleteAllFiles();
    user.StatusUpdate();
  } else {
    // Lock and number both stay stored, so the cancellation can be tried again.
    Api::ErrorReturnTop(result.ErrorCode);
  }
}

}  // namespace Vessil
