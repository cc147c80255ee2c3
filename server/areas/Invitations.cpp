#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Router.h"

namespace Server {
namespace {

Json Invite(Call& call) {
  const int added = call.db.Run("INSERT OR IGNORE INTO invitations SELECT ?1, id FROM users WHERE id = ?2 AND id != ?1",
                                {call.user, call.body.Text("id")});
  return {{"status", added > 0 ? "success" : "failure"}};
}

Json Count(Call& call) {
  return {{"count", call.db.First("SELECT count(*) FROM invitations WHERE host = ?", {call.user})->Number(0)}};
}

}  // namespace

void ServeInvitations(Router& router) {
  router.Api("POST /prod/users/invite", Access::GameSession, Invite);
  router.Api("POST /prod/users/invite/count", Access::GameSession, Count);
}

}  // namespace Server
