#include <algorithm>
#include <array>

#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Router.h"

namespace Server {
namespace {

/// The simulated player whom anyone may name as their host. The help page gives this id.
constexpr const char* SimulatedHost = "987654321";
/// A simulated guest joins on each of these days of play, so that a lone player climbs the ladder too.
constexpr std::array<int64_t, 10> GuestDays = {2, 3, 5, 7, 10, 14, 18, 23, 28, 35};

/// A guest has one host for good. Naming the same one again succeeds again, since the first reply may have been lost.
Json Invite(Call& call) {
  const std::string host = call.body.Text("id");
  if (host == SimulatedHost) {
    call.db.Run("INSERT OR IGNORE INTO invitations VALUES (?, NULL)", {call.user});
  } else {
    call.db.Run("INSERT OR IGNORE INTO invitations SELECT ?1, id FROM users WHERE id = ?2 AND id != ?1",
                {call.user, host});
  }
  const auto invitation = call.db.First("SELECT 1 FROM invitations WHERE guest = ? AND coalesce(host, ?) = ?",
                                        {call.user, std::string(SimulatedHost), host});
  return {{"status", invitation ? "success" : "failure"}};
}

Json Count(Call& call) {
  const Row host = *call.db.First(
      "SELECT login_count, (SELECT count(*) FROM invitations WHERE host = ?1) FROM users WHERE id = ?1", {call.user});
  const int64_t simulated = std::ranges::upper_bound(GuestDays, host.Number(0)) - GuestDays.begin();
  return {{"count", simulated + host.Number(1)}};
}

}  // namespace

void ServeInvitations(Router& router) {
  router.Api("POST /prod/users/invite", Access::GameSession, Invite);
  router.Api("POST /prod/users/invite/count", Access::GameSession, Count);
}

}  // namespace Server
