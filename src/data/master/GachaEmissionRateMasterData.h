#pragma once

#include "data/master/ILotteryData.h"

namespace Vessil::Data {

/// A level of a gacha machine.
struct GachaEmissionRateMasterData : ILotteryData {
  int Level = 0;
  int LevelUpRequestCount = 0;  ///< The total draws that end this level; -1 on the top level.

  bool IsLevelMax() const { return LevelUpRequestCount == -1; }

  void Fields(auto& field) {
    field("a", Level);
    field("b", CommonRate);
    field("c", UncommonRate);
    field("d", RareRate);
    field("e", EpicRate);
    field("f", LegendRate);
    field("g", UltimateRate);
    field("h", GodRate);
    field("i", LevelUpRequestCount);
  }
};

}  // namespace Vessil::Data
