#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "core/define/ShopItemType.h"
#include "data/master/ShopMasterData.h"
#include "data/save/records/ShopSaveData.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// One offer of the shop: a group of rows that take turns on sale, and how often it was bought in this period.
class ShopData : public Object {
 public:
  /// If the saved row is no longer on sale, the offer chooses again and its buy count starts anew.
  ShopData(std::vector<const ShopMasterData*> rows, const ShopSaveData& saveData);

  const std::vector<const ShopMasterData*>& ShopMasterDataList() const { return rows; }
  int Group() const { return rows.front()->Group; }
  enum ShopItemType ShopItemType() const { return static_cast<enum ShopItemType>(Group()); }
  /// That of the row on sale, or without one, of the group's first.
  enum ShopItemStatus ShopItemStatus() const { return (onSale ? onSale : rows.front())->Status; }

  bool IsNoneData() const { return onSale == nullptr; }
  /// The row on sale, which describes the offer's contents and panel. Not while `IsNoneData`.
  const ShopMasterData& MasterData() const { return *onSale; }
  /// Its place in `ShopMasterDataList`, or -1.
  int GetSaleDataIndex() const;
  /// All the gems of one purchase, paid and free.
  std::int64_t GetGemCount() const;

  const ShopSaveData& SaveData() const { return save; }
  int BuyCount() const { return save.BuyCount; }
  int Version() const { return save.Version; }
  int ResetToken() const { return save.Token; }

  /// The caller tells whether the player holds the row's required and forbidding items.
  bool IsPossibleBuy(bool hasPossibleItem, bool hasImpossibleItem) const;
  /// Counts a purchase, whatever the limit.
  void Buy();
  /// A new period opens the limit again and brings on the next row.
  void SetToken(int token);
  /// A new catalogue version opens the limit again.
  void SetVersion(int version);

  Event<> OnChangeStatus;

 private:
  void SetSaleId();

  std::vector<const ShopMasterData*> rows;
  const ShopMasterData* onSale = nullptr;
  ShopSaveData save;
};

}  // namespace Vessil::MainGame::Data
