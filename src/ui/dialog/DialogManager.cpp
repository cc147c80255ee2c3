/*
 * Builds the application's dialogs from templates, tracks them in one list, and passes web pages
 * on to the web view manager. Message dialogs go through `CreateDialog` and the error and
 * two-button variants build on the basic open methods. `Adopt` ties a dialog's closing to its
 * removal from the list and its destruction, and the awaitable variants finish when they see that
 * the dialog is gone. The loading indicator is separate: one flag decides whether ordinary show
 * and hide requests have any effect.
 */
#include "ui/dialog/DialogManager.h"

#include <algorithm>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/SaveDataBreakDialog.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/web/WebViewManager.h"

namespace Vessil {
namespace {

// Watches through a handle and not the reference, because the dialog is destroyed when it closes.
// The wait therefore also ends when `RemoveAllDialog` destroys the dialog without closing it.
auto WaitUntilGone(BaseDialog& dialog) {
  return WaitUntil([handle = Handle<BaseDialog>(&dialog)] { return !handle; });
}

}  // namespace

StandardCommonDialog& DialogManager::CreateDialog(std::string title, const std::string& body, bool isError) {
  StandardCommonDialog& dialog = Instantiate(*dialogTemplate, isError ? *errorDialogRoot : *dialogRoot);
  // The title is tested here because the next line moves it away.
  dialog.SetActiveTitle(!title.empty());
  dialog.SetTitle(std::move(title));
  dialog.SetContent(body, true);
  // The cleanup goes into the standard slot, which leaves the ordinary close action free for
  // callers such as `OpenErrorDialog`. The standard slot runs last, so the caller's action still
  // finds the dialog in place.
  dialog.SetStandardCloseAction(Adopt(dialog));
  return dialog;
}

// The returned action holds a plain reference to the dialog, so it must run while the dialog
// exists. It is meant to be that dialog's last closing step, since it destroys the node.
Action<> DialogManager::Adopt(BaseDialog& dialog) {
  AddDialogList(dialog);
  return [this, &dialog] {
    RemoveDialogList(dialog);
    dialog.GetNode().Destroy();
  };
}

StandardCommonDialog& DialogManager::OpenDialog0(std::string title, std::string body, Action<> callback, bool isClose,
                                                 bool isError) {
  StandardCommonDialog& dialog = CreateDialog(std::move(title), body, isError);
  // The same action serves the full-screen tap and the back key. The callback comes before the
  // close, because closing leads to the dialog's destruction.
  const Action<> tap = [&dialog, callback, isClose] {
    callback();
    if (isClose) dialog.CloseDialog();
  };
  dialog.SetActiveFullScreenButton(true);
  dialog.SetFullScreenButton(tap);
  dialog.SetActiveCloseButton(isClose);
  dialog.OpenDialog();
  // This has to follow `OpenDialog`, which ends by removing the back key.
  dialog.SetAndroidBackKey(tap);
  return dialog;
}

StandardCommonDialog& DialogManager::OpenDialog1(std::string title, std::string body, std::string buttonText,
                                                 Action<> buttonCallback, bool isClose, bool isError) {
  // The empty second text below leaves a single button, which always reports true, so the answer
  // is dropped here. For the same reason the value passed for `isClose2` has no effect.
  const auto onButton = [buttonCallback](bool) { buttonCallback(); };
  return OpenDialog(std::move(title), std::move(body), std::move(buttonText), "", isClose, true, onButton, false,
                    isError);
}

StandardCommonDialog& DialogManager::OpenDialog(std::string title, std::string body, std::string buttonText,
                                                std::string buttonText2, bool isClose, bool isClose2,
                                                Action<bool> buttonCallback, bool isFlip, bool isError) {
  StandardCommonDialog& dialog = CreateDialog(std::move(title), body, isError);
  // Adds one button and answers its complete click action, closing included, so that the back key
  // can do exactly what a press does.
  const auto add = [&](std::string text, bool isYes, bool closes) {
    return dialog.AddButton(std::move(text), isYes, [=] { buttonCallback(isYes); }, closes).ClickCallback();
  };
  const bool hasSecond = !buttonText2.empty();
  // With two texts and no flip, the first button is "no", the second is "yes", and the back key
  // keeps the first. With `isFlip` the first is "yes", the second is "no", and the back key moves
  // to the second. With one text the button is "yes" whatever `isFlip` says, and the back key
  // presses it.
  Action<> backKey = add(std::move(buttonText), isFlip || !hasSecond, isClose);
  if (hasSecond) {
    const Action<> second = add(std::move(buttonText2), !isFlip, isClose2);
    if (isFlip) backKey = second;
  }
  dialog.SetActiveFullScreenButton(false);
  dialog.OpenDialog();
  dialog.SetAndroidBackKey(backKey);
  return dialog;
}

StandardCommonDialog& DialogManager::OpenDialog2(std::string title, std::string body, std::string buttonText,
                                                 std::string buttonText2, bool isClose, bool isClose2,
                                                 Action<bool> buttonCallback, bool isFlip, bool isError) {
  return OpenDialog(std::move(title), std::move(body), std::move(buttonText), std::move(buttonText2), isClose, isClose2,
                    std::move(buttonCallback), isFlip, isError);
}

Task<bool> DialogManager::OpenDialog0Observable(std::string title, std::string body, bool isClose, bool isError) {
  co_await WaitUntilGone(OpenDialog0(title, body, {}, isClose, isError));
  co_return true;
}

Task<bool> DialogManager::OpenDialog1Observable(std::string title, std::string body, std::string buttonText,
                                                bool isClose, bool isError) {
  co_await WaitUntilGone(OpenDialog1(title, body, buttonText, {}, isClose, isError));
  co_return true;
}

Task<bool> DialogManager::OpenDialog2Observable(std::string title, std::string body, std::string buttonText,
                                                std::string buttonText2, bool isClose, bool isClose2, bool isFlip,
                                                bool isError) {
  // Shared, since the dialog stays if this task is stopped.
  const auto answer = std::make_shared<bool>(false);
  // A button that does not close the dialog can be pressed repeatedly, and the last press decides.
  // If the dialog goes without any press, the answer stays false.
  const auto store = [answer](bool isYes) { *answer = isYes; };
  co_await WaitUntilGone(OpenDialog(title, body, buttonText, buttonText2, isClose, isClose2, store, isFlip, isError));
  co_return *answer;
}

Task<> DialogManager::OpenDialog0Anync(std::string title, std::string body) {
  co_await OpenDialog0Observable(title, body);
}

Task<bool> DialogManager::OpenDialog2Anync(std::string title, std::string body, std::string buttonText,
                                           std::string buttonText2, bool isClose, bool isClose2, bool isFlip,
                                           bool isError) {
  return OpenDialog2Observable(std::move(title), std::move(body), std::move(buttonText), std::move(buttonText2),
                               isClose, isClose2, isFlip, isError);
}

void DialogManager::OpenErrorDialog(int errorCode, Action<> onCloseAction) {
  using namespace Localization;
  // The dialog below opens in the ordinary layer, as `isError` is left false, so the indicator is
  // taken down first, even if it is held.
  HideLoadingDialogManual();
  const std::string term = Term(LocalizeSheet::ErrorMessageList, "ErrorMessageList", errorCode);
  // An unknown code falls back to a general message, but the number is still shown. Code 1234
  // without a text of its own gives the general message, then a second line ending in ": 1234)".
  const std::string message = GetText(HasText(term) ? term : "ErrorMessageList/UnknownError");
  const std::string body = Format("{0}\n({1} : {2})", message, GetText("ErrorMessageList/ErrorCode"), errorCode);
  OpenDialog1(GetText("ErrorMessageList/CheckNetworkStatus"), body, GetText("Common/OK"))
      .SetCloseAction(std::move(onCloseAction));
}

Task<> DialogManager::OpenErrorDialogAsync(int errorCode) {
  const CompletionSource<> closed;
  // The close action keeps its own copy of the source. The task is completed by that action,
  // before the dialog is destroyed, and not by watching for the dialog to go.
  OpenErrorDialog(errorCode, [closed] { closed.TrySetResult(); });
  co_await closed;
}

void DialogManager::OpenErrorDialogToSplash(int errorCode) {
  OpenErrorDialog(errorCode,
                  [] { Director::I().Fade().FadeIn([] { Director::I().Scene().LoadScene(SceneName::Splash); }); });
}

SaveDataBreakDialog& DialogManager::OpenSaveDataBreakDialog() {
  HideLoadingDialogManual();
  for (BaseDialog* listed : dialogList) {
    // A handle whose dialog has been destroyed reads as null, and the cast of null is null, so
    // such entries are passed over.
    if (auto* open = dynamic_cast<SaveDataBreakDialog*>(listed)) return *open;
  }
  SaveDataBreakDialog& dialog = Instantiate(*saveDataBreakDialogTemplate, *errorDialogRoot);
  // This dialog type has no separate slot for the manager's cleanup, so the close action itself
  // carries it.
  dialog.SetCloseAction(Adopt(dialog));
  dialog.OpenDialog();
  return dialog;
}

bool DialogManager::IsOpenDialog() const {
  // Entries can outlive their dialogs as null handles, so a list that is not empty does not prove
  // that a dialog is up.
  return std::ranges::any_of(dialogList, [](const BaseDialog* dialog) { return dialog != nullptr; });
}

void DialogManager::ShowLoadingDialog() {
  if (!isLoadingManual) loadingDialog->SetActive(true);
}

void DialogManager::HideLoadingDialog() {
  if (!isLoadingManual) loadingDialog->SetActive(false);
}

// While the flag is set, `ShowLoadingDialog` and `HideLoadingDialog` do nothing, so an ordinary
// request that finishes meanwhile cannot take the indicator away.
void DialogManager::ShowLoadingDialogManual() {
  isLoadingManual = true;
  loadingDialog->SetActive(true);
}

void DialogManager::HideLoadingDialogManual() {
  isLoadingManual = false;
  loadingDialog->SetActive(false);
}

bool DialogManager::IsActiveLoadingDialog() const { return loadingDialog->IsActiveSelf(); }

void DialogManager::AddWebViewData(std::string url, bool isFullWindow) {
  constexpr std::string_view Refresh = "?refresh=";
  // The time makes the address differ between openings: "page" becomes "page?refresh=" and a
  // number. An address that already carries this mark is left as it is.
  if (url.find(Refresh) == std::string::npos) {
    url.append(Refresh).append(std::to_string(SaturatingCast<std::int64_t>(Time::UnixNow())));
  }
  webViewManager->AddData(std::move(url), isFullWindow);
}

void DialogManager::ClearWebViewData() { webViewManager->ClearDataList(); }

void DialogManager::OpenWebViewList(Action<> callback) { webViewManager->OpenWebViewList(std::move(callback)); }

// The page joins whatever is already queued, and the whole queue is shown. Call `ClearWebViewData`
// first to show this page alone.
void DialogManager::OpenWebView(std::string url, bool isFullWindow, Action<> callback) {
  AddWebViewData(std::move(url), isFullWindow);
  OpenWebViewList(std::move(callback));
}

WebView* DialogManager::GetCurrentWebViewDailog() const { return webViewManager->CurrentWebView(); }

void DialogManager::AddDialogList(BaseDialog& dialog) { dialogList.emplace_back(&dialog); }

void DialogManager::RemoveDialogList(BaseDialog& dialog) {
  // Also sweeps out entries whose dialogs were destroyed without being removed.
  std::erase_if(dialogList, [&](const BaseDialog* listed) { return !listed || listed == &dialog; });
}

void DialogManager::RemoveAllDialog() {
  // The list is emptied before anything is destroyed, so a removal triggered on the way cannot
  // disturb the loop. Nodes are destroyed directly, without going through `CloseDialog`.
  for (const BaseDialog* dialog : std::exchange(dialogList, {})) {
    if (dialog) dialog->GetNode().Destroy();
  }
  webViewManager->RemoveAllWebView();
}

void DialogManager::Fields(FieldList& field) {
  field("dialogRoot", dialogRoot);
  field("errorDialogRoot", errorDialogRoot);
  field("dialogTemplate", dialogTemplate);
  field("saveDataBreakDialogTemplate", saveDataBreakDialogTemplate);
  field("loadingDialog", loadingDialog);
  field("webViewManager", webViewManager);
}

void DialogManager::Created() {
  HideLoadingDialog();
  webViewManager->Init(*dialogRoot);
  // Web pages enter the same list as the dialogs, which is why `IsOpenDialog` counts them too.
  webViewManager->SetAddDialogListCallback([this](BaseDialog& page) { AddDialogList(page); });
  webViewManager->SetRemoveDialogListCallback([this](BaseDialog& page) { RemoveDialogList(page); });
}

}  // namespace Vessil
