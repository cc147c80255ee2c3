/*
 * Turns the reward columns of a ranking class into item lists. Each public function returns an
 * empty list for a null class and otherwise passes its prizes through Known, so callers may get
 * fewer entries than the class defines.
 */
#include "rules/ranking/RankingRewards.h"

namespace Vessil::MainGame::Data {

namespace {

// Filters its own copy in place and keeps the order. If the second of two ids has no item status,
// only the first prize is returned.
std::vector<AddItemData> Known(const PlayerDataManager& player, std::vector<AddItemData> prizes) {
  std::erase_if(prizes, [&](const AddItemData& prize) { return !player.GetItemStatusData(prize.Id); });
  return prizes;
}

}  // namespace

std::vector<AddItemData> OrderRewards(const PlayerDataManager& player, const RankingBattleData* rankingClass,
                                      int order) {
  if (!rankingClass) return {};
  const OrderReward prizes = rankingClass->RankingOrderReward(order);
  return Known(player, {{prizes.Id1, prizes.Count1}, {prizes.Id2, prizes.Count2}});
}

std::vector<AddItemData> ClassUpRewards(const PlayerDataManager& player, const RankingBattleData* rankingClass) {
  if (!rankingClass) return {};
  return Known(player, {AddItemData(rankingClass->ClassUpRewardItemId(), rankingClass->ClassUpRewardItemCount())});
}

std::vector<AddItemData> DailyRewards(const PlayerDataManager& player, const RankingBattleData* rankingClass) {
  if (!rankingClass) return {};
  return Known(player, {AddItemData(rankingClass->EveryDayRewardItemId(), rankingClass->EveryDayRewardItemCount())});
}

}  // namespace Vessil::MainGame::Data
