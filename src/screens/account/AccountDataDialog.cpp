/*
 * Shows an account's name, id and last login, and reports whether the player accepted it. Both
 * buttons and `CloseDialog` end in `Answer`, which closes the dialog and then hands the result to
 * the stored callback. `Ask` wraps the same path in a task that can be awaited.
 */
#include "screens/account/AccountDataDialog.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/task/CompletionSource.h"
#include "ui/button/CommonButton.h"
#include "ui/text/TextEx.h"

namespace Vessil {
namespace {

std::string TimeAgo(std::int64_t elapsed) {
  using Clock = UserCommonManager;
  for (const auto& [unit, term] : {std::pair{Clock::Day, "Common/DayBefore"},
                                   {Clock::Hour, "Common/HourBefore"},
                                   {Clock::Minute, "Common/MinuteBefore"}}) {
    // The comparison is strict, so exactly one day is still shown as 24 hours.
    if (elapsed > unit) return std::to_string(elapsed / unit) + Localization::GetText(term);
  }
  // A login time ahead of the clock shows as 0 seconds.
  return std::to_string(std::max<std::int64_t>(elapsed, 0)) + Localization::GetText("Common/SecondBefore");
}

}  // namespace

void AccountDataDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("nameText", nameText);
  field("idText", idText);
  field("lastLoginText", lastLoginText);
  field("cancelButton", cancelButton);
  field("okButton", okButton);
}

void AccountDataDialog::OpenDialog(const CognitoUserData& data, Action<bool> onCloseDialog) {
  nameText->SetText(data.NickName);
  idText->SetText(UserCommonManager::GetFormattedId(data.Id));
  lastLoginText->SetText(TimeAgo(Director::I().UserCommon().NowTimeValue() - data.LastLoginTime));
  onAnswer = std::move(onCloseDialog);
  cancelButton->SetClick([this] { Answer(false); });
  okButton->SetClick([this] { Answer(true); });
  OpenDialog();
}

Task<bool> AccountDataDialog::Ask(CognitoUserData data) {
  CompletionSource<bool> answer;
  OpenDialog(data, [answer](bool isOk) { answer.TrySetResult(isOk); });
  co_return co_await answer;
}

// Closing without a choice counts as a refusal, so a waiting `Ask` still gets its result.
void AccountDataDialog::CloseDialog() { Answer(false); }

void AccountDataDialog::Answer(bool isOk) {
  // Calls the base version by name, since this class's own `CloseDialog` would lead back here.
  BaseDialog::CloseDialog();
  // The member is emptied before the call, so the callback may open the dialog again and set a new
  // one.
  std::exchange(onAnswer, {})(isOk);
}

}  // namespace Vessil
