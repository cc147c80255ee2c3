/*
 * Sorts a message's attachments into plain items and shop packs, and builds one merged reward list
 * from both while the object is constructed.
 */
#include "rules/messages/MessageData.h"

#include <algorithm>

#include "core/Director.h"
#include "core/define/ItemType.h"
#include "data/master/MasterDataManager.h"

namespace Vessil::MainGame::Data {

MessageData::MessageData(int id, Vessil::Data::MessageType localType, std::vector<MessageItemSaveData> items, bool isAd)
    : MessageData(MessageSaveData(id, localType, std::move(items), isAd)) {}

MessageData::MessageData(MessageSaveData messageSaveData) : save(std::move(messageSaveData)) {
  const auto& shop = Director::I().MasterData().ShopMasterDataList();
  for (const MessageItemSaveData& item : save.Items) {
    if (!item.IsPackItem()) {
      itemOnlyDataList.emplace_back(item.Id, item.Quantity);
      ListItem(item.Id, item.Quantity);
      continue;
    }
    const auto pack = std::ranges::find(shop, item.PackItemId(), &ShopMasterData::Id);
    // A pack without a shop row adds nothing to the lists.
    if (pack == shop.end()) continue;
    packIdList.push_back({pack->Id, item.Quantity});
    // Three of an item in a pack attached twice make 6. Widening first keeps the product from
    // overflowing an int.
    for (const auto& content : pack->ShopItemDataList)
      ListItem(content.Id, std::int64_t{content.Count} * item.Quantity);
    // These share an id with free gems, so both end up in one entry.
    if (pack->PaidGemCount > 0) ListItem(Define::ItemId(ItemType::Gem), pack->PaidGemCount);
  }
}

void MessageData::ListItem(int id, std::int64_t count) {
  const auto listed = std::ranges::find(itemDataList, id, &AddItemData::Id);
  if (listed == itemDataList.end()) {
    itemDataList.emplace_back(id, count);
  } else {
    *listed = AddItemData(id, listed->LongCount() + count);
  }
}

}  // namespace Vessil::MainGame::Data
