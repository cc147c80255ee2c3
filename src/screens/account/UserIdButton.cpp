/*
 * Puts the formatted id on the button whenever it is enabled. A tap copies the unformatted id to
 * the clipboard and opens a notice to say so.
 */
#include "screens/account/UserIdButton.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "engine/device/Device.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {

UserIdButton::UserIdButton() {
  clickCallback = [this] {
    Device::I().SetClipboard(Director::I().UserCommon().UserId());
    NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::CopyToUserId);
  };
}

void UserIdButton::Enabled() { SetText(UserCommonManager::GetFormattedId(Director::I().UserCommon().UserId())); }

}  // namespace Vessil::MainGame::UI
