/*
 * Ties game users to sign-in identities through rows of one table. Requests from a game session
 * act for the session's user, and those from a sign-in act for its identity. Where a sign-in
 * request names a user as well, the link between the two is checked before anything is changed or
 * issued.
 */
#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Sessions.h"

namespace Server {
namespace {

Json Describe(const Identity& identity) {
  return {{"status", "LINKED"}, {"providerName", identity.provider}, {"name", identity.name}};
}

// Both columns must match, so an identity that is linked to someone else counts as not linked.
bool IsLinked(Call& call, const std::string& identity, const std::string& user) {
  return call.db.First("SELECT 1 FROM account_links WHERE identity = ? AND user = ?", {identity, user}).has_value();
}

/// The user that the request names, who must be the one linked to the signed-in identity.
std::string OwnUser(Call& call) {
  std::string user = call.body.Text("id");
  Require(IsLinked(call, call.identity, user), Error::NotLinked);
  return user;
}

Json Link(Call& call) {
  const Identity identity = SignedIn(call, call.body.Text("token"));
  // A row that conflicts with an existing one is dropped silently, so the check below decides:
  // linking the same pair again succeeds, while an identity that another user holds is refused.
  call.db.Run("INSERT OR IGNORE INTO account_links VALUES (?, ?, ?)", {identity.name, identity.provider, call.user});
  Require(IsLinked(call, identity.name, call.user), Error::AlreadyLinked);
  return Describe(identity);
}

Json Status(Call& call) {
  Json list = Json::array();
  for (const Row& row : call.db.All("SELECT identity, provider FROM account_links WHERE user = ?", {call.user})) {
    // The order of the selected columns matters, since they fill the identity's name and then its
    // provider.
    list.push_back(Describe({row.Text(0), row.Text(1)}));
  }
  return {{"list", list}};
}

void Unlink(Call& call) {
  // The session's user is part of the condition, so naming another user's identity deletes nothing
  // and raises no error.
  call.db.Run("DELETE FROM account_links WHERE identity = ? AND user = ?", {call.body.Text("name"), call.user});
}

void UnlinkIdentity(Call& call) {
  // The user is checked while the arguments are built, so a refusal comes before the delete runs.
  call.db.Run("DELETE FROM account_links WHERE identity = ? AND user = ?", {call.identity, OwnUser(call)});
}

/// The game also asks for this when it merely failed to learn whether the identity is linked, so a link stays.
void ForgetIdentity(Call& call) { call.db.Run("DELETE FROM sign_in_secrets WHERE identity = ?", {call.identity}); }

Json LinkedUser(Call& call) {
  const auto user = call.db.First(
      "SELECT id, last_login, name FROM users JOIN account_links ON user = id WHERE identity = ?", {call.identity});
  // An identity without a link is a normal answer with an empty id, not an error.
  if (!user) return {{"id", ""}, {"lat", 0}, {"name", ""}};
  return {{"id", user->Text(0)}, {"lat", user->Number(1)}, {"name", user->Text(2)}};
}

Json CreateTransfer(Call& call) { return {{"tid", IssueTransferNumber(call, OwnUser(call))}}; }

}  // namespace

// Handlers under a game session read the call's user and those under a sign-in read its identity,
// so a route's access must suit its handler.
void ServeAccountLinks(Router& router) {
  router.Api("POST /prod/users/link", Access::GameSession, Link);
  router.Api("POST /prod/users/link/status", Access::GameSession, Status);
  router.Api("POST /prod/users/unlink", Access::GameSession, Unlink);
  router.Api("POST /prod/users/unlink/token", Access::SignIn, UnlinkIdentity);
  router.Api("POST /prod/users/link/external/delete", Access::SignIn, ForgetIdentity);
  router.Api("POST /prod/users/link/user", Access::SignIn, LinkedUser);
  router.Api("POST /prod/users/migrations/create/link", Access::SignIn, CreateTransfer);
}

}  // namespace Server
