#pragma once

#include "rules/Forward.h"
#include "rules/items/AddedItemData.h"
#include "rules/items/ItemStatusData.h"

namespace Vessil::MainGame::Data {

/// An item that is never held: every grant goes straight to its contents. The count of a gold or matatabi pack is in
/// hours or seconds of offline income. A row flagged as a pack whose contents are not known behaves like a plain item.
class PackItemStatusData : public ItemStatusData {
 public:
  PackItemStatusData(const ItemStatusMasterData& masterData, const ItemStatusSaveData& saveData,
                     PlayerDataManager& playerDataManager);

  std::string CountText(const INumeralEx& count) const override;
  CountAndName CountAndNameText(const INumeralEx& count) const override;
  bool OverCheck(const INumeralEx& value) const override;

  /// How much of each of its contents that many packs give at this moment.
  INumeralEx GetCount(const INumeralEx& count) const override;
  /// What that many packs hold at this moment.
  std::vector<AddItemData> Unpack(const INumeralEx& count) const;
  /// Opens any packs that the save still holds.
  void ConvertStored();

 private:
  struct Recipe;
  struct Income {
    NumeralEx perMinute;
    float rate = 0;
  };

  static const Recipe* FindRecipe(int id);
  Income CurrentIncome() const;
  INumeralEx Worth(const INumeralEx& count, const Income& income) const;

  void RaiseReal(const INumeralEx& count, PaymentType paymentType) override;
  void RaiseShown(const INumeralEx& count) override;
  std::vector<ItemStatusData*> Contents() const;

  PlayerDataManager& playerDataManager;
  const Recipe* recipe;
  Income grantedIncome;  ///< As at the last grant: the hero may fall back a stage before its icons land.
  NumeralEx packsInFlight, worthInFlight;  ///< Granted, and not shown yet.
};

}  // namespace Vessil::MainGame::Data
