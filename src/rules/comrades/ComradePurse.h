/*
 * Combines a comrade's state with the gold and matatabi held, to tell whether it can be hired or
 * levelled; nothing is spent here.
 */
#pragma once

#include "rules/comrades/ComradeStatusData.h"
#include "rules/items/ItemStatusData.h"

namespace Vessil::MainGame::Data {

/// What comrades are paid with: gold to join, and matatabi for their levels.
struct ComradePurse {
  // Holding exactly the price is enough.
  bool HasGoldFor(const ComradeStatusData& comrade) const {
    return gold->Quantity() >= NumeralEx(comrade.ReleaseUseGold());
  }
  bool HasMatatabiFor(const ComradeStatusData& comrade) const { return matatabi->Quantity() >= comrade.Matatabi(); }
  bool CanHire(const ComradeStatusData& comrade) const {
    return !comrade.IsLock() && !comrade.IsOpen() && HasGoldFor(comrade);
  }
  bool CanLevelUp(const ComradeStatusData& comrade) const {
    return comrade.IsOpen() && comrade.IsPossibleLevelUp() && HasMatatabiFor(comrade);
  }

  // Both must be set before a price test, which dereferences them.
  ItemStatusData *gold = nullptr, *matatabi = nullptr;
};

}  // namespace Vessil::MainGame::Data
