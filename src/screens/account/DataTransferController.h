#pragma once

#include <map>
#include <optional>
#include <string>

#include "core/TaskResult.h"
#include "data/save/records/UserSaveData.h"
#include "engine/scene/Component.h"
#include "network/records/OAuth2Data.h"
#include "screens/Forward.h"

namespace Vessil {

/// The account screen: linking the account to a sign-in, moving it away to another device, and taking one over from
/// another device. The title and the options each own one. Transfers run on the title only, where no game is going on
/// that could save over them; chosen elsewhere, they reload the title and resume there.
class DataTransferController : public Component {
 public:
  static constexpr int AccountLinkGemReward = 600;
  static constexpr std::size_t TransferIdCount = 8;

  /// Answers whether the screen must open at once, because a transfer is to resume or the account is locked.
  bool Initialize(Action<> onAccountLock, Action<> onAccountLink);
  /// The reward is announced until it has been earned.
  void SetAccountLinkRewardStatus(AccountLinkRewardStatus accountLinkRewardStatus);
  /// Opens at the step that is pending, or else at the menu.
  void OpenDialog();
  void CloseDialog();
  /// Tells the server that a transferred game has arrived, if it has yet to hear. Until then the old device can still
  /// cancel, so nobody may play here.
  static Task<TaskResult<>> CompleteTakeover();

  void Fields(FieldList& field) override;

 private:
  /// What a reload of the title is to go on with.
  enum class Resume { Nothing, ThisDataTransferDialog, OtherDataTransferDialog };

  struct SignInOutcome {
    bool isSuccess = false;
    /// The identity may belong to a game account, and so must not be deleted.
    bool isConnected = true;
  };

  // The menu, and what the sign-in flows share. In DataTransferController.cpp.
  void OpenSelectDialog();
  /// With a server that no other device can reach, there are no numbers, and the cloud save is lost with the device.
  void DescribeOwnServer();
  /// Reloads the title to go on with `step` there, unless this is the title.
  static bool ResumesOnTitle(Resume step);
  void ListenForSignIn(Task<> (DataTransferController::*handler)(std::string code));
  void StopListeningForSignIn();
  static Task<std::optional<CognitoUserData>> SignIn(std::string code);
  static Task<> CleanUpSignIn(SignInOutcome outcome);

  // Linking. In AccountLink.cpp.
  Task<> OpenSelectAccountConnectDialog();
  void ToggleLink(OAuth2AccountType provider);
  Task<> UserLickAccountDeepLinkEvent(std::string code);
  Task<SignInOutcome> UserLickAccount(std::string code);
  void AddOAuthStatus(const OAuthStatusData& data);
  void RemoveOAuthStatus(OAuth2AccountType oAuth2AccountType);
  void SetSelectAccountConnectDialogButton();

  // On the old device. In TransferAway.cpp.
  Task<> DeviceChangeIssue();
  void OpenOtherDataTransferDialog();
  Task<> CancelModelChange();

  // On the new device. In Takeover.cpp.
  void OpenThisTransferSelectDialog();
  Task<> ThisTransferDeepLinkEvent(std::string code);
  Task<SignInOutcome> ThisTransfer(std::string code);
  void OpenThisDataTransferDialog();
  void ResetInput();
  void UpdateInputTransferId(std::string inputText);
  void OnUserIdInputComplete(std::string id);
  void OnUserIdInputUncomplete();
  bool SetStartDataTransferButtonStatus();
  Task<> TransferModelChange();
  Task<bool> ReplaceSave(std::string password);

  BaseDialog* selectDialog = nullptr;
  CommonButton *accountConnectButton = nullptr, *thisToOtherDataButton = nullptr, *otherToThisDataButton = nullptr;
  TextEx *accountConnectRewardText = nullptr, *connectText = nullptr, *issueText = nullptr;

  BaseDialog* selectAccountDialog = nullptr;
  CommonButton *googleAccountButton = nullptr, *appleAccountButton = nullptr;
  TextEx *googleAccountButtonText = nullptr, *appleAccountButtonText = nullptr;
  Node *googleAccountButtonConnectCover = nullptr, *appleAccountButtonConnectCover = nullptr;
  AccountDataDialog *accountOverwrideDialog = nullptr, *accountOverwrideAsCurrentDataDialog = nullptr;

  BaseDialog *dataTransferCheckDialog = nullptr, *otherDataTransferDialog = nullptr;
  CommonButton *dataTransferCheckButton = nullptr, *otherDataTransferCancelButton = nullptr;
  TextEx *userIdText = nullptr, *numberText = nullptr;

  BaseDialog *thisTransferSelectDialog = nullptr, *thisDataTransferDialog = nullptr;
  CommonButton *dataTransferGoogleAccountButton = nullptr, *dataTransferAppleAccountButton = nullptr;
  CommonButton *dataTransferNumberButton = nullptr, *startDataTransfer = nullptr;
  IdInputFieldGroup* idInputFieldGroup = nullptr;
  TextInput* numberInputField = nullptr;

  std::map<OAuth2AccountType, OAuthStatusData> oAuthStatusDataList;
  std::string userId, transferId;
  bool isCompletedUserId = false, isCompletedTransferId = false;
  Action<> onAccountLock, onAccountLink;
};

}  // namespace Vessil
