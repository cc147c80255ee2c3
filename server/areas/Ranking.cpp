#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/areas/Rivals.h"
#include "server/base/Calendar.h"
#include "server/base/Router.h"
#include "server/base/Texts.h"

namespace Server {
namespace {

constexpr Calendar::Period Leagues{3 * Calendar::Day};
/// No battle starts in a league's last minutes, so that those under way can still be entered.
constexpr int64_t TallySeconds = 10 * Calendar::Minute;
constexpr int64_t SkillCount = 5;
/// More than all the game's gold can buy, and short enough for a line of the ranking.
constexpr int64_t MaxLevel = 9999;
constexpr int MaxNameLength = 24;
/// From this power of ten on, the game has no unit for a number and writes "ERROR".
constexpr double UnwritableMagnitude = 512;

/// Where a player stands. It stays in an ended league until the game has read the result and moves it on.
struct Seat {
  int64_t league;
  int64_t rankingClass;
};

int64_t ClassOf(const Call& call) { return call.body.Number("rc", 1, ClassCount); }

Score ScoreOf(const Call& call) {
  const Fields sent = call.body.Object("sc");
  const Score score{sent.Number("va", 0, INT64_MAX), sent.Number("di", INT16_MIN, INT16_MAX)};
  Require(score.Magnitude() < UnwritableMagnitude, Error::Malformed);
  return score;
}

Json ToJson(const Score& score) { return {{"va", score.mantissa}, {"di", score.exponent}}; }

void TakeSeat(Call& call, const Seat& seat) {
  call.db.Run("REPLACE INTO ranking_players VALUES (?, ?, ?)", {call.user, seat.league, seat.rankingClass});
}

Seat SeatOf(Call& call) {
  call.db.Run("INSERT OR IGNORE INTO ranking_players VALUES (?, ?, 1)", {call.user, Leagues.At(call.now)});
  const Row row = *call.db.First("SELECT league, class FROM ranking_players WHERE user = ?", {call.user});
  return {row.Number(0), row.Number(1)};
}

/// A name as other players see it, whatever its owner's game has sent: without control characters and what lies beyond
/// the basic plane, and no longer than the game allows.
std::string Presentable(const std::string& name) {
  std::string shown;
  int length = 0;
  bool isLeftOut = false;
  for (const unsigned char byte : name) {
    if ((byte & 0xC0) != 0x80) {
      isLeftOut = length == MaxNameLength || byte < 0x20 || byte == 0x7F || byte >= 0xF0;
      length += isLeftOut ? 0 : 1;
    }
    if (!isLeftOut) shown += static_cast<char>(byte);
  }
  return shown;
}

/// Best first; of equal scores, the one entered first.
std::vector<Contender> Standings(Call& call, const Seat& seat) {
  const double progress = static_cast<double>(call.now - Leagues.Start(seat.league)) / (Leagues.length - TallySeconds);
  std::vector<Contender> field = Rivals(seat.league, seat.rankingClass, std::clamp(progress, 0.0, 1.0));
  for (const Row& row :
       call.db.All("SELECT user, e.name, e.level, e.combat, comrade, evolution, costume, mantissa, exponent "
                   "FROM ranking_entries e JOIN users ON id = user WHERE league = ? AND class = ? ORDER BY e.rowid",
                   {seat.league, seat.rankingClass})) {
    field.push_back({row.Text(0), Presentable(row.Text(1)), std::min(row.Number(2), MaxLevel), row.Text(3),
                     row.Number(4), row.Number(5), row.Number(6), Score{row.Number(7), row.Number(8)}});
  }
  std::ranges::stable_sort(field, std::greater(), [](const Contender& one) { return one.score.Magnitude(); });
  return field;
}

/// The better of the score sent and the one already entered in this league.
Score BestScore(Call& call, int64_t league) {
  const Score sent = ScoreOf(call);
  const auto row = call.db.First("SELECT mantissa, exponent FROM ranking_entries WHERE league = ? AND user = ?",
                                 {league, call.user});
  const Score held = row ? Score{row->Number(0), row->Number(1)} : Score{};
  return sent.Magnitude() > held.Magnitude() ? sent : held;
}

Json TopClass(Call&) { return {{"rc", ClassCount}}; }

Json League(Call& call) {
  const int64_t league = Leagues.At(call.now);
  // A game asks this first. If its seat went with a lost database, it must not begin again in the lowest class.
  if (ClassOf(call) > 1) {
    call.db.Run("INSERT OR IGNORE INTO ranking_players VALUES (?, ?, ?)", {call.user, league, ClassOf(call)});
  }
  const int64_t untilNext = Leagues.NextStart(call.now) - call.now;
  return {{"ut", league},
          {"isHeld", true},
          {"rt", std::max<int64_t>(0, untilNext - TallySeconds)},
          {"nht", untilNext},
          {"sid", 1 + (league + ClassOf(call)) % SkillCount}};
}

Json Ranking(Call& call) {
  const Seat seat{Leagues.At(call.now) - (call.body.Flag("isPrev") ? 1 : 0), ClassOf(call)};
  Json list = Json::array();
  for (const Contender& one : Standings(call, seat)) {
    list.push_back({{"ui", one.id},
                    {"un", one.name},
                    {"lv", one.level},
                    {"cm", one.combat},
                    {"rc", seat.rankingClass},
                    {"cr", list.size() + 1},
                    {"ci", one.comrade},
                    {"ce", one.evolution},
                    {"cosi", one.costume},
                    {"sc", ToJson(one.score)}});
  }
  return {{"lu", list}};
}

void Enter(Call& call) {
  const int64_t league = Leagues.At(call.now);
  Require(SeatOf(call).league == league, Error::LeagueOver);
  TakeSeat(call, {league, ClassOf(call)});
  const Score best = BestScore(call, league);
  call.db.Run(
      "INSERT INTO ranking_entries VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8) "
      "ON CONFLICT DO UPDATE SET class = ?3, name = ?4, level = ?5, combat = ?6, mantissa = ?7, exponent = ?8",
      {league, call.user, ClassOf(call), call.body.Text("un"), call.body.Number("lv"), call.body.Text("cm"),
       best.mantissa, best.exponent});
}

Json OwnRecord(Call& call) {
  const Seat seat = SeatOf(call);
  const std::vector<Contender> field = Standings(call, seat);
  const auto own = std::ranges::find(field, call.user, &Contender::id);
  const bool hasEntered = own != field.end();
  return {{"sc", ToJson(hasEntered ? own->score : Score{})},
          {"rc", seat.rankingClass},
          {"cp", field.size()},
          {"cr", hasEntered ? own - field.begin() + 1 : 0},
          {"pv", seat.league}};
}

/// Moves the player on to the running league ("rf"), or brings the entry's name and score up to date.
void UpdateOwnRecord(Call& call) {
  const int64_t league = Leagues.At(call.now);
  if (call.body.Flag("rf")) return TakeSeat(call, {league, ClassOf(call)});
  const Score best = BestScore(call, league);
  call.db.Run(
      "UPDATE ranking_entries SET name = (SELECT name FROM users WHERE id = user), mantissa = ?, exponent = ? "
      "WHERE league = ? AND user = ?",
      {best.mantissa, best.exponent, league, call.user});
}

Json Maintenance(Call& call) {
  return {{"rankingMaint", call.options.maintenance.contains("ranking")},
          {"rankingMaintDesc", Texts::InEveryLanguage("RankingMaintenance")}};
}

}  // namespace

void ServeRanking(Router& router) {
  router.Api("POST /prod/rb/rc", Access::GameSession, TopClass);
  router.Api("POST /prod/rb/stage", Access::GameSession, League);
  router.Api("POST /prod/rb/ranking", Access::GameSession, Ranking);
  router.Api("POST /prod/rb/entry", Access::GameSession, Enter);
  router.Api("POST /prod/rb/user", Access::GameSession, OwnRecord);
  router.Api("POST /prod/rb/user/update", Access::GameSession, UpdateOwnRecord);
  router.Api("POST /prod/rb/maintenance", Access::GameSession, Maintenance);
}

}  // namespace Server
