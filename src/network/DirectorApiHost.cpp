/*
 * Carries out what the request layer asks of the screen and the player: loading dialogs, the retry
 * question, error dialogs and the sign-in page, along with the user id and the time. Each call
 * looks the director up afresh, so the only state kept for these calls is the handle of the dialog
 * that leads back to the title. Loading comes in two separate forms, a plain one and a held one,
 * each with its own show, hide and query. Giving up on a retry and closing the return dialog share
 * one way to the title.
 */
#include "network/DirectorApiHost.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "core/utility/CustomOpenURL.h"
#include "engine/scene/World.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"

namespace Vessil::Network {
namespace {

using Localization::GetText;

DialogManager& Dialogs() { return Director::I().Dialog(); }

// The scene change is handed to the fade as its callback instead of being made here, so this
// returns before the title has loaded.
void ReturnToTitle() {
  Director::I().Fade().FadeOut([] { Director::I().Scene().LoadScene(SceneName::Splash); });
}

// The dialog yields true for giving up, while `answer` takes true for trying again, hence the
// negation. A player who gives up thus causes the release of the hold, the return to the title and
// `answer(false)`.
Task<> AskToRetry(Action<bool> answer) {
  const bool givesUp = co_await Dialogs().OpenDialog2Observable(
      GetText("ErrorMessageList/CheckNetworkStatus"), GetText("ErrorMessageList/TryAgain"),
      GetText("ErrorMessageList/Reload2"), GetText("Common/Yes"), true, true, false, true);
  if (givesUp) {
    // Whoever put it on hold hears no more.
    Dialogs().HideLoadingDialogManual();
    ReturnToTitle();
  }
  // Reached on both paths, so the asker gets its answer even when the title is already on its way.
  answer(!givesUp);
}

}  // namespace

std::string DirectorApiHost::UserId() const { return Director::I().UserCommon().UserId(); }

std::int64_t DirectorApiHost::NowTime() const { return Director::I().UserCommon().NowTimeValue(); }

void DirectorApiHost::SetLoading(bool isShown) {
  isShown ? Dialogs().ShowLoadingDialog() : Dialogs().HideLoadingDialog();
}

void DirectorApiHost::HoldLoading(bool isHeld) {
  isHeld ? Dialogs().ShowLoadingDialogManual() : Dialogs().HideLoadingDialogManual();
}

bool DirectorApiHost::IsLoadingShown() const { return Dialogs().IsActiveLoadingDialog(); }

bool DirectorApiHost::IsLoadingHeld() const { return Dialogs().IsLoadingManual(); }

// Returns without waiting for the player. The callback is moved into the task, which has to keep
// it until the dialog is answered.
void DirectorApiHost::AskRetry(Action<bool> answer) { Start(World::I().SceneOwner(), AskToRetry(std::move(answer))); }

void DirectorApiHost::OpenReturnTopDialog(const std::string& title, const std::string& text) {
  if (returnTopDialog) return;  // Calls that fail together are told of once.
  returnTopDialog = &Dialogs().OpenDialog0(title, text, ReturnToTitle, true, true);
}

void DirectorApiHost::OpenDeveloperDialog(const std::string& title, const std::string& text, Action<> onAnswer) {
  Dialogs().OpenDialog1(title, text, GetText("Common/OK")).SetCloseAction(std::move(onAnswer));
}

void DirectorApiHost::OpenSignInPage(const std::string& url, const std::map<std::string, std::string>& headers) {
  CustomOpenURL::OpenURL(url, headers);
}

}  // namespace Vessil::Network
