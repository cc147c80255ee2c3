/*
 * Runs the menu of the account screen and the steps that linking and transfers share. Initialize
 * wires the lasting buttons and tells the owner whether to open at once; OpenDialog then picks the
 * starting step from a stored resume, the account lock or the menu. Closing a dialog leads back a
 * step, so going forward replaces its close action first. Sign-in codes arrive as deep links and
 * go to the flow that is listening, which gets the account from SignIn and passes its outcome to
 * CleanUpSignIn.
 */
#include "screens/account/DataTransferController.h"

#include "core/Director.h"
#include "core/TaskResult.h"
#include "core/TemporaryDataStorage.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "engine/text/Utf8.h"
#include "engine/widgets/TextInput.h"
#include "network/ApiSession.h"
#include "network/OAuth2RestClient.h"
#include "screens/account/AccountDataDialog.h"
#include "screens/account/AccountScreens.h"
#include "screens/account/IdInputFieldGroup.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/text/TextEx.h"

namespace Vessil {

using namespace AccountScreens;

void DataTransferController::Fields(FieldList& field) {
  field("selectDialog", selectDialog);
  field("accountConnectButton", accountConnectButton);
  field("thisToOtherDataButton", thisToOtherDataButton);
  field("otherToThisDataButton", otherToThisDataButton);
  field("accountConnectRewardText", accountConnectRewardText);
  field("connectText", connectText);
  field("issueText", issueText);
  field("selectAccountDialog", selectAccountDialog);
  field("googleAccountButton", googleAccountButton);
  field("appleAccountButton", appleAccountButton);
  field("googleAccountButtonText", googleAccountButtonText);
  field("appleAccountButtonText", appleAccountButtonText);
  field("googleAccountButtonConnectCover", googleAccountButtonConnectCover);
  field("appleAccountButtonConnectCover", appleAccountButtonConnectCover);
  field("accountOverwrideDialog", accountOverwrideDialog);
  field("accountOverwrideAsCurrentDataDialog", accountOverwrideAsCurrentDataDialog);
  field("dataTransferCheckDialog", dataTransferCheckDialog);
  field("otherDataTransferDialog", otherDataTransferDialog);
  field("dataTransferCheckButton", dataTransferCheckButton);
  field("otherDataTransferCancelButton", otherDataTransferCancelButton);
  field("userIdText", userIdText);
  field("numberText", numberText);
  field("thisTransferSelectDialog", thisTransferSelectDialog);
  field("thisDataTransferDialog", thisDataTransferDialog);
  field("dataTransferGoogleAccountButton", dataTransferGoogleAccountButton);
  field("dataTransferAppleAccountButton", dataTransferAppleAccountButton);
  field("dataTransferNumberButton", dataTransferNumberButton);
  field("startDataTransfer", startDataTransfer);
  field("idInputFieldGroup", idInputFieldGroup);
  field("numberInputField", numberInputField);
}

bool DataTransferController::Initialize(Action<> accountLockAction, Action<> accountLinkAction) {
  onAccountLock = std::move(accountLockAction);
  onAccountLink = std::move(accountLinkAction);

  // Without a user id there is no account to link or to move away, so of the three menu buttons
  // only taking one over stays on offer.
  const bool hasAccount = !Director::I().UserCommon().UserId().empty();
  accountConnectButton->GetNode().SetActive(hasAccount);
  thisToOtherDataButton->GetNode().SetActive(hasAccount);
  accountConnectRewardText->SetRichText(
      Format(Localization::GetText("DataTransfer/AccountConnectGetGem"), AccountLinkGemReward));

  dataTransferCheckButton->SetClick([this] { Start(this, OrCannotSave(DeviceChangeIssue())); });
  otherDataTransferCancelButton->SetClick([this] { Start(this, OrCannotSave(CancelModelChange())); });
  // These must be set before the group is first reset, since ResetInfo calls the second one
  // straight away.
  idInputFieldGroup->SetCompleteCallBack([this](std::string id) { OnUserIdInputComplete(std::move(id)); },
                                         [this] { OnUserIdInputUncomplete(); });
  // The number's length is counted in bytes, and 8 make it complete. A full-width digit takes
  // three bytes in UTF-8, so each typed character goes through ToAscii first.
  numberInputField->SetFilter([](const std::string&, char32_t added) { return Utf8::ToAscii(added); });
  numberInputField->OnValueChanged.Subscribe(this, &DataTransferController::UpdateInputTransferId);
  startDataTransfer->SetClick([this] { Start(this, OrCannotSave(TransferModelChange())); });
  // Both completion flags are still false on a new controller, so the start button begins disabled
  // and grey.
  SetStartDataTransferButtonStatus();

  // Only looks at the resume key; OpenDialog is what reads the step and removes it.
  return Director::I().Storage().Exists(TempKey::DataTransferResume) || DataStore::User::LoadAccountLock();
}

void DataTransferController::SetAccountLinkRewardStatus(AccountLinkRewardStatus accountLinkRewardStatus) {
  accountConnectRewardText->GetNode().SetActive(accountLinkRewardStatus == AccountLinkRewardStatus::None);
}

void DataTransferController::OpenDialog() {
  GetNode().SetActive(true);
  if (ApiSession::I().hasOwnServer) DescribeOwnServer();
  const auto resume = Director::I().Storage().Get(TempKey::DataTransferResume, Resume::Nothing);
  // Removed as soon as it is read, so a step is resumed once and the next opening goes by the lock
  // or the menu.
  Director::I().Storage().Remove(TempKey::DataTransferResume);
  if (resume == Resume::ThisDataTransferDialog) {
    OpenThisTransferSelectDialog();
  } else if (resume == Resume::OtherDataTransferDialog) {
    // A resumed step comes before the lock check, so this issues a number even if the account is
    // already locked.
    Start(this, OrCannotSave(DeviceChangeIssue()));
  } else if (DataStore::User::LoadAccountLock()) {
    OpenOtherDataTransferDialog();
  } else {
    OpenSelectDialog();
  }
}

void DataTransferController::DescribeOwnServer() {
  connectText->SetText(Localization::GetText("DataTransfer/ConnectBodyLocal"));
  issueText->SetText(Localization::GetText("DataTransfer/IssueBodyLocal"));
  dataTransferCheckButton->GetNode().SetActive(false);
  dataTransferNumberButton->GetNode().SetActive(false);
}

void DataTransferController::CloseDialog() { GetNode().SetActive(false); }

void DataTransferController::OpenSelectDialog() {
  // The menu's own close action hides the whole screen. CloseThen replaces it, so that choosing an
  // entry leads to the next dialog instead; OpenSelectDialog sets it again each time the menu
  // returns.
  accountConnectButton->SetClick(
      [this] { CloseThen(*selectDialog, [this] { Start(this, OpenSelectAccountConnectDialog()); }); });
  thisToOtherDataButton->SetClick([this] {
    // Leaving the check dialog without going on brings the menu back.
    dataTransferCheckDialog->SetCloseAction([this] { OpenSelectDialog(); });
    CloseThen(*selectDialog, [this] { dataTransferCheckDialog->OpenDialog(); });
  });
  otherToThisDataButton->SetClick([this] {
    // True means that the title is being reloaded, so nothing more may be opened here.
    if (ResumesOnTitle(Resume::ThisDataTransferDialog)) return;
    CloseThen(*selectDialog, [this] { OpenThisTransferSelectDialog(); });
  });
  selectDialog->SetCloseAction([this] { CloseDialog(); });
  selectDialog->OpenDialog();
}

bool DataTransferController::ResumesOnTitle(Resume step) {
  if (Director::I().Scene().CheckScene(SceneName::GameLoading)) return false;
  // Stored before the fade, because the controller on the reloaded title reads it to find its
  // step.
  Director::I().Storage().Add(TempKey::DataTransferResume, step);
  FadeTo(SceneName::GameLoading);
  return true;
}

// The member pointer selects the flow that a code is for: linking or taking over. The subscription
// is held under this, the same key that StopListeningForSignIn uses, and each flow must end it
// when its dialog is left.
void DataTransferController::ListenForSignIn(Task<> (DataTransferController::*handler)(std::string code)) {
  Director::I().Scheme().OnDeepLinkEvent.Subscribe(
      this, [this, handler](HostType host, const SchemeManager::QueryMap& querieList) {
        if (host != HostType::OAuth2) return;
        // A link that yields no code starts nothing.
        if (const auto code = OAuth2RestClient::TakeCode(querieList))
          Start(this, OrCannotSave((this->*handler)(*code)));
      });
}

void DataTransferController::StopListeningForSignIn() { Director::I().Scheme().OnDeepLinkEvent.Unsubscribe(this); }

// On success the loading indicator is left showing, and the caller must take it down before it
// asks or tells the player something. An empty result means that the error dialog has already been
// opened, so the caller just stops.
Task<std::optional<CognitoUserData>> DataTransferController::SignIn(std::string code) {
  Dialogs().ShowLoadingDialogManual();
  if (!Succeeded(co_await CallbackAwait<>(OAuth2RestClient::GetToken, code))) co_return std::nullopt;
  const auto account = co_await CallbackAwait<CognitoUserData>(OAuth2RestClient::GetUserData);
  if (!Succeeded(account)) co_return std::nullopt;
  co_return account.ResultData;
}

Task<> DataTransferController::CleanUpSignIn(SignInOutcome outcome) {
  // Deletes the identity only for {isSuccess = false, isConnected = false}, when it was left
  // without a game account. A player who declines to overwrite gives {false, true}, and the
  // identity stays because another account may depend on it.
  if (!outcome.isSuccess && !outcome.isConnected)
    Succeeded(co_await CallbackAwait<>(OAuth2RestClient::CogniteUserDelete));
}

}  // namespace Vessil
