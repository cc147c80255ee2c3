#pragma once

#include "data/master/SacredBoxWeights.h"

namespace Vessil::Data {

/// The rarities of sacred boxes from a number of reincarnations on. The table is in ascending order.
struct SacredBoxAdjustMasterData : SacredBoxWeights {
  int ReincarnationCount = 0;

  void Fields(auto& field) {
    field("a", ReincarnationCount);
    field("b", CommonValue);
    field("c", UncommonValue);
    field("d", RareValue);
    field("e", EpicValue);
    field("f", LegendValue);
    field("g", UltimateValue);
    field("h", GodValue);
  }
};

}  // namespace Vessil::Data
