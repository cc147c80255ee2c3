#pragma once

#include "ui/dialog/BaseDialog.h"

namespace Vessil {

/// Links to the terms of service and the privacy policy, and asks the player to agree to them.
class TermsOfUseDialog : public BaseDialog {
 public:
  void Initialize();
  using BaseDialog::OpenDialog;
  /// The callback learns whether the dialog was closed by agreeing.
  void OpenDialog(Action<bool> onClose);

  void Fields(FieldList& field) override;

 private:
  CommonButton* termsOfUseButton = nullptr;
  CommonButton* privacyPolicyButton = nullptr;
  CommonButton* okButton = nullptr;
  bool isOk = false;
  Action<bool> onCloseAction;
};

}  // namespace Vessil
