/*
 * Fills in the broken-save message each time the dialog opens, and links its button to the support
 * page.
 */
#include "ui/dialog/SaveDataBreakDialog.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/Define.h"
#include "core/define/UrlDefine.h"
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "ui/button/CommonButton.h"
#include "ui/text/TextEx.h"

namespace Vessil {

void SaveDataBreakDialog::OpenDialog() {
  BaseDialog::OpenDialog();
  std::string id = Director::I().UserCommon().UserId();
  // The backup is read only if the user manager has no id. If both are empty, the message is shown
  // with a blank id, unformatted.
  if (id.empty()) id = DataStore::UserIdBackUp::LoadUserId();
  if (!id.empty()) id = UserCommonManager::GetFormattedId(id);
  text->SetText(Format(Localization::GetText("ErrorMessageList/SaveDataBreakErrorList_1"), Define::AppVersion, id));
  supportButton->SetClick([] { Device::I().OpenUrl(UrlDefine::SupportOnDataBreak()); });
  // Set after the base has opened the dialog, so that the back key ends up with an empty action.
  SetBackKey({});
}

void SaveDataBreakDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("text", text);
  field("supportButton", supportButton);
}

}  // namespace Vessil
