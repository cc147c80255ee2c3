#pragma once

#include <memory>
#include <vector>

#include "data/item/AddItemData.h"
#include "rules/Forward.h"
#include "rules/shop/ShopData.h"

namespace Vessil::MainGame::Data {

/// The shop tabs that each give free gems once a day.
enum class FreeGemKind { Shop, Special, Limited };

/// The state of every offer and of the daily free gems, and the granting of what a pack holds.
class ShopDataController : public Object {
 public:
  static constexpr int OfferwallGemCount = 50;

  struct Receipt {
    std::vector<AddItemData> Items;  ///< What the result dialog is to list.
    bool IsSaved = false;
  };

  void Initialize();

  ShopData* GetShopData(int group) const;
  /// Null also while the offer has nothing on sale.
  ShopData* GetShopData(ShopItemType type) const;
  /// Moves every offer with that reset period on to the clock's present one.
  void StartPeriod(ShopItemStatus status);

  /// Whether today's free gems are still to be had.
  bool IsFreeGemReceave(FreeGemKind kind) const;
  void SetFreeGemReceaveFlag(FreeGemKind kind, bool canReceive);

  /// Grants the row's contents as real quantities, counts the purchase, and answers what the result dialog is to list.
  /// A letter may hold the items several times over; the gems always come once. It saves nothing.
  std::vector<AddItemData> Grant(PlayerDataManager& playerDataManager, int id, bool isPaid, int itemTimes = 1);
  /// Grants, saves and uploads. The receipt is blank if there is no such row.
  Receipt Purchase(PlayerDataManager& playerDataManager, int id, bool isPaid);
  Receipt Purchase(PlayerDataManager& playerDataManager, ShopItemType type, bool isPaid);

  void Dirty() { isDirty = true; }
  void SaveShopData();

  Event<> OnChangeStatus;

 private:
  bool isDirty = false;
  std::vector<std::unique_ptr<ShopData>> shopDataList;
  std::vector<bool> freeGemReceaveList;
};

}  // namespace Vessil::MainGame::Data
