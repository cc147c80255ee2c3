#include <random>

#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Calendar.h"
#include "server/base/Secrets.h"
#include "server/base/Sessions.h"

namespace Server {
namespace {

constexpr int64_t SummonsKept = 100;

bool IsKnown(Call& call, const std::string& id) {
  return call.db.First("SELECT 1 FROM users WHERE id = ?1 UNION SELECT 1 FROM deletions WHERE user = ?1", {id})
      .has_value();
}

/// Ids from 900000000 up belong to the simulated rivals. A deleted account's id is never given out again.
std::string NewUserId(Call& call) {
  std::mt19937 random(call.options.seed.value_or(std::random_device()()));
  while (true) {
    std::string id = std::to_string(100'000'000 + random() % 800'000'000);
    if (!IsKnown(call, id)) return id;
  }
}

/// The game escapes quotes and backslashes in a name once more than JSON needs.
std::string Unescape(const std::string& name) {
  std::string plain;
  for (size_t i = 0; i < name.size(); ++i) {
    if (name[i] == '\\' && i + 1 < name.size()) ++i;
    plain += name[i];
  }
  return plain;
}

std::string NameIn(const Call& call, const char* key) { return Unescape(call.body.Text(key)); }

Json Create(Call& call) {
  const std::string id = NewUserId(call);
  const std::string password = Secrets::NewPassword();
  call.db.Run("INSERT INTO users (id, password, name) VALUES (?, ?, ?)",
              {id, Secrets::HashPassword(password), NameIn(call, "name")});
  SendWelcomeLetter(call, id);
  return {{"id", id}, {"passwd", password}};
}

/// Its last login is taken to have been yesterday, so that the player misses no daily reset.
void TakeIn(Call& call, const std::string& id) {
  const std::string password = call.body.Text("passwd");
  Require(!id.empty() && !password.empty(), Error::WrongPassword);
  const std::string name = call.body.Has("name") ? call.body.Text("name") : "";
  const int64_t loginCount = call.body.Has("lcnt") ? call.body.Number("lcnt") : 0;
  call.db.Run("INSERT INTO users (id, password, name, login_count, last_login) VALUES (?, ?, ?, ?, ?)",
              {id, Secrets::HashPassword(password), name, loginCount, call.now - Calendar::Day});
}

/// During a transfer both the old and the new password hold.
std::string Authenticate(Call& call, const std::string& id, const std::string& password) {
  for (const Row& row : call.db.All("SELECT password, '' FROM users WHERE id = ?1 UNION ALL "
                                    "SELECT password, number FROM transfers WHERE user = ?1 AND state = 'open'",
                                    {id})) {
    if (Secrets::MatchesPassword(password, row.Text(0))) return OpenSession(call, Access::GameSession, id, row.Text(1));
  }
  throw Error::WrongPassword;
}

Json Login(Call& call) {
  const std::string id = call.body.Text("id");
  if (call.options.isEmbedded && !IsKnown(call, id)) TakeIn(call, id);
  const std::string token = Authenticate(call, id, call.body.Text("passwd"));
  // This player plays on: a game that waits for its account's deletion does not log in.
  call.db.Run("DELETE FROM deletions WHERE user = ?", {id});
  FinishAbandonedDeletions(call);

  const Row user = *call.db.First("SELECT login_count, last_login, week_first_day FROM users WHERE id = ?", {id});
  // Each day and each week counts once, in whatever order a clock that was wrong for a while has shown them.
  const auto isNew = [&](const Calendar::Period& period) {
    if (user.Number(0) == 0) return true;
    const int64_t start = period.Start(period.At(call.now)), end = period.NextStart(call.now);
    if (start <= user.Number(1) && user.Number(1) < end) return false;
    return !call.db.First("SELECT 1 FROM login_days WHERE user = ? AND day >= ? AND day < ?",
                          {id, Calendar::Days.At(start), Calendar::Days.At(end)});
  };
  const int64_t today = Calendar::Days.At(call.now);
  const int64_t count = user.Number(0) + (isNew(Calendar::Days) ? 1 : 0);
  const int64_t weekFirstDay = isNew(Calendar::Weeks) ? today : user.Number(2);
  call.db.Run("INSERT OR IGNORE INTO login_days VALUES (?, ?)", {id, today});
  call.db.Run("UPDATE users SET login_count = ?, last_login = ?, week_first_day = ? WHERE id = ?",
              {count, call.now, weekFirstDay, id});
  // "rw" holds all day, so that a lost reply does not cost the player the weekly reset.
  return {{"token", token}, {"lcnt", count}, {"rw", weekFirstDay == today}};
}

void Rename(Call& call) { call.db.Run("UPDATE users SET name = ? WHERE id = ?", {NameIn(call, "value"), call.user}); }

void SetFavourite(Call& call) {
  call.db.Run("UPDATE users SET comrade = ?, evolution = ?, costume = ? WHERE id = ?",
              {call.body.Number("ci"), call.body.Number("ce"), call.body.Number("cosi"), call.user});
}

void Update(Call& call) {
  const Json parsed = ParseJson(call.body.Text("data"));
  const Fields data(parsed);
  call.db.Run("UPDATE users SET language = ?, level = ?, combat = ?, stage = ? WHERE id = ?",
              {data.Text("localize"), data.Number("level"), data.Text("combat"), data.Number("stageId"), call.user});
}

void RecordSummon(Call& call) {
  call.db.Run("INSERT INTO summons VALUES (?, ?, ?, ?)",
              {call.user, call.now, call.body.Text("gid"), Json(call.body.Texts("data")).dump()});
  call.db.Run(
      "DELETE FROM summons WHERE rowid IN "
      "(SELECT rowid FROM summons WHERE user = ? ORDER BY rowid DESC LIMIT -1 OFFSET ?)",
      {call.user, SummonsKept});
}

}  // namespace

void ServeUsers(Router& router) {
  router.Api("POST /prod/users/create", Access::GameKey, Create);
  router.Api("POST /prod/users/login", Access::GameKey, Login);
  router.Api("POST /prod/users/name/update", Access::GameSession, Rename);
  router.Api("POST /prod/users/ci/update", Access::GameSession, SetFavourite);
  router.Api("POST /prod/users/update", Access::GameSession, Update);
  router.Api("POST /prod/users/gacha", Access::GameSession, RecordSummon);
}

}  // namespace Server
