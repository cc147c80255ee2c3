#pragma once

#include "data/master/ILotteryData.h"

namespace Vessil::Data {

/// The rarities of the challenge dungeon's rewards in a band of levels.
struct ChallengeDungeonRewardRateMasterData : ILotteryData {
  int Level = 0;  ///< The top of the band; -1 for all levels beyond.
  float ItemCountRate = 0;

  void Fields(auto& field) {
    field("a", Level);
    field("b", CommonRate);
    field("c", UncommonRate);
    field("d", RareRate);
    field("e", EpicRate);
    field("f", LegendRate);
    field("g", UltimateRate);
    field("h", GodRate);
    field("i", ItemCountRate);
  }
};

}  // namespace Vessil::Data
