/*
 * Wires the links and the agree button, and reports on closing whether the player agreed.
 * `Initialize` sets up the actions once; each opening with a callback replaces the callback and
 * resets the answer.
 */
#include "ui/dialog/TermsOfUseDialog.h"

#include "core/Director.h"
#include "core/define/UrlDefine.h"
#include "engine/scene/FieldList.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil {
namespace {

void OpenPage(std::string url) {
  // `OpenWebView` shows the whole queue, so leftovers are dropped first.
  Director::I().Dialog().ClearWebViewData();
  Director::I().Dialog().OpenWebView(std::move(url), true);
}

}  // namespace

void TermsOfUseDialog::Initialize() {
  termsOfUseButton->SetClick([] { OpenPage(UrlDefine::TermsOfService()); });
  privacyPolicyButton->SetClick([] { OpenPage(UrlDefine::PrivacyPolicy()); });
  okButton->SetClick([this] {
    // Set before closing, because the close action reads it. Closing in another way reports false.
    isOk = true;
    CloseDialog();
  });
  SetCloseAction([this] { onCloseAction(isOk); });
}

void TermsOfUseDialog::OpenDialog(Action<bool> onClose) {
  onCloseAction = std::move(onClose);
  isOk = false;
  OpenDialog();
}

void TermsOfUseDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("termsOfUseButton", termsOfUseButton);
  field("privacyPolicyButton", privacyPolicyButton);
  field("okButton", okButton);
}

}  // namespace Vessil
