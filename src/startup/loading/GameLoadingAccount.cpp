// The first tap on a new device. Whatever step fails, the next start goes on from what the save files show as done.

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/save/DataStore.h"
#include "network/AppRestClient.h"
#include "network/UserRestClient.h"
#include "rules/account/NewPlayerSave.h"
#include "startup/loading/GameLoadingManager.h"
#include "ui/dialog/ChangeLanguageDialog.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/TermsOfUseDialog.h"

namespace Vessil {

// Creates the account if there is none, completes the starting save, logs in and sets up the
// profile. Every failure is returned to the caller before the completion mark is written.
Task<TaskResult<>> GameLoadingManager::CreateUser() {
  DialogManager& dialogs = Director::I().Dialog();
  // A stored id means that an earlier attempt got as far as the account, so the questions and the
  // creation are skipped and no second account is made.
  if (DataStore::User::LoadUserId().empty()) {
    // A declined language skips the terms, and declined terms lead back to the language, so the
    // loop ends only when both are accepted in one round.
    for (bool hasAgreed = false; !hasAgreed;) hasAgreed = co_await AskLanguage() && co_await AskTerms();
    dialogs.ShowLoadingDialogManual();
    const auto account =
        co_await CallbackAwait<UserCreateData>(UserRestClient::CreateUser, NewPlayerSave::DefaultUserName);
    if (!account.IsSuccess) co_return account;
    NewPlayerSave::StoreAccount(account.ResultData);
  }
  // Runs for a new account and for a resumed one, since the earlier attempt may have stopped right
  // after storing the account.
  NewPlayerSave::EnsureStartingState();
  ReloadUserState();

  dialogs.ShowLoadingDialogManual();
  TaskResult<> result =
      co_await CallbackAwait([](Action<> completed, Action<int> onError) { AppRestClient::Login(completed, onError); });
  // Records the login alone, so it stays true if a later step fails. From here each step runs only
  // after the one before has succeeded, and `result` keeps the first failure.
  isLogin = result.IsSuccess;
  if (result.IsSuccess) result = co_await SetUpProfile();
  if (result.IsSuccess) result = co_await OnLoginTask();
  if (result.IsSuccess) result = co_await LoginCooperation();
  if (!result.IsSuccess) co_return result;

  // The mark goes last: nothing above is repeated once it is there.
  DataStore::Sync();
  DataStore::User::SaveCreateComplete(true);
  isCreateCompleteAccount = true;
  ShowPlayer();
  co_return result;
}

Task<bool> GameLoadingManager::AskLanguage() {
  const CompletionSource<LocalizeType> answer;
  changeLanguageDialog->Initialize();
  // Closing the dialog counts as None, so the wait below ends even without a choice.
  changeLanguageDialog->SetCloseAction([answer] { answer.TrySetResult(LocalizeType::None); });
  changeLanguageDialog->OpenDialog(Director::I().UserCommon().Localize(),
                                   [answer](LocalizeType chosen) { answer.TrySetResult(chosen); });
  changeLanguageDialog->SetActiveCloseButton(false);
  const LocalizeType language = co_await answer;
  if (language == LocalizeType::None) co_return false;

  // The handler is removed first, so that closing the dialog here is not taken for a cancelled
  // choice.
  changeLanguageDialog->SetCloseAction({});
  changeLanguageDialog->CloseDialog();
  DataStore::UserSetting::SaveLocalizeType(language);
  // Follows the save, so that the chosen language is in use before AskTerms opens its dialog.
  ReloadUserState();
  co_return true;
}

// Waits for the dialog's answer and hands it on. Nothing is stored here, so refused terms leave no
// trace.
Task<bool> GameLoadingManager::AskTerms() {
  const CompletionSource<bool> answer;
  termsOfUseDialog->Initialize();
  termsOfUseDialog->OpenDialog([answer](bool isOk) { answer.TrySetResult(isOk); });
  co_return co_await answer;
}

// Gives the account a provisional name made from its user id, and sends the first favourite
// setting. Both are repeated on the next attempt if the completion mark was not reached.
Task<TaskResult<>> GameLoadingManager::SetUpProfile() {
  const std::string name = NewPlayerSave::ProvisionalName(Director::I().UserCommon().UserId());
  const auto nameCall = CallbackAwait(UserRestClient::ChangeUserName, name);
  const auto favoriteCall = CallbackAwait(
      [](Action<> completed, Action<int> onError) { UserRestClient::UpdateFavoriteNya(0, 0, completed, onError); });
  // The name is saved locally only once the server has accepted it. If it is refused, that failure
  // is returned and the result of the other call is not looked at.
  if (const TaskResult<> renamed = co_await nameCall; !renamed.IsSuccess) co_return renamed;
  DataStore::UserSetting::SaveUserName(name);
  co_return co_await favoriteCall;
}

}  // namespace Vessil
