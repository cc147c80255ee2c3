/*
 * Wraps the dialog, button and scene calls that the account flows repeat, so that a flow can
 * report an error or move on in one line. Most of them reach their manager through Director.
 */
#include "screens/account/AccountScreens.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/base/Log.h"
#include "engine/files/FileSystem.h"
#include "network/Api.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"

namespace Vessil::AccountScreens {

DialogManager& Dialogs() { return Director::I().Dialog(); }

void Tell(std::string_view titleTerm, std::string_view bodyTerm, Action<> onClosed) {
  const std::string title = titleTerm.empty() ? "" : Localization::GetText(titleTerm);
  Dialogs().OpenDialog0(title, Localization::GetText(bodyTerm)).SetCloseAction(std::move(onClosed));
}

bool Succeeded(const TaskResult<>& result, Action<> onErrorClosed) {
  // The result is handed back either way, so a caller can stop with a plain if; the error has then
  // already been shown.
  if (!result.IsSuccess) Dialogs().OpenErrorDialog(result.ErrorCode, std::move(onErrorClosed));
  return result.IsSuccess;
}

void ButtonEnabled(CommonButton& button, bool isEnabled) {
  button.SetIsEnable(isEnabled);
  button.SetGrey(!isEnabled);
}

void CloseThen(BaseDialog& dialog, Action<> next) {
  // Must come before CloseDialog, or the closing would still run the old action.
  dialog.SetCloseAction(std::move(next));
  dialog.CloseDialog();
}

void FadeTo(SceneName scene) {
  // The scene is loaded from the fade's callback, not at once.
  Director::I().Fade().FadeOut([scene] { Director::I().Scene().LoadScene(scene); });
}

Task<> OrCannotSave(Task<> flow) {
  // Only FileError ends here; other exceptions pass on to whoever awaits the flow.
  try {
    co_await flow;
  } catch (const FileError& error) {
    Log::Error(error.what());
    Api::NotSavedReturnTop();
  }
}

}  // namespace Vessil::AccountScreens
