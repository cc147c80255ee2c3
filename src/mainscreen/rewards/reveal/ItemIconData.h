#pragma once

#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::UI {

/// How hard an item shakes for a player who held at least `Count` of it.
struct VibrationData {
  int Count = 0;
  float Range = 0;  ///< Canvas units.
  float Time = 0;   ///< Seconds; 0 for no shake.
};

/// One entry of a reveal grid. The rarer the item, and the fewer the player had, the more is made of it.
struct ItemIconData {
  ItemIconData(IItemStatusData& item, struct AddedItemData added);
  explicit ItemIconData(const struct AddedItemData& added) : ItemIconData(*added.IItemStatusData, added) {}

  float VibrationRange() const { return vibrationData.Range; }
  float VibrationTime() const { return vibrationData.Time; }

  IItemStatusData* ItemStatusData;
  struct AddedItemData AddedItemData;
  bool IsRareAnimation = false;

 private:
  VibrationData vibrationData;
};

}  // namespace Vessil::MainGame::UI
