/*
 * Links the player's game account to a Google or Apple sign-in, and unlinks it again. Opening the
 * dialog fetches the linked providers into oAuthStatusDataList, from which both buttons are drawn;
 * a tap either unlinks over REST or starts an authorization, whose code comes back later as a deep
 * link. That code goes through sign-in, a question if the identity already has an account, the
 * link call and then the clean-up. Whatever changes the map must redraw the buttons afterwards.
 */
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "engine/scene/Node.h"
#include "network/OAuth2RestClient.h"
#include "network/UserRestClient.h"
#include "screens/account/AccountDataDialog.h"
#include "screens/account/AccountScreens.h"
#include "screens/account/DataTransferController.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/TextEx.h"

namespace Vessil {

using namespace AccountScreens;

Task<> DataTransferController::OpenSelectAccountConnectDialog() {
  const auto status = co_await CallbackAwait<OAuthStatusDataList>(OAuth2RestClient::GetStatus);
  // The menu was closed on the way here, so after an error the player is led back to it.
  if (!Succeeded(status, Guard(this, [this] { OpenSelectDialog(); }))) co_return;
  oAuthStatusDataList.clear();
  for (const OAuthStatusData& data : status.ResultData.List) oAuthStatusDataList[data.Type()] = data;
  SetSelectAccountConnectDialogButton();

  googleAccountButton->SetClick([this] { ToggleLink(OAuth2AccountType::Google); });
  appleAccountButton->SetClick([this] { ToggleLink(OAuth2AccountType::Apple); });
  // Listening lasts as long as the dialog: its close action unsubscribes, so a code that arrives
  // later does not start a link.
  ListenForSignIn(&DataTransferController::UserLickAccountDeepLinkEvent);
  selectAccountDialog->SetCloseAction([this] {
    StopListeningForSignIn();
    OpenSelectDialog();
  });
  selectAccountDialog->OpenDialog();
}

void DataTransferController::ToggleLink(OAuth2AccountType provider) {
  const auto linked = oAuthStatusDataList.find(provider);
  // Nothing more happens here for an unlinked provider. The flow goes on in
  // UserLickAccountDeepLinkEvent once the code arrives.
  if (linked == oAuthStatusDataList.end()) return OAuth2RestClient::Authorize(provider);
  const auto onUnlinked = [this, provider] {
    RemoveOAuthStatus(provider);
    Tell("", "DataTransfer/UnconnectComplete");
  };
  // The entry is removed only after the server has agreed, so a failed unlink leaves the button
  // showing the link.
  OAuth2RestClient::UnlinkByName(linked->second.Name, Guard(this, onUnlinked),
                                 [](int code) { Dialogs().OpenErrorDialog(code); });
}

Task<> DataTransferController::UserLickAccountDeepLinkEvent(std::string code) {
  const SignInOutcome outcome = co_await UserLickAccount(std::move(code));
  // Runs before the early return, because only an unsuccessful outcome can need cleaning up.
  co_await CleanUpSignIn(outcome);
  if (!outcome.isSuccess) co_return;
  onAccountLink();
  SetAccountLinkRewardStatus(AccountLinkRewardStatus::Link);
}

auto DataTransferController::UserLickAccount(std::string code) -> Task<SignInOutcome> {
  const std::optional<CognitoUserData> account = co_await SignIn(std::move(code));
  // An empty outcome means isSuccess = false but isConnected = true, which keeps CleanUpSignIn
  // from deleting the identity.
  if (!account) co_return {};
  const bool isConnected = !account->Id.empty();
  if (isConnected) {
    Dialogs().HideLoadingDialogManual();
    if (!co_await accountOverwrideDialog->Ask(*account)) {
      Tell("", "DataTransfer/AccountConnectCancel");
      co_return {};
    }
    Dialogs().ShowLoadingDialogManual();
    // The sign-in is detached from the account it belonged to before it is linked to this one; if
    // that fails, the link is not tried.
    if (!Succeeded(co_await CallbackAwait<>(OAuth2RestClient::UnlinkById, account->Id))) co_return {};
  }

  const auto link = co_await CallbackAwait<OAuthStatusData>(OAuth2RestClient::UserLickAccount);
  if (!Succeeded(link)) {
    SetSelectAccountConnectDialogButton();
    // For a new identity this is {false, false}, the one outcome that makes CleanUpSignIn delete
    // it.
    co_return {false, isConnected};
  }
  Dialogs().HideLoadingDialogManual();
  AddOAuthStatus(link.ResultData);
  // The player may quit as soon as this is said, and is then paid by the next game scene.
  if (DataStore::Other::LoadAccountLinkRewardStatus() == AccountLinkRewardStatus::None) {
    // Only None moves on to Link, so linking again after an unlink does not set a later status
    // back.
    DataStore::Other::SaveAccountLinkRewardStatus(AccountLinkRewardStatus::Link);
  }
  UserRestClient::UploadSaveData({}, {}, true);
  co_await Dialogs().OpenDialog0Anync("", Localization::GetText("DataTransfer/ConnectComplete"));
  co_return {true, isConnected};
}

void DataTransferController::AddOAuthStatus(const OAuthStatusData& data) {
  oAuthStatusDataList[data.Type()] = data;
  SetSelectAccountConnectDialogButton();
}

void DataTransferController::RemoveOAuthStatus(OAuth2AccountType oAuth2AccountType) {
  oAuthStatusDataList.erase(oAuth2AccountType);
  SetSelectAccountConnectDialogButton();
}

void DataTransferController::SetSelectAccountConnectDialogButton() {
  const auto show = [this](OAuth2AccountType provider, const std::string& term, CommonButton* button, TextEx* text,
                           Node* cover) {
    const bool isLinked = oAuthStatusDataList.contains(provider);
    // The state picks the ending of the term: a linked Google account reads
    // DataTransfer/GoogleAccountConnected, an unlinked one DataTransfer/GoogleAccountConnect2.
    button->SetText(Localization::GetText(term + (isLinked ? "Connected" : "Connect2")));
    text->GetNode().SetActive(isLinked);
    cover->SetActive(isLinked);
  };
  show(OAuth2AccountType::Google, "DataTransfer/GoogleAccount", googleAccountButton, googleAccountButtonText,
       googleAccountButtonConnectCover);
  show(OAuth2AccountType::Apple, "DataTransfer/AppleAccount", appleAccountButton, appleAccountButtonText,
       appleAccountButtonConnectCover);
}

}  // namespace Vessil
