/*
 * Sends the id typed by the player to the server and reports an accepted one through the callback
 * given to Initialize. A refusal and a failed request each open a message of their own and leave
 * this dialog open for another try. The reward is named here, but paying it and remembering that
 * it was paid are left to the callback's owner.
 */
#include "screens/invitation/FriendInvitationInputDialog.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "network/FriendInvitationRestClient.h"
#include "screens/invitation/FriendInvitationDialog.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void FriendInvitationInputDialog::Initialize(Action<> onSendFriendId) {
  const std::string gems = Format(GetText("Common/GenCount"), FriendInvitationDialog::InvitationInputGemReward);
  rewardText->SetRichText(
      Format(GetText("Common/FriendInvitationGetItem2"), Define::ColorHtmlText(gems, ColorDefine::Red)));
  okButton->SetClick([this, onSendFriendId] { Send(onSendFriendId); });
}

void FriendInvitationInputDialog::OpenDialog() {
  BaseDialog::OpenDialog();
  idInputFieldGroup->ResetFor(*okButton);
}

void FriendInvitationInputDialog::Send(const Action<>& onAccepted) {
  // Copies the callback, since the answer can arrive after Send has returned and its reference
  // parameter is gone.
  const auto onAnswer = [this, onAccepted](bool isAccepted) {
    if (isAccepted) {
      // Closes before reporting, because the callback goes on to show the reward.
      CloseDialog();
      onAccepted();
    } else {
      Director::I().Dialog().OpenDialog0(GetText("Common/InputFriendId2"), GetText("Common/FailureInputFriendId"));
    }
  };
  FriendInvitationRestClient::Invitation(idInputFieldGroup->InputId(), Guard(this, onAnswer),
                                         [](int code) { Director::I().Dialog().OpenErrorDialog(code); });
}

void FriendInvitationInputDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("rewardText", rewardText);
  field("idInputFieldGroup", idInputFieldGroup);
  field("okButton", okButton);
}

}  // namespace Vessil::MainGame::UI
