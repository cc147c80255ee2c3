#pragma once

#include "screens/account/IdInputFieldGroup.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// Takes the id of the player who invited this one, and stays open until the server has accepted one.
class FriendInvitationInputDialog : public BaseDialog {
 public:
  void Initialize(Action<> onSendFriendId);
  void OpenDialog() override;

  void Fields(FieldList& field) override;

 private:
  void Send(const Action<>& onAccepted);

  TextEx* rewardText = nullptr;
  IdInputFieldGroup* idInputFieldGroup = nullptr;
  SelectStatusButton* okButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
