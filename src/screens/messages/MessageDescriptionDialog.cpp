/*
 * Opens one message at a time, sizes the dialog to its text and attachments, and receives it at
 * the press of a button. Initialize supplies the player and the reward presenter, which OpenDialog
 * and Receive depend on. The message given to OpenDialog is kept as a member, and Receive later
 * acts on that one.
 */
#include "screens/messages/MessageDescriptionDialog.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/layout/LinearLayout.h"
#include "ui/list/BalancedRows.h"
#include "ui/list/ShowRows.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr float TextHeightWithItems = 410, TextHeightAlone = 316;
constexpr float WideWidth = 500, NarrowWidth = 440;
constexpr int MaxRowsInView = 3;

}  // namespace

void MessageDescriptionDialog::Initialize(PlayerDataManager& player, IRewardPresenter& rewardPresenter) {
  playerDataManager = &player;
  rewards = &rewardPresenter;
  button->SetClickReward(AdVideo::Message, [this] { Start(this, Receive()); });
}

void MessageDescriptionDialog::OpenDialog(SharedMessage message) {
  messageData = std::move(message);
  const std::vector<Attachment> attachments = AttachmentsOf(*messageData, *playerDataManager);
  titleText->SetText(messageData->TitleText());
  messageText->SetText(messageData->BodyText());
  button->SetAd(messageData->IsAd());
  // Without attachments the label says discard, yet a press takes the same path through Receive.
  button->SetText(Localization::GetText(attachments.empty() ? "Message/Discard" : "Common/Receive"));
  attachmentArea->SetActive(!attachments.empty());
  if (!attachments.empty()) ShowAttachments(attachments);

  // The sheet is never shorter than its window, so a short text stands in the middle and a long one starts at the top.
  const float height = attachments.empty() ? TextHeightAlone : TextHeightWithItems;
  scrollElement->SetPreferredHeight(height);
  textScroll->Content().GetComponent<LayoutElement>()->SetMinSize({-1, height});
  OpenDialog();
  // The messages share one scroll view, so the position left by the last one is reset.
  textScroll->ScrollToStart();
}

void MessageDescriptionDialog::ShowAttachments(std::span<const Attachment> attachments) {
  const std::vector<int> sizes = BalancedRows(static_cast<int>(attachments.size()), WidthMaxCount, WidthMinCount);
  ShowRows(horizontalPanelList, sizes.size());
  // Each pass takes its row from the front of the span and then drops it, so the attachments keep
  // their order over the rows.
  for (std::size_t row = 0; row < sizes.size(); ++row) {
    horizontalPanelList[row]->SetItem(attachments.first(sizes[row]));
    attachments = attachments.subspan(sizes[row]);
  }

  const bool scrolls = std::ssize(sizes) > MaxRowsInView;
  // With a spacing of 10, two rows need 92 * 2 - 10 = 174. Four rows scroll, and the window is 92
  // * 3 + 41 = 317 high.
  const float spacing = itemIconScroll->Content().GetComponent<Column>()->Spacing();
  // Half a row shows that there is more.
  const float height = scrolls ? (IconSize + spacing) * MaxRowsInView + IconSize / 2
                               : (IconSize + spacing) * static_cast<float>(sizes.size()) - spacing;
  // Reading the first size needs at least one attachment, which OpenDialog checks before calling.
  // A first row of five takes the wide layout, a shorter one the narrow.
  itemIconScrollLayoutElement->SetPreferredSize({sizes.front() == WidthMaxCount ? WideWidth : NarrowWidth, height});
  itemIconScroll->Content().SetPosition({});
  itemIconScroll->SetEnabled(scrolls);
}

Task<> MessageDescriptionDialog::Receive() {
  std::vector<SharedMessage> messages{messageData};
  co_await ReceiveMessages(playerDataManager, rewards, std::move(messages));
  // Waits for the receipt to finish; an exception from it would skip this and leave the dialog
  // open.
  CloseDialog();
}

void MessageDescriptionDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("titleText", titleText);
  field("textScroll", textScroll);
  field("scrollElement", scrollElement);
  field("messageText", messageText);
  field("attachmentArea", attachmentArea);
  field("itemIconScroll", itemIconScroll);
  field("itemIconScrollLayoutElement", itemIconScrollLayoutElement);
  field("horizontalPanelList", horizontalPanelList);
  field("button", button);
}

}  // namespace Vessil::MainGame::UI
