#pragma once

#include <span>
#include <vector>

#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "rules/Forward.h"
#include "rules/messages/MessageData.h"

namespace Vessil::MainGame::UI {

struct Attachment {
  IItemStatusData* record;
  INumeralEx amount;
};

/// Leaves out any item that the server knows and this version does not.
std::vector<Attachment> AttachmentsOf(const Data::MessageData& message, const PlayerDataManager& player);

/// A line of attachments, which shows as many as it has icons for.
class AttachmentRow : public Component {
 public:
  void SetItem(std::span<const Attachment> attachments);

  void Fields(FieldList& field) override;

 private:
  std::vector<ItemCountIcon*> itemCountIconList;
};

}  // namespace Vessil::MainGame::UI
