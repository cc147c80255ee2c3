/*
 * Runs the dialogs that put one question to the player and hand the answer to a callback. Each
 * `OpenDialog` with parameters fills in its texts and ends in `Ask` or `Confirm`, which keep the
 * callback and open the dialog. A button only records its answer and closes; the closing is what
 * delivers it.
 */
#include "screens/partners/AppCooperationQuestions.h"

#include <utility>

#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/define/Define.h"
#include "engine/text/Format.h"
#include "screens/partners/PartnerLooks.h"

namespace Vessil::MainGame::UI {

void AppCooperationQuestion::Ask(Action<Status> callback) {
  closeAction = std::move(callback);
  // Forgets the answer of the last opening, which would otherwise be given again when this one
  // closes without a button.
  status = Status::None;
  OpenDialog();
}

void AppCooperationQuestion::Confirm(Action<bool> callback) {
  // `No` and `None` both become false here.
  Ask([callback](Status answer) { callback(answer == Status::Ok); });
}

void AppCooperationQuestion::OnCloseAction() {
  BaseDialog::OnCloseAction();
  // The member is emptied before the call, so a callback that asks again in this same dialog keeps
  // its new `closeAction`.
  std::exchange(closeAction, {})(status);
}

void AppCooperationQuestion::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("okButton", okButton);
  field("cancelButton", cancelButton);
}

void AppCooperationQuestion::Created() {
  BaseDialog::Created();
  const auto closeWith = [this](Status answer) {
    return [this, answer] {
      // Has to be set before closing, since `OnCloseAction` passes on whatever `status` holds by
      // then.
      status = answer;
      CloseDialog();
    };
  };
  okButton->SetClick(closeWith(Status::Ok));
  cancelButton->SetClick(closeWith(Status::No));
}

void AppCooperationIdInputDialog::OpenDialog(CooperationAppTitle appTitle, Action<bool> callback) {
  detailText->SetRichText(
      Format(Localization::GetText("Cooperation/AppCooperationIdInputDialog"), PartnerAppName(appTitle)));
  fenwispText->GetNode().SetActive(appTitle == CooperationAppTitle::Fenwisp);
  idInputFieldGroup->ResetFor(*startButton);
  Confirm(std::move(callback));
}

void AppCooperationIdInputDialog::Fields(FieldList& field) {
  AppCooperationQuestion::Fields(field);
  field("detailText", detailText);
  field("fenwispText", fenwispText);
  field("idInputFieldGroup", idInputFieldGroup);
  field("startButton", startButton);
}

void SelectAppCooperationCheckDialog::OpenDialog(std::string name, const std::string& id, Action<bool> callback) {
  nameText->SetText(std::move(name));
  idText->SetText(UserCommonManager::GetFormattedId(id));
  Confirm(std::move(callback));
}

void SelectAppCooperationCheckDialog::Fields(FieldList& field) {
  AppCooperationQuestion::Fields(field);
  field("nameText", nameText);
  field("idText", idText);
}

void SelectAppNameCooperationDialog::OpenDialog(CooperationAppTitle appTitle, std::string name, const std::string& id,
                                                Action<Status> callback) {
  detailText->SetRichText(Format(format, Define::ColorHtmlText(PartnerAppName(appTitle), ColorDefine::Red)));
  // An application without a name hides the panel. The test comes before the next line moves
  // `name` away.
  panelObject->SetActive(!name.empty());
  nameText->SetText(std::move(name));
  idText->SetText(UserCommonManager::GetFormattedId(id));
  Ask(std::move(callback));
}

void SelectAppNameCooperationDialog::Fields(FieldList& field) {
  AppCooperationQuestion::Fields(field);
  field("detailText", detailText);
  field("panelObject", panelObject);
  field("nameText", nameText);
  field("idText", idText);
}

}  // namespace Vessil::MainGame::UI
