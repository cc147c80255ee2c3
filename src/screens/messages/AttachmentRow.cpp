/*
 * Turns a message's item list into displayable records with amounts, and lays a run of them out
 * over a fixed set of icons.
 */
#include "screens/messages/AttachmentRow.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::UI {

std::vector<Attachment> AttachmentsOf(const Data::MessageData& message, const PlayerDataManager& player) {
  std::vector<Attachment> attachments;
  for (const AddItemData& item : message.GetItemList()) {
    if (IItemStatusData* record = player.GetItemStatusData(item.Id)) attachments.push_back({record, item.Count});
  }
  return attachments;
}

void AttachmentRow::SetItem(std::span<const Attachment> attachments) {
  for (std::size_t i = 0; i < itemCountIconList.size(); ++i) {
    ItemCountIcon& icon = *itemCountIconList[i];
    // Set both ways because a row can be filled again: icons left over from a longer run are
    // hidden. With five icons and three attachments, the last two go dark; attachments past the
    // last icon are not shown.
    icon.GetNode().SetActive(i < attachments.size());
    if (i >= attachments.size()) continue;
    icon.SetOnceNoneText(true);
    icon.SetData(attachments[i].record, attachments[i].amount);
  }
}

void AttachmentRow::Fields(FieldList& field) { field("itemCountIconList", itemCountIconList); }

}  // namespace Vessil::MainGame::UI
