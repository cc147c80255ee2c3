/*
 * Edits a nickname and decides when it counts as accepted. Typing passes a character filter and
 * then a length trim. The button runs either `ChangeName`, which sends the name to the servers, or
 * only `NameCheck`, depending on which public initializer was called. Both paths end in the
 * `onDecision` given to `OpenDialog`.
 */
#include "screens/options/NickNameDialog.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/ShiftJis.h"
#include "engine/text/Utf8.h"
#include "network/CooperationRestClient.h"
#include "network/RankingBattleRestClient.h"
#include "network/UserRestClient.h"
#include "screens/account/AccountScreens.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::Utility {

using AccountScreens::Dialogs;
using AccountScreens::Succeeded;
using Localization::GetText;

namespace {

/// Keeps out whatever lies beyond the basic plane.
char32_t ValidateInput(const std::string&, char32_t added) { return added > 0xFFFF ? 0 : added; }

}  // namespace

void NickNameDialog::Initialize() {
  userNameInpuField->OnValueChanged.Subscribe(this, &NickNameDialog::OnNameValueChanged);
  userNameInpuField->SetFilter(ValidateInput);
  // This bounds characters; the tighter bound on bytes is kept by `OnNameValueChanged`.
  userNameInpuField->SetCharacterLimit(MaxNameByte);
  tabooWordCheck.Init();
  cancelButton->SetClick([this] { OnClickCloseButton(); });
}

void NickNameDialog::Initialize(const MainGame::Data::RankingBattleDataController& ranking) {
  rankingBattleDataController = &ranking;
  Initialize();
  nameChangeButton->SetClick([this] { Start(this, ChangeName(userNameInpuField->Text())); });
}

void NickNameDialog::CreateAccountInitialize() {
  Initialize();
  nameChangeButton->SetClick([this] {
    if (NameCheck(userNameInpuField->Text())) onDecision(userNameInpuField->Text());
  });
}

void NickNameDialog::OpenDialog(std::string name, Action<std::string> onDecided) {
  onDecision = std::move(onDecided);
  userNameInpuField->SetText(std::move(name));
  OpenDialog();
}

// Thirteen full-width characters take 26 bytes, so one is dropped from the end to reach 24. The
// result is written back without notifying, which keeps this handler from calling itself.
void NickNameDialog::OnNameValueChanged(std::string value) {
  std::erase_if(value, [](char c) { return c == '\r' || c == '\n'; });
  while (ShiftJisByteCount(value) > MaxNameByte) Utf8::PopBack(value);
  userNameInpuField->SetTextWithoutNotify(std::move(value));
}

// An empty name is turned down with the same message as a taboo word.
bool NickNameDialog::NameCheck(const std::string& name) const {
  if (!name.empty() && !tabooWordCheck.IsMatch(name)) return true;
  Dialogs().OpenDialog1(GetText("Common/Nickname"), GetText("Common/TabooNickName"), GetText("Common/Reset"));
  return false;
}

// The name is taken by value because the coroutine goes on after the caller's text may be gone.
// The requests run one after another, and a failed one returns before `onDecision`, so the caller
// does not store that name.
Task<> NickNameDialog::ChangeName(std::string name) {
  if (!NameCheck(name)) co_return;
  Dialogs().ShowLoadingDialogManual();
  if (!Succeeded(co_await CallbackAwait<>(UserRestClient::ChangeUserName, name))) co_return;
  if (!Succeeded(co_await CallbackAwait<>(CooperationRestClient::UpdateUserName, name))) co_return;
  // The pointer is set by the same initializer that routes the button here. A player not entered
  // in the ranking skips this request.
  if (const auto& ranking = *rankingBattleDataController; ranking.IsEntry()) {
    const auto [isSuccess, code] =
        co_await RankingBattleRestClient::UpdateRankingBattleUserData(ranking.NowRankingClass(), ranking.Score());
    if (!Succeeded({isSuccess, code})) co_return;
  }
  Dialogs().HideLoadingDialogManual();
  Dialogs().OpenDialog0(GetText("Common/Nickname"), GetText("Common/ChangedToNickName"),
                        Guard(this, [this] { CloseDialog(); }));
  onDecision(name);
}

void NickNameDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("userNameInpuField", userNameInpuField);
  field("nameChangeButton", nameChangeButton);
  field("cancelButton", cancelButton);
}

}  // namespace Vessil::Utility
