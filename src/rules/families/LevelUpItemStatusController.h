#pragma once

#include <optional>
#include <vector>

#include "rules/families/ItemPointController.h"
#include "rules/families/LevelUpItemStatusData.h"
#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::Data {

/// Spare copies of one item that became copies of the next.
struct ExchangeData {
  int SourceId = 0;
  int ExchangeId = 0;
  int Count = 0;

  bool operator==(const ExchangeData&) const = default;
};

/// One family of levelled items: its grants, level-ups and exchanges, and the item-point level that they add up to.
/// The derived controller owns the items and saves them.
class LevelUpItemStatusController : public Object {
  class ItemPointController itemPointController;  // First, as two of the events are its own.

 public:
  struct LevelUpResult {
    std::optional<LevelUpData> LevelUp;
    std::optional<ExchangeData> Exchange;
    RequestPoints Points;
  };
  struct AllLevelUpResult {
    std::vector<LevelUpData> LevelUpDataList;
    std::vector<ExchangeData> ExchangeDataList;
    RequestPoints Points;
  };

  const std::vector<LevelUpItemStatusData*>& LevelUpItemStatusDataList() const { return items; }
  virtual IItemStatusData* GetData(int id) const { return GetDataLevelUpData(id); }
  LevelUpItemStatusData* GetDataLevelUpData(int id) const;
  /// -1 if the family has no such item.
  int GetDataIndex(int id) const;
  int GetDataIndex(const LevelUpItemStatusData& data) const { return GetDataIndex(data.Id()); }
  /// The sum of the owned items' levels.
  int TotalLevel() const { return totalLevel; }

  std::optional<AddedItemData> AddItem(int id, int count);
  std::optional<AddedItemData> AddItem(const AddItemData& item) { return AddItem(item.Id, item.IntCount()); }

  /// Whether any item can level up or exchange.
  bool IsPossibleLevelUp() const;
  /// Levels the item, then exchanges its spare copies into the item whose id is one higher. Nothing if it is of
  /// another family or can do neither.
  std::optional<LevelUpResult> LevelUp(LevelUpItemStatusData& statusData);
  /// The same for every item in list order, so that exchanged copies are used in the same pass.
  AllLevelUpResult AllLevelUp();

  class ItemPointController& ItemPointController() { return itemPointController; }
  const class ItemPointController& ItemPointController() const { return itemPointController; }
  int ItemPointLevel() const { return itemPointController.Level(); }
  std::int64_t ItemTotalPoint() const { return itemPointController.TotalPoint(); }
  bool IsItemPointMaxLevel() const { return itemPointController.IsMaxLevel(); }
  bool IsPossibleItemPointLevelUp() const { return itemPointController.IsPossibleLevelUp(); }
  std::optional<RequestPoints> ItemPointLevelUp();
  void UpdateLevelUpItemPoint() { itemPointController.UpdateLevelUpItemPoint(); }
  RequestPoints RequestLevelUpItemTotalPoint() { return itemPointController.RequestLevelUpTotalPoint(); }

  void Dirty() { isDirty = true; }

  Event<int> OnLevelUp;   ///< With the levels gained.
  Event<int> OnExchange;  ///< With the copies produced.
  Event<> OnHas;
  Event<> OnChangeQuantity;
  const Event<>& OnItemPointLevelUp = itemPointController.OnLevelUp;
  const Event<>& OnChangeItemPoint = itemPointController.OnChangeItemPoint;

 protected:
  /// `list` holds the family's items in table order, by pointer or `unique_ptr`.
  void Initialize(const auto& list, int itemPointLevel) {
    for (const auto& item : list) items.push_back(&*item);
    Connect(itemPointLevel);
  }

  bool isDirty = false;

 private:
  void Connect(int itemPointLevel);
  void UpdateTotalLevel();
  std::optional<ExchangeData> ExchangeIntoNext(LevelUpItemStatusData& item);

  std::vector<LevelUpItemStatusData*> items;
  int totalLevel = 0;
};

}  // namespace Vessil::MainGame::Data
