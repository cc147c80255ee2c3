/*
 * Reads the two prizes for a place in the league from the columns of the class's table row.
 */
#include "rules/ranking/RankingBattleData.h"

namespace Vessil::MainGame::Data {

OrderReward RankingBattleData::RankingOrderReward(int order) const {
  if (order < 1 || order > LastRewardedOrder) return {};
  switch (order) {
    case 1: return {row.Order1ItemId1, row.Order1ItemCount1, row.Order1ItemId2, row.Order1ItemCount2};
    case 2: return {row.Order2ItemId1, row.Order2ItemCount1, row.Order2ItemId2, row.Order2ItemCount2};
    case 3: return {row.Order3ItemId1, row.Order3ItemCount1, row.Order3ItemId2, row.Order3ItemCount2};
    // The range check leaves only places 4 to 10 here, and they share one set of columns: place 7
    // earns what place 4 does.
    default: return {row.Order4_10ItemId1, row.Order4_10ItemCount1, row.Order4_10ItemId2, row.Order4_10ItemCount2};
  }
}

}  // namespace Vessil::MainGame::Data
