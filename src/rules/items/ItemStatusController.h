#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/define/ItemType.h"
#include "rules/Forward.h"
#include "rules/items/AddedItemData.h"
#include "rules/items/GemItemStatusData.h"

namespace Vessil::MainGame::Data {

/// The player's plain items and currencies, one record for each row of the item table. A grant gives nothing for an
/// id without a row, and reports the shown quantity before it as `LastCount`.
class ItemStatusController : public Object {
 public:
  void Initialize(PlayerDataManager& playerDataManager);
  /// Call once the stages and rates are ready, since they decide what a gold or matatabi pack is worth.
  void ConvertStoredPacks();

  const std::vector<std::unique_ptr<ItemStatusData>>& ItemStatusDataList() const { return itemStatusDataList; }
  ItemStatusData* GetItemStatusData(int id) const;
  ItemStatusData* GetItemStatusData(ItemType type) const { return GetItemStatusData(Define::ItemId(type)); }
  GemItemStatusData& GemStatusData() const { return *gemStatusData; }
  ItemStatusData& GoldStatusData() const { return *goldStatusData; }
  ItemStatusData& MatatabiStatusData() const { return *matatabiStatusData; }

  std::optional<AddedItemData> AddItem(const AddItemData& item, PaymentType paymentType);
  std::optional<AddedItemData> AddItemReal(const AddItemData& item, PaymentType paymentType);
  std::optional<AddedItemData> AddItemGame(const AddItemData& item);

  void Dirty() { isDirty = true; }
  void SaveItemData();

 private:
  std::optional<AddedItemData> Grant(const AddItemData& item, auto add);

  bool isDirty = false;
  std::vector<std::unique_ptr<ItemStatusData>> itemStatusDataList;
  std::vector<PackItemStatusData*> packs;
  GemItemStatusData* gemStatusData = nullptr;
  ItemStatusData* goldStatusData = nullptr;
  ItemStatusData* matatabiStatusData = nullptr;
};

}  // namespace Vessil::MainGame::Data
