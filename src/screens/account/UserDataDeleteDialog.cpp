/*
 * Leads the player through deleting the account. Three timed confirmations are followed by a
 * dialog where the own id must be typed, which unlocks the button that starts the job on the
 * server. The job is then polled until it ends, and local data goes only after the server reports
 * success. A stored flag ties the steps together: it decides whether opening the dialog begins
 * with the questions or goes straight to the polling.
 */
#include "screens/account/UserDataDeleteDialog.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "data/assets/ResourceManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Handle.h"
#include "engine/base/Log.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "network/AppRestClient.h"
#include "screens/account/AccountScreens.h"
#include "screens/account/IdInputFieldGroup.h"
#include "services/notifications/NotificationManager.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {

using namespace AccountScreens;
using Localization::GetText;

namespace {

// Expects a status that ended the polling without success. Error, and whatever else has no case of
// its own, gets the last message.
const char* FailureTerm(DeletingStatus status) {
  switch (status) {
    case DeletingStatus::Failed: return "ErrorMessageList/DeleteError_3";
    case DeletingStatus::TimedOut: return "ErrorMessageList/DeleteError_4";
    case DeletingStatus::Aborted: return "ErrorMessageList/DeleteError_5";
    default: return "ErrorMessageList/DeleteError_6";
  }
}

// Locks the button and shows the seconds left on it: a timer of 3 shows 3, 2 and 1 for a second
// each, then the OK text returns and the button unlocks. A timer of 0 unlocks it at once.
Task<> CountDown(CommonButton* okButton, int timer) {
  ButtonEnabled(*okButton, false);
  for (; timer > 0; --timer) {
    okButton->SetText(std::to_string(timer));
    co_await WaitSeconds(1);
  }
  okButton->SetText(GetText("Common/OK"));
  ButtonEnabled(*okButton, true);
}

}  // namespace

void UserDataDeleteDialog::Fields(FieldList& field) {
  field("dialog1", dialog1);
  field("dialog2", dialog2);
  field("dialog3", dialog3);
  field("dialog4", dialog4);
  field("okButton1", okButton1);
  field("okButton2", okButton2);
  field("okButton3", okButton3);
  field("startDeleteButton", startDeleteButton);
  field("idInputFieldGroup", idInputFieldGroup);
}

bool UserDataDeleteDialog::Initialize() {
  dialog4->SetCloseAction([this] { CloseDialog(); });
  // The delete button follows the input: it unlocks only while the completed id equals the
  // player's own, compared with the raw id and not the formatted one.
  idInputFieldGroup->SetCompleteCallBack(
      [this](const std::string& id) { ButtonEnabled(*startDeleteButton, id == Director::I().UserCommon().UserId()); },
      [this] { ButtonEnabled(*startDeleteButton, false); });
  startDeleteButton->SetClick([this] { Start(this, OrCannotSave(StartDeletingUserDataProcess())); });
  CloseDialog();
  return DataStore::User::LoadUserDataDeleteFlag();
}

void UserDataDeleteDialog::OpenDialog() {
  GetNode().SetActive(true);
  Start(this, OrCannotSave(DataStore::User::LoadUserDataDeleteFlag() ? CheckUserSaveDataDeletingStatus() : Confirm()));
}

void UserDataDeleteDialog::CloseDialog() { GetNode().SetActive(false); }

Task<> UserDataDeleteDialog::Confirm() {
  // The chain stops at the first refusal, so later dialogs never open. Going through all three
  // takes at least 3 + 5 + 5 = 13 seconds.
  if (co_await OpenDialog(dialog1, okButton1, 3) && co_await OpenDialog(dialog2, okButton2, 5) &&
      co_await OpenDialog(dialog3, okButton3, 5)) {
    idInputFieldGroup->ResetInfo();
    dialog4->OpenDialog();
  } else {
    CloseDialog();
  }
}

Task<bool> UserDataDeleteDialog::OpenDialog(BaseDialog* dialog, CommonButton* okButton, int timer) {
  CompletionSource<bool> isConfirmed;
  // Both ways out complete the same source: closing answers false, while OK closes the dialog
  // first and then answers true, so the next one does not open over it.
  dialog->SetCloseAction([isConfirmed] { isConfirmed.TrySetResult(false); });
  okButton->SetClick([dialog, isConfirmed] { CloseThen(*dialog, [isConfirmed] { isConfirmed.TrySetResult(true); }); });
  dialog->OpenDialog();
  // Runs beside the wait below instead of before it, so the player can back out while the button
  // is still counting.
  dialog->StartRoutine(CountDown(okButton, timer));
  co_return co_await isConfirmed;
}

Task<> UserDataDeleteDialog::StartDeletingUserDataProcess() {
  BackKeyManager& backKey = Director::I().Backkey();
  backKey.SetDisabled(this);
  Dialogs().ShowLoadingDialogManual();
  // Stored before the request goes out. If the app ends while the answer is pending, the next
  // start still knows to ask the server about the job.
  DataStore::User::SaveUserDataDeleteFlag(true);

  const auto result = co_await CallbackAwait<>(AppRestClient::StartUserSaveDataDeleting);
  if (!result.IsSuccess) {
    // Undoes the preparations. With the flag left set, the next opening would poll for a job
    // instead of asking for confirmation.
    DataStore::User::SaveUserDataDeleteFlag(false);
    backKey.ResetDisabled(this);
    Dialogs().HideLoadingDialogManual();
    const std::string code = Format("\n({0} : {1})", GetText("ErrorMessageList/ErrorCode"), result.ErrorCode);
    Dialogs()
        .OpenDialog0(GetText("ErrorMessageList/DeleteError_1"), GetText("ErrorMessageList/DeleteError_2") + code)
        .SetCloseAction(GotoSplash);
    co_return;
  }
  Log::Info("User data deletion program started successfully");
  // From the game scene the flag stays set and the restart through the splash takes up the
  // waiting. Elsewhere the polling begins here, once the last dialog has closed.
  if (Director::I().Scene().CheckScene(SceneName::GameScene)) {
    GotoSplash();
  } else {
    CloseThen(*dialog4, [this] { Start(this, OrCannotSave(CheckUserSaveDataDeletingStatus())); });
  }
}

Task<> UserDataDeleteDialog::CheckUserSaveDataDeletingStatus() {
  // A handle, because the dialog has to be checked again after the long wait before it is closed.
  const Handle<StandardCommonDialog> deleting =
      &Dialogs().OpenDialog0(GetText("Common/DataDelete"), GetText("Common/UserDataDeleteNow"), {}, false);
  CompletionSource<> opened;
  deleting->SetOpenAction([opened] { opened.TrySetResult(); });
  co_await opened;
  // Held while hidden, so that the polls do not flash the indicator.
  Dialogs().HideLoadingDialogManual();
  Dialogs().SetIsLoadingManual(true);

  DeletingStatus status = DeletingStatus::Running;
  while (status == DeletingStatus::Running) {
    co_await WaitRealSeconds(1);
    // A source can be completed only once, so each poll gets a new one. Awaiting it keeps a single
    // question in flight, and the next follows at least a second after the answer.
    CompletionSource<DeletingStatus> answer;
    AppRestClient::GetUserSaveDataDeletingStatus([answer](DeletingStatus value) { answer.TrySetResult(value); });
    status = co_await answer;
  }
  Dialogs().SetIsLoadingManual(false);

  if (status != DeletingStatus::Succeeded) {
    // A question that failed says nothing about the job, which may yet run: the next start asks again.
    if (status != DeletingStatus::Error) DataStore::User::SaveUserDataDeleteFlag(false);
    Tell("ErrorMessageList/DeleteError_1", FailureTerm(status), GotoSplash);
    co_return;
  }
  Log::Info("User data on the server has been successfully deleted.");
  // Reached only on success: after any failure above, the save on the device is left as it was.
  DeleteLocalData();
  if (deleting) {
    CloseThen(*deleting, [] {
      Dialogs().OpenDialog0(GetText("Common/DataDelete"), GetText("Common/UserDataDeleteComplete"), GotoSplash);
    });
  }
  Log::Info("All user data has been successfully deleted.");
}

void UserDataDeleteDialog::DeleteLocalData() {
  Director& director = Director::I();
  director.UserCommon().StatusUpdate();
  DataStore::DeleteAllFiles();
  // The deleted id must not linger in memory, where the title would take it for an account.
  director.UserCommon().UpdateUserId();
  director.Resource().ReleaseAllData();
  director.Sound().ClearSoundReleaseData();
  director.Sound().ClearLoadList();
  director.Notification().DeleteAllNotification();
}

void UserDataDeleteDialog::GotoSplash() { FadeTo(SceneName::Splash); }

}  // namespace Vessil
