#pragma once

#include "network/records/OAuth2Data.h"
#include "ui/Forward.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil {

/// Shows the game account that a sign-in belongs to, and asks whether to go on.
class AccountDataDialog : public BaseDialog {
 public:
  using BaseDialog::OpenDialog;
  /// Reports once: true for OK, and false for every other way out.
  void OpenDialog(const CognitoUserData& data, Action<bool> onCloseDialog);
  Task<bool> Ask(CognitoUserData data);

  void CloseDialog() override;
  void Fields(FieldList& field) override;

 private:
  void Answer(bool isOk);

  TextEx* nameText = nullptr;
  TextEx* idText = nullptr;
  TextEx* lastLoginText = nullptr;
  CommonButton* cancelButton = nullptr;
  CommonButton* okButton = nullptr;
  Action<bool> onAnswer;
};

}  // namespace Vessil
