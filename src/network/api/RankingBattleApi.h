/*
 * Builds the ranking battle's requests, all posted with the JWT. The short body keys match those
 * that the records in RankingData.h read back, such as "rc" for the class and "sc" for the score,
 * so a renamed key has to change on both sides and on the server.
 */
#pragma once

#include <string>

#include "network/records/RankingData.h"
#include "network/request/Senders.h"

/// The endpoints behind `RankingBattleRestClient`.
namespace Vessil::Network::Api::RankingBattleApi {

inline ServerCall GetRankingBattleMaintenance() { return PostWithJWT("/rb/maintenance"); }
inline ServerCall GetRankingBattleDefaultClass() { return PostWithJWT("/rb/rc"); }
inline ServerCall GetRankingBattleOwnData() { return PostWithJWT("/rb/user"); }
// Of these calls, only this one lets the caller choose background handling; the others take the
// default of PostWithJWT.
inline ServerCall GetRankingLeagueData(RankingClass rankingClass, bool isBackground) {
  return PostWithJWT("/rb/stage", Json::Object({{"rc", ToJson(rankingClass)}}), isBackground);
}
inline ServerCall GetRankingData(RankingClass rankingClass, bool isPrev) {
  return PostWithJWT("/rb/ranking", Json::Object({{"rc", ToJson(rankingClass)}, {"isPrev", isPrev}}));
}
// The score goes out as a nested object, not as one number: mantissa 1234 with digit index 2
// becomes {"va": 1234, "di": 2}. Combat is already text, and the time is whatever the caller
// passes.
inline ServerCall EntryRankingBattle(const std::string& name, int level, const std::string& combat,
                                     ServerNumeralEx score, RankingClass rankingClass, std::int64_t serverTime) {
  return PostWithJWT("/rb/entry", Json::Object({{"un", name},
                                                {"lv", level},
                                                {"cm", combat},
                                                {"sc", score.GetValue()},
                                                {"rc", ToJson(rankingClass)},
                                                {"time", serverTime}}));
}
inline ServerCall UpdateRankingBattleOwnData(RankingClass rankingClass, ServerNumeralEx score, bool isReflesh) {
  return PostWithJWT("/rb/user/update",
                     Json::Object({{"rc", ToJson(rankingClass)}, {"sc", score.GetValue()}, {"rf", isReflesh}}));
}

}  // namespace Vessil::Network::Api::RankingBattleApi
