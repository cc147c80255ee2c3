#pragma once

#include <vector>

#include "rules/PlayerDataManager.h"
#include "rules/ranking/RankingBattleData.h"

namespace Vessil::MainGame::Data {

// What a class pays. Prizes that name no item are left out.
std::vector<AddItemData> OrderRewards(const PlayerDataManager& player, const RankingBattleData* rankingClass,
                                      int order);
std::vector<AddItemData> ClassUpRewards(const PlayerDataManager& player, const RankingBattleData* rankingClass);
std::vector<AddItemData> DailyRewards(const PlayerDataManager& player, const RankingBattleData* rankingClass);

}  // namespace Vessil::MainGame::Data
