/*
 * Connects the ranking endpoints to typed callbacks, and adds one awaitable operation that chains
 * several of them. That operation reads the player's entry and the league, compares them, and
 * sends the score only if the entry belongs to the running league. Its result is settled by the
 * delivery layer's callbacks and handed to the awaiting caller as a pair.
 */
#include "network/RankingBattleRestClient.h"

#include "engine/task/CompletionSource.h"
#include "network/ApiSession.h"
#include "network/api/RankingBattleApi.h"
#include "network/request/Delivery.h"

namespace Vessil::Network::RankingBattleRestClient {
namespace {

namespace Endpoints = Api::RankingBattleApi;

// A score travels as two numbers, its value and its digit index, not as one formatted number.
ServerNumeralEx ToWire(const NumeralEx& number) { return {number.Value(), number.DigitIndex()}; }

/// Only a player with an entry in the running league has anything to refresh.
ServerCall RefreshEntry(RankingClass rankingClass, NumeralEx score) {
  // An empty reply at either read ends the chain and is passed on as it is, so the update is never
  // sent on partial data.
  const auto ownReply = co_await Endpoints::GetRankingBattleOwnData();
  if (!ownReply) co_return std::nullopt;
  const auto leagueReply = co_await Endpoints::GetRankingLeagueData(rankingClass, false);
  if (!leagueReply) co_return std::nullopt;

  const auto own = FromJson<RankingOwnUserData>(ownReply->JsonObject);
  const auto league = FromJson<RankingLeagueData>(leagueReply->JsonObject);
  // Equal tokens mean that the entry belongs to the league just read, and a class order above 0
  // that there is an entry. With equal tokens and order 3 the update goes out; with order 0, or
  // differing tokens, an empty result is returned. That is still a reply, unlike `nullopt`, so
  // having nothing to refresh counts as success.
  if (league.UpdateToken != own.UpdateToken || own.ClassOrder <= 0) co_return ResultData{};
  // The class comes from the player's own record; the parameter only chose which league to read.
  co_return co_await Endpoints::UpdateRankingBattleOwnData(own.RankingClass(), ToWire(score), false);
}

}  // namespace

void GetRankingBattleMaintenance(Action<const RankingBattleMaintenanceData&> completed, Action<int> onError) {
  Subscribe(Endpoints::GetRankingBattleMaintenance(), completed, {onError});
}

void GetRankingDefaultClass(Action<RankingClass> completed, Action<int> onError) {
  const auto read = [](const Json& payload) {
    // `God` is the value to fall back on when the reply gives no class.
    return RankingClass{NumberIn("rc", static_cast<int>(RankingClass::God))(payload)};
  };
  Subscribe(Endpoints::GetRankingBattleDefaultClass(), read, completed, {onError});
}

void GetRankingLeagueData(RankingClass rankingClass, bool isBackground, Action<const RankingLeagueData&> completed,
                          Action<int> onError) {
  // The background flag goes to both the request and the delivery, which have to agree on it.
  Subscribe(Endpoints::GetRankingLeagueData(rankingClass, isBackground), completed,
            {.onError = onError, .isBackground = isBackground});
}

void GetRankingData(RankingClass rankingClass, bool isPrev, Action<const RankingData&> completed, Action<int> onError) {
  Subscribe(Endpoints::GetRankingData(rankingClass, isPrev), completed, {onError});
}

void GetRankingBattleOwnData(Action<const RankingOwnUserData&> completed, Action<int> onError) {
  Subscribe(Endpoints::GetRankingBattleOwnData(), completed, {onError});
}

void EntryRankingBattle(const std::string& name, int level, const std::string& combat, const NumeralEx& score,
                        RankingClass rankingClass, Action<> completed, Action<int> onError) {
  // The time is taken from the host when the entry is made, and is sent along with it.
  const std::int64_t now = ApiSession::I().host.NowTime();
  Subscribe(Endpoints::EntryRankingBattle(name, level, combat, ToWire(score), rankingClass, now), completed, {onError});
}

void UpdateRankingBattleOwnData(RankingClass rankingClass, const NumeralEx& score, bool isRefreshToken,
                                Action<> completed, Action<int> onError) {
  Subscribe(Endpoints::UpdateRankingBattleOwnData(rankingClass, ToWire(score), isRefreshToken), completed, {onError});
}

Task<std::pair<bool, int>> UpdateRankingBattleUserData(RankingClass rankingClass, NumeralEx score) {
  ApiHost& host = ApiSession::I().host;
  // Held across the whole chain of up to three requests, rather than for each one.
  host.HoldLoading(true);
  // The callbacks capture copies, which settle the same outcome that is awaited at the end.
  const CompletionSource<std::pair<bool, int>> outcome;
  const Action<> succeed = [outcome] { outcome.TrySetResult({true, 0}); };
  const Action<int> fail = [outcome](int code) { outcome.TrySetResult({false, code}); };
  // The reader ignores the payload, since only the fact of a reply matters here: success yields
  // {true, 0}, and an error yields {false, code}.
  co_await Deliver(RefreshEntry(rankingClass, score), [succeed](const Json&) { return succeed; }, {fail});
  // Released before the outcome is awaited, because a canceled outcome would keep later lines from
  // running.
  host.HoldLoading(false);
  // Without an outcome the player is on the way back to the title, and the caller must not go on.
  outcome.TrySetCanceled();
  // The first attempt to settle the outcome wins, so the cancellation takes effect only if neither
  // callback has run.
  co_return co_await outcome;
}

}  // namespace Vessil::Network::RankingBattleRestClient
