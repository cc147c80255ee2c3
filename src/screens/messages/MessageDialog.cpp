/*
 * Lists the messages newest first, opens one on a press and receives many at once. Join wires the
 * buttons and the refresh, and registers the screen. UpdateData then rebuilds the sorted copy and
 * the rows from the box, both on opening and whenever a message's status or the ad skip changes
 * while the dialog is active. Rows read their message from that copy by index.
 */
#include "screens/messages/MessageDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "rules/PlayerDataManager.h"
#include "rules/messages/MessageDataManager.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::UI {
namespace {

/// In Unix milliseconds, which only the device's own messages are dated in.
std::int64_t ArrivalTime(const SharedMessage& message) {
  // Messages of type None carry seconds and are scaled up: 1700000000 becomes 1700000000000.
  // Without this they would sort as far older than the rest.
  return message->ReceiveDate() * (message->MessageType() == MessageType::None ? 1000 : 1);
}

}  // namespace

void MessagePanel::SetData(const Data::MessageData& message, std::span<const Attachment> attachments,
                           Action<> onClick) {
  constexpr std::int64_t Year = 365 * UserCommonManager::Day;
  button->SetClick(std::move(onClick));
  adContent->SetActive(message.IsAd());
  messageOnlyImage->SetActive(attachments.empty());
  titleText->SetText(message.TitleText());
  attachmentRow->SetItem(attachments);

  // A term of zero or less shows no limit, nor does one a year or more away. A term already past
  // gives a negative difference, so it still counts as expiring.
  const bool expires = message.TermTime() > 0 && message.TermTime() - Director::I().UserCommon().NowTimeValue() < Year;
  // A row may be filled again for another message, so the former countdown is stopped before its
  // label is set anew.
  dayLimitText->StopCountdown();
  dayLimitText->GetNode().SetActive(expires);
  // A letter waits in the box even when its time is up.
  if (expires) dayLimitText->CountDownTo(message.TermTime(), {}, [this] { dayLimitText->GetNode().SetActive(false); });
}

void MessagePanel::Fields(FieldList& field) {
  field("button", button);
  field("adContent", adContent);
  field("messageOnlyImage", messageOnlyImage);
  field("attachmentRow", attachmentRow);
  field("titleText", titleText);
  field("dayLimitText", dayLimitText);
}

void MessageDialog::Join(const ScreenHost& host) {
  playerDataManager = &host.player;
  rewards = &host.rewards;
  allReceaveButton->SetClick([this] { OnClickAllReceave(); });
  messageDescriptionDialog->Initialize(host.player, host.rewards);
  const auto refresh = [this] {
    // A closed dialog can ignore changes, as OpenDialog updates it anyway.
    if (GetNode().IsActiveSelf()) UpdateData();
  };
  host.player.MessageDataManager().OnChangeStatus.Subscribe(this, refresh);
  Director::I().UserCommon().OnAdSkipCallback.Subscribe(this, refresh);
  host.AddScreen(DialogType::Message, *this, host.Button("messageButton"));
}

void MessageDialog::OpenDialog() {
  TaskDialog::OpenDialog();
  UpdateData();
}

void MessageDialog::UpdateData() {
  const MessageDataManager& box = playerDataManager->MessageDataManager();
  shownMessages = box.MessageDataList();
  // Sorts the dialog's own copy and leaves the box's order alone. Messages with equal times keep
  // the order the box gave them.
  std::ranges::stable_sort(shownMessages, std::greater{}, ArrivalTime);
  scroll->Initialize(static_cast<int>(shownMessages.size()), [this](MessagePanel& panel, int index) {
    const SharedMessage& message = shownMessages[index];
    // The click captures the message itself, not its index, so it opens what the row was showing
    // even if the list has been sorted anew since.
    panel.SetData(*message, AttachmentsOf(*message, *playerDataManager),
                  [this, message] { messageDescriptionDialog->OpenDialog(message); });
  });
  noneMessageText->SetActive(shownMessages.empty());
  allReceaveButton->SetPossible(box.IsPossibleAllReceave());
}

void MessageDialog::OnClickAllReceave() {
  // Asks the box at the moment of the press instead of using the shown list. When there is nothing
  // to receive, a notice says so and no receipt is started.
  std::vector<SharedMessage> messages = playerDataManager->MessageDataManager().AllReceaveList();
  if (messages.empty()) {
    Director::I().Dialog().OpenDialog0(Localization::GetText("Common/Message"),
                                       Localization::GetText("Common/NoneExistReceaveMessage"));
  } else {
    Start(this, ReceiveMessages(playerDataManager, rewards, std::move(messages)));
  }
}

void MessageDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("allReceaveButton", allReceaveButton);
  field("scroll", scroll);
  field("noneMessageText", noneMessageText);
  field("messageDescriptionDialog", messageDescriptionDialog);
}

}  // namespace Vessil::MainGame::UI
