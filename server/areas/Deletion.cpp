#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Calendar.h"
#include "server/base/Router.h"

namespace Server {
namespace {

void Start(Call& call) {
  call.db.Run("INSERT OR IGNORE INTO deletions (user, started) VALUES (?, ?)", {call.user, call.now});
}

/// The account outlives the request that dooms it, so that the request can be repeated if its reply is lost. It goes
/// when the game asks for the second time how the deletion is getting on.
Json State(Call& call) {
  const std::string user = call.body.Text("uid");
  const auto job = call.db.First("UPDATE deletions SET polls = polls + 1 WHERE user = ? RETURNING polls", {user});
  if (!job) return {{"status", "FAILED"}};
  if (job->Number(0) == 1) return {{"status", "RUNNING"}};
  call.db.Run("DELETE FROM users WHERE id = ?", {user});
  return {{"status", "SUCCEEDED"}};
}

}  // namespace

void FinishAbandonedDeletions(Call& call) {
  call.db.Run("DELETE FROM users WHERE id IN (SELECT user FROM deletions WHERE started < ?)",
              {call.now - 30 * Calendar::Day});
}

void ServeDeletion(Router& router) {
  router.Api("POST /prod/account/delete", Access::GameSession, Start);
  router.Api("POST /prod/account/state", Access::GameKey, State);
}

}  // namespace Server
