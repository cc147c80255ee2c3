#pragma once

#include "core/define/RarityType.h"
#include "data/master/SacredBoxWeights.h"

namespace Vessil::Data {

/// The rarities of sacred boxes from a stage on. The table is in ascending order.
struct SacredBoxDropMasterData : SacredBoxWeights {
  int StageId = 0;
  RarityType NeverGottenRarity{};  ///< Every hundredth stage adds a new treasure of this rarity.

  void Fields(auto& field) {
    field("a", StageId);
    field("b", CommonValue);
    field("c", UncommonValue);
    field("d", RareValue);
    field("e", EpicValue);
    field("f", LegendValue);
    field("g", UltimateValue);
    field("h", GodValue);
    field("i", NeverGottenRarity);
  }
};

}  // namespace Vessil::Data
