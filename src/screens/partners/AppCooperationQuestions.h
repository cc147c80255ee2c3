#pragma once

#include <string>

#include "core/define/CooperationAppTitle.h"
#include "screens/account/IdInputFieldGroup.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// A question on the way to a link, or out of one. It answers once, when it has closed, whichever way that was.
class AppCooperationQuestion : public BaseDialog {
 public:
  /// `None`: closed without either button.
  enum class Status { None, Ok, No };

  void OnCloseAction() override;
  void Fields(FieldList& field) override;
  void Created() override;

 protected:
  void Ask(Action<Status> callback);
  /// For a question that only its OK button answers with true.
  void Confirm(Action<bool> callback);

 private:
  CommonButton *okButton = nullptr, *cancelButton = nullptr;
  Status status = Status::None;
  Action<Status> closeAction;
};

/// Takes the id of the partner app's player to apply to.
class AppCooperationIdInputDialog : public AppCooperationQuestion {
 public:
  using BaseDialog::OpenDialog;
  void OpenDialog(CooperationAppTitle appTitle, Action<bool> callback);
  std::string InputId() const { return idInputFieldGroup->InputId(); }

  void Fields(FieldList& field) override;

 private:
  TextEx *detailText = nullptr, *fenwispText = nullptr;
  IdInputFieldGroup* idInputFieldGroup = nullptr;
  SelectStatusButton* startButton = nullptr;
};

/// Shows whom the typed id belongs to, before the application is sent.
class SelectAppCooperationCheckDialog : public AppCooperationQuestion {
 public:
  using BaseDialog::OpenDialog;
  void OpenDialog(std::string name, const std::string& id, Action<bool> callback);

  void Fields(FieldList& field) override;

 private:
  TextEx *nameText = nullptr, *idText = nullptr;
};

/// Asks whether to withdraw an application.
class CancelAppCooperationDialog : public AppCooperationQuestion {
 public:
  using BaseDialog::OpenDialog;
  void OpenDialog(Action<bool> callback) { Confirm(std::move(callback)); }
};

/// Asks about a partner by name: whether to accept them, or to release them.
class SelectAppNameCooperationDialog : public AppCooperationQuestion {
 public:
  /// The question, with a place for the app's name.
  void Initialize(std::string text) { format = std::move(text); }
  using BaseDialog::OpenDialog;
  void OpenDialog(CooperationAppTitle appTitle, std::string name, const std::string& id, Action<Status> callback);

  void Fields(FieldList& field) override;

 private:
  TextEx *detailText = nullptr, *nameText = nullptr, *idText = nullptr;
  Node* panelObject = nullptr;
  std::string format;
};

}  // namespace Vessil::MainGame::UI
