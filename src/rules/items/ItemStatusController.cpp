/*
 * Builds one owned record for each row of the item table, then routes lookups, grants and saving
 * through that list. Raw pointers to the packs, gems, gold and matatabi are kept beside it, so
 * Initialize has to run before the currency accessors or a save. A change of a record's real
 * quantity sets one dirty flag for the whole set, and SaveItemData writes everything when it finds
 * the flag set.
 */
#include "rules/items/ItemStatusController.h"

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/items/PackItemStatusData.h"

namespace Vessil::MainGame::Data {

void ItemStatusController::Initialize(PlayerDataManager& playerDataManager) {
  const std::vector<ItemStatusSaveData> saved = DataStore::Item::LoadItemStatusData();
  for (const ItemStatusMasterData& master : Director::I().MasterData().ItemStatusMasterDataList()) {
    const ItemStatusSaveData save = SavedRowOr(saved, {.Id = master.Id});
    if (master.IsItemPack) {
      auto pack = std::make_unique<PackItemStatusData>(master, save, playerDataManager);
      // Taken before the move. The record lives on the heap, so the pointer holds while the list
      // grows.
      packs.push_back(pack.get());
      itemStatusDataList.push_back(std::move(pack));
    } else if (master.Id == Define::ItemId(ItemType::Gem)) {
      auto gems = std::make_unique<GemItemStatusData>(master, save, DataStore::Item::LoadPaidGem());
      gemStatusData = gems.get();
      itemStatusDataList.push_back(std::move(gems));
    } else {
      itemStatusDataList.push_back(std::make_unique<ItemStatusData>(master, save));
    }
    // Granting a pack with known contents raises this event on the contents, not on the pack, so
    // every record is subscribed.
    itemStatusDataList.back()->OnChangeRealQuantityCallback.Subscribe(this, &ItemStatusController::Dirty);
  }
  goldStatusData = GetItemStatusData(ItemType::Gold);
  matatabiStatusData = GetItemStatusData(ItemType::Matatabi);
}

void ItemStatusController::ConvertStoredPacks() {
  for (PackItemStatusData* pack : packs) pack->ConvertStored();
}

ItemStatusData* ItemStatusController::GetItemStatusData(int id) const { return FindById(itemStatusDataList, id); }

std::optional<AddedItemData> ItemStatusController::Grant(const AddItemData& item, auto add) {
  ItemStatusData* data = GetItemStatusData(item.Id);
  if (!data) return std::nullopt;
  // Built before add runs, because afterwards the shown quantity may already include the grant.
  AddedItemData added(*data, item.Count, NumeralEx(data->Quantity()));
  add(*data);
  return added;
}

std::optional<AddedItemData> ItemStatusController::AddItem(const AddItemData& item, PaymentType paymentType) {
  return Grant(item, [&](ItemStatusData& data) { data.Add(item.Count, paymentType); });
}

std::optional<AddedItemData> ItemStatusController::AddItemReal(const AddItemData& item, PaymentType paymentType) {
  return Grant(item, [&](ItemStatusData& data) { data.AddReal(item.Count, paymentType); });
}

std::optional<AddedItemData> ItemStatusController::AddItemGame(const AddItemData& item) {
  return Grant(item, [&](ItemStatusData& data) { data.AddGame(item.Count); });
}

void ItemStatusController::SaveItemData() {
  // Tests and clears the flag in one step, so a repeated call without a change writes nothing.
  if (!std::exchange(isDirty, false)) return;
  DataStore::Item::SavePaidGem(gemStatusData->PaidQuantity());
  DataStore::Item::SaveItemStatusData(SaveRowsOf(itemStatusDataList));
}

}  // namespace Vessil::MainGame::Data
