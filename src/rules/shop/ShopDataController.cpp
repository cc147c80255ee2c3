/*
 * Turns the shop's master table into one `ShopData` per group and grants the contents of its rows.
 * `Initialize` must run first, as purchases and period changes work on the offers it creates. A
 * purchase by type is resolved to the id of the row on sale, passes through `Grant`, and ends in a
 * forced save. A change in an offer marks the controller dirty, and `SaveShopData` writes only
 * while that mark is set.
 */
#include "rules/shop/ShopDataController.h"

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/PlayerDataManager.h"
#include "rules/SavedRows.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/pass/PassController.h"

namespace Vessil::MainGame::Data {

namespace {

int PeriodToken(ShopItemStatus status) {
  const UserCommonManager& clock = Director::I().UserCommon();
  switch (status) {
    case ShopItemStatus::Daily: return clock.DayCount();
    case ShopItemStatus::Weekly: return clock.WeekCount();
    case ShopItemStatus::Weekly2: return clock.Week2Count();
    // Other statuses share the constant token 0, with which `ShopData::SetSaleId` picks its first
    // candidate.
    default: return 0;
  }
}

const ShopMasterData* FindRow(int id) {
  const auto& table = Director::I().MasterData().ShopMasterDataList();
  const auto row = std::ranges::find(table, id, &ShopMasterData::Id);
  return row == table.end() ? nullptr : &*row;
}

/// The pass lasts until the season's end, whatever its row says, and comes with a head start.
void GrantPremiumPass(PlayerDataManager& player, std::vector<AddItemData>& items) {
  constexpr int HeadStartRanks = 10;
  const UserStatusManager& user = player.UserStatusManager();
  // Taken out before the grant, so that the row's own count is not added to the pass, whose end is
  // set below.
  std::erase_if(items,
                [&](const AddItemData& item) { return user.GetType(item.Id) == SpecialStatusType::PremiumPass; });
  player.AddItemReal(items, PaymentType::Free);

  SpecialStatusData& boost = *user.GetData(SpecialStatusType::PremiumPass);
  boost.SetCount(player.PassController().EndTime());
  player.PassController().SharePremiumPass();
  player.PassController().AddPoint(HeadStartRanks * PassController::RankUpNeedPoint);
  // Added only after `AddItemReal` has run, since this entry is for the result list and must not
  // be granted as well.
  items.emplace_back(boost.Id(), boost.RemainingTime());
}

void ListGems(std::vector<AddItemData>& items, std::int64_t count) {
  const int gemId = Define::ItemId(ItemType::Gem);
  if (const auto gems = std::ranges::find(items, gemId, &AddItemData::Id); gems != items.end()) {
    // A pack with 100 paid gems and 20 more among its items is listed as one entry of 120.
    gems->Count.Add(count);
  } else {
    items.emplace_back(gemId, count);
  }
}

}  // namespace

void ShopDataController::Initialize() {
  const auto& table = Director::I().MasterData().ShopMasterDataList();
  const std::vector<ShopSaveData> saved = DataStore::Shop::LoadShopSaveDataList();
  for (const ShopMasterData& first : table) {
    // The first row of a group gathers the whole group below, so later rows of that group find the
    // offer made and are skipped.
    if (GetShopData(first.Group)) continue;
    std::vector<const ShopMasterData*> rows;
    for (const ShopMasterData& row : table) {
      if (row.Group == first.Group) rows.push_back(&row);
    }
    const auto found = std::ranges::find(saved, first.Group, &ShopSaveData::Group);
    // A new offer starts on the present token, so a `StartPeriod` within the same period finds
    // nothing to change.
    const ShopSaveData save =
        found != saved.end() ? *found : ShopSaveData{.Group = first.Group, .Token = PeriodToken(first.Status)};
    const ShopData& offer = *shopDataList.emplace_back(std::make_unique<ShopData>(std::move(rows), save));
    offer.OnChangeStatus.Subscribe(this, [this] {
      Dirty();
      OnChangeStatus.Raise();
    });
  }
  freeGemReceaveList = DataStore::Shop::LoadFreeGemReceaveList();
}

ShopData* ShopDataController::GetShopData(int group) const {
  const auto found = std::ranges::find(shopDataList, group, &ShopData::Group);
  return found == shopDataList.end() ? nullptr : found->get();
}

ShopData* ShopDataController::GetShopData(ShopItemType type) const {
  ShopData* offer = GetShopData(static_cast<int>(type));
  return offer && !offer->IsNoneData() ? offer : nullptr;
}

void ShopDataController::StartPeriod(ShopItemStatus status) {
  for (const auto& offer : shopDataList) {
    if (offer->ShopItemStatus() == status) offer->SetToken(PeriodToken(status));
  }
}

bool ShopDataController::IsFreeGemReceave(FreeGemKind kind) const {
  const auto index = static_cast<std::size_t>(kind);
  // A kind that the saved list does not reach counts as still receivable.
  return index >= freeGemReceaveList.size() || freeGemReceaveList[index];
}

void ShopDataController::SetFreeGemReceaveFlag(FreeGemKind kind, bool canReceive) {
  const auto index = static_cast<std::size_t>(kind);
  // Padding with true keeps the kinds in between receivable: setting `Limited` on an empty list
  // makes three entries, the first two true.
  if (index >= freeGemReceaveList.size()) freeGemReceaveList.resize(index + 1, true);
  freeGemReceaveList[index] = canReceive;
  Dirty();
}

ShopDataController::Receipt ShopDataController::Purchase(PlayerDataManager& playerDataManager, ShopItemType type,
                                                         bool isPaid) {
  const ShopData* offer = GetShopData(type);
  if (!offer) return {};
  return Purchase(playerDataManager, offer->MasterData().Id, isPaid);
}

ShopDataController::Receipt ShopDataController::Purchase(PlayerDataManager& playerDataManager, int id, bool isPaid) {
  // Checked here so that an unknown id causes no save or upload.
  if (!FindRow(id)) return {};
  // Braced initializers are evaluated from left to right, so the grant is complete before the save
  // is made.
  return {Grant(playerDataManager, id, isPaid), playerDataManager.SaveData(SaveDataUpload::Force)};
}

std::vector<AddItemData> ShopDataController::Grant(PlayerDataManager& playerDataManager, int id, bool isPaid,
                                                   int itemTimes) {
  const ShopMasterData* row = FindRow(id);
  if (!row) return {};
  // A mailed pack may be one whose sale has ended, so nothing here asks for the row on sale.
  ShopData& offer = *GetShopData(row->Group);

  std::vector<AddItemData> items;
  for (const ShopItemData& item : row->ShopItemDataList) {
    items.emplace_back(item.Id, std::int64_t{item.Count} * itemTimes);
  }
  // Only these gems can carry the paid mark; the pack's items are granted as free even in a paid
  // purchase.
  playerDataManager.ItemStatusController().GemStatusData().AddReal(row->PaidGemCount,
                                                                   isPaid ? PaymentType::Paid : PaymentType::Free);
  if (offer.ShopItemType() == ShopItemType::PremiumPass) {
    GrantPremiumPass(playerDataManager, items);
  } else {
    playerDataManager.AddItemReal(items, PaymentType::Free);
  }
  offer.Buy();
  // Comes last because the same list was the input of the grant, and gems merged earlier would be
  // given twice.
  if (row->PaidGemCount > 0) ListGems(items, row->PaidGemCount);
  return items;
}

void ShopDataController::SaveShopData() {
  // The flag is cleared as it is read, so a second call without a change in between writes
  // nothing.
  if (!std::exchange(isDirty, false)) return;
  DataStore::Shop::SaveShopSaveDataList(SaveRowsOf(shopDataList));
  DataStore::Shop::SaveFreeGemReceaveList(freeGemReceaveList);
}

}  // namespace Vessil::MainGame::Data
