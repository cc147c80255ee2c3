#pragma once

#include <string>
#include <utility>

#include "engine/base/Action.h"
#include "engine/task/Task.h"
#include "network/records/RankingData.h"

/// Leagues, scores and rankings. Callbacks follow the rules in network/Api.h.
namespace Vessil::Network::RankingBattleRestClient {

void GetRankingBattleMaintenance(Action<const RankingBattleMaintenanceData&> completed, Action<int> onError = {});
/// The highest class on offer.
void GetRankingDefaultClass(Action<RankingClass> completed, Action<int> onError = {});
void GetRankingLeagueData(RankingClass rankingClass, bool isBackground, Action<const RankingLeagueData&> completed,
                          Action<int> onError = {});
void GetRankingData(RankingClass rankingClass, bool isPrev, Action<const RankingData&> completed,
                    Action<int> onError = {});
void GetRankingBattleOwnData(Action<const RankingOwnUserData&> completed, Action<int> onError = {});

void EntryRankingBattle(const std::string& name, int level, const std::string& combat, const NumeralEx& score,
                        RankingClass rankingClass, Action<> completed = {}, Action<int> onError = {});
/// With `isRefreshToken`, moves the player on to the running league.
void UpdateRankingBattleOwnData(RankingClass rankingClass, const NumeralEx& score, bool isRefreshToken,
                                Action<> completed = {}, Action<int> onError = {});
/// Refreshes the player's entry in the running league, if there is one. Yields whether that worked, and the error code.
Task<std::pair<bool, int>> UpdateRankingBattleUserData(RankingClass rankingClass, NumeralEx score);

}  // namespace Vessil::Network::RankingBattleRestClient
