#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "screens/Forward.h"

namespace Vessil {

/// Deletes the account, on the server and then on the device. It takes three confirmations that cannot be hurried and
/// the player's own id. A stored flag marks a deletion under way, so that the next start goes on waiting for it.
class UserDataDeleteDialog : public Component {
 public:
  /// Answers whether a deletion is under way, in which case the title opens the dialog.
  bool Initialize();
  void OpenDialog();
  void CloseDialog();

  void Fields(FieldList& field) override;

 private:
  Task<> Confirm();
  /// One confirmation, whose button unlocks after `timer` seconds. Answers once the dialog has closed.
  Task<bool> OpenDialog(BaseDialog* dialog, CommonButton* okButton, int timer);
  Task<> StartDeletingUserDataProcess();
  Task<> CheckUserSaveDataDeletingStatus();
  static void DeleteLocalData();
  static void GotoSplash();

  BaseDialog *dialog1 = nullptr, *dialog2 = nullptr, *dialog3 = nullptr, *dialog4 = nullptr;
  CommonButton *okButton1 = nullptr, *okButton2 = nullptr, *okButton3 = nullptr, *startDeleteButton = nullptr;
  IdInputFieldGroup* idInputFieldGroup = nullptr;
};

}  // namespace Vessil
