#pragma once

#include <vector>

#include "data/item/AddItemData.h"
#include "data/save/records/MessageSaveData.h"
#include "engine/base/Object.h"

namespace Vessil::MainGame::Data {

/// One entry of the message box, with its attachments worked out as rewards.
class MessageData : public Object {
 public:
  struct Pack {
    int Id;        ///< Its shop row.
    int Quantity;  ///< Of its items. The gems come once.
  };

  explicit MessageData(MessageSaveData messageSaveData);
  /// A message made on the device, arriving now.
  MessageData(int id, Vessil::Data::MessageType localType, std::vector<MessageItemSaveData> items, bool isAd);

  const MessageSaveData& SaveData() const { return save; }
  std::int64_t TermTime() const { return save.TermTime; }
  std::int64_t ReceiveDate() const { return save.ReceiveDate; }
  bool IsCollectivelyRecieve() const { return save.IsCollectivelyRecieve; }
  const std::optional<MessageLocalizeSaveText>& MessageText() const { return save.MessageText; }
  Vessil::Data::MessageType MessageType() const { return save.MessageType; }
  bool IsAd() const { return save.IsAd; }
  std::string TitleText() const { return save.TitleText(); }
  std::string BodyText() const { return save.BodyText(); }
  bool IsExistItem() const { return !save.Items.empty(); }
  int ItemCount() const { return static_cast<int>(itemDataList.size()); }

  /// The attachments that are not packs.
  std::vector<AddItemData> GetItemOnlyList() const { return itemOnlyDataList; }
  /// Everything, with the packs opened and each item once.
  std::vector<AddItemData> GetItemList() const { return itemDataList; }
  std::vector<Pack> GetPackIdList() const { return packIdList; }

 private:
  void ListItem(int id, std::int64_t count);

  MessageSaveData save;
  std::vector<AddItemData> itemOnlyDataList, itemDataList;
  std::vector<Pack> packIdList;
};

}  // namespace Vessil::MainGame::Data
