/*
 * Simulates the partner apps that a player can link to, with all state in the database. Create
 * registers a user and sets the password, Login checks it and opens the session that the link
 * handlers need. Apply, Accept and Unlink change partner_links and then answer with the fresh list
 * from Links. Nothing runs in the background: the time in a row's linked column decides its
 * status, so an application turns into a link simply because the clock passes that time.
 */
#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/areas/Rivals.h"
#include "server/base/Secrets.h"
#include "server/base/Sessions.h"
#include "server/base/Texts.h"

namespace Server {
namespace {

constexpr int64_t OwnApp = 501;
constexpr std::array<int64_t, 7> PartnerApps = {101, 102, 103, 104, 201, 301, 401};
/// How long a simulated partner takes to accept an application.
constexpr int64_t AnswerSeconds = 20;
/// The simulated player who applies to every newcomer.
constexpr int64_t SuitorApp = 301;
constexpr const char* SuitorId = "314159265";

/// A player of a partner app. Every nine-digit id that does not begin with 0 has one.
struct Partner {
  // One edition of a title: 101 to 104 all give title 101 (104 / 100 * 100 + 1), while 201, 301
  // and 401 are each a title of their own.
  int64_t app;
  std::string id;

  /// The language editions of one app share a title, and a player has one link per title.
  int64_t Title() const { return app / 100 * 100 + 1; }
  // PartnerName relies on the digit check, since std::stoull throws on text that does not start
  // with a number.
  bool Exists() const {
    return std::ranges::count(PartnerApps, app) > 0 && id.size() == 9 && id[0] != '0' &&
           id.find_first_not_of("0123456789") == std::string::npos;
  }
};

// Reads the partner without judging it, so callers follow up with Exists or RequireLink where it
// matters.
Partner Target(const Call& call) {
  const Fields target = call.body.Object("target");
  return {target.Number("appId"), target.Text("userId")};
}

std::string OwnUserId(const Call& call) {
  // The range has 501 at both ends, so the call is made for its check alone and its result is
  // dropped.
  call.body.Number("appId", OwnApp, OwnApp);
  return call.body.Text("userId");
}

// The linked value is 0 for a partner who awaits the player's answer, a future time for an
// application under way, and otherwise the time the link began. An insert that meets an existing
// link for the title is skipped without an error.
void AddLink(Call& call, const std::string& user, const Partner& partner, int64_t linked) {
  call.db.Run("INSERT OR IGNORE INTO partner_links VALUES (?, ?, ?, ?, ?)",
              {user, partner.Title(), partner.app, partner.id, linked});
}

// Compares both app and id, so a link to another edition or another player of the same title does
// not count.
void RequireLink(Call& call, const Partner& partner) {
  Require(call.db
              .First("SELECT 1 FROM partner_links WHERE user = ? AND app = ? AND partner = ?",
                     {call.user, partner.app, partner.id})
              .has_value(),
          Error::PartnerLinkChanged);
}

/// Only for whoever is logged in to the game as that user, who may do it again to replace a lost password.
void Create(Call& call) {
  const std::string user = OwnUserId(call);
  Require(SessionUser(call, Access::GameSession) == user, Error::NoSuchUser);
  // Must come before the insert below, after which the user would always be found. Only the first
  // registration brings the suitor, so setting a new password does not bring back one whom the
  // player has refused.
  if (!call.db.First("SELECT 1 FROM cooperation_users WHERE user = ?", {user})) {
    AddLink(call, user, {SuitorApp, SuitorId}, 0);
  }
  call.db.Run(
      "INSERT INTO cooperation_users (user, password, name) VALUES (?1, ?2, ?3) "
      "ON CONFLICT DO UPDATE SET password = ?2, name = ?3",
      {user, Secrets::HashPassword(call.body.Text("passwd")), call.body.Text("name")});
}

Json Login(Call& call) {
  const std::string user = OwnUserId(call);
  const auto account = call.db.First("SELECT password FROM cooperation_users WHERE user = ?", {user});
  // The account is tested first, as there is no hash to compare without one. An unknown user gets
  // the same error as a wrong password.
  Require(account && Secrets::MatchesPassword(call.body.Text("passwd"), account->Text(0)), Error::WrongPassword);
  // A link made while the clock was ahead would otherwise wait for that date.
  call.db.Run("UPDATE partner_links SET linked = MIN(linked, ?) WHERE user = ?", {call.now + AnswerSeconds, user});
  return {{"token", OpenSession(call, Access::CooperationSession, user)}};
}

Json PartnerName(Call& call) {
  const Partner partner = Target(call);
  if (!partner.Exists()) return {{"exists", false}};
  // The seed is the id plus the app, so a partner has the same one at every request: 314159265 in
  // app 301 gives 314159566.
  return {{"exists", true}, {"name", SimulatedName(std::stoull(partner.id) + partner.app)}};
}

void Rename(Call& call) {
  call.db.Run("UPDATE cooperation_users SET name = ? WHERE user = ?", {call.body.Text("value"), call.user});
}

Json ServiceState(Call& call) {
  const auto describe = [](int64_t app) -> Json { return {{"appId", app}, {"enabled", true}, {"maintenance", false}}; };
  Json apps = Json::array();
  for (const int64_t app : PartnerApps) apps.push_back(describe(app));
  apps.push_back(describe(OwnApp));
  return {{"maintenance", call.options.maintenance.contains("cooperation")},
          {"maintDesc", Texts::InEveryLanguage("CooperationMaintenance")},
          {"appList", apps}};
}

Json Links(Call& call) {
  Json links = Json::array();
  for (const Row& row :
       call.db.All("SELECT app, partner, linked FROM partner_links WHERE user = ? ORDER BY app", {call.user})) {
    const int64_t linked = row.Number(2);
    // Zero has to be tested first, because it is not later than now and would otherwise count as
    // LINKED. An application made at 1000 is stored as 1020: it reads APPLYING at 1019 and LINKED
    // from 1020 on.
    const char* status = linked == 0 ? "AWAITING" : linked > call.now ? "APPLYING" : "LINKED";
    links.push_back({{"appId", row.Number(0)}, {"userId", row.Text(1)}, {"status", status}});
  }
  return {{"appList", links}};
}

Json Apply(Call& call) {
  const Partner partner = Target(call);
  Require(partner.Exists(), Error::NoSuchUser);
  // Applying again for the same partner keeps the first row and its time, so a repeat does not
  // prolong the wait.
  AddLink(call, call.user, partner, call.now + AnswerSeconds);
  // Detects that the insert was skipped in favour of a different partner of that title, which
  // would otherwise pass for success.
  RequireLink(call, partner);
  return Links(call);
}

Json Accept(Call& call) {
  const Partner partner = Target(call);
  RequireLink(call, partner);
  // The condition on 0 lets a repeated acceptance succeed without moving the start of a link that
  // already runs. It also leaves an application of the player's own to its waiting time.
  call.db.Run("UPDATE partner_links SET linked = ? WHERE user = ? AND app = ? AND linked = 0",
              {call.now, call.user, partner.app});
  return Links(call);
}

/// Withdrawing, refusing and releasing all leave the two unlinked, whatever happened in the meantime.
Json Unlink(Call& call) {
  const Partner partner = Target(call);
  call.db.Run("DELETE FROM partner_links WHERE user = ? AND app = ? AND partner = ?",
              {call.user, partner.app, partner.id});
  return Links(call);
}

}  // namespace

void ServeCooperation(Router& router) {
  // These first three routes take the key because they are used before Login has issued a
  // cooperation session.
  router.Api("POST /prod/user/create", Access::CooperationKey, Create);
  router.Api("POST /prod/login", Access::CooperationKey, Login);
  router.Api("POST /prod/cooperation", Access::CooperationKey, ServiceState);
  router.Api("POST /prod/user/name/v2", Access::CooperationSession, PartnerName);
  router.Api("POST /prod/user/name/update", Access::CooperationSession, Rename);
  router.Api("POST /prod/cooperation/app/list", Access::CooperationSession, Links);
  router.Api("POST /prod/cooperation/apply", Access::CooperationSession, Apply);
  router.Api("POST /prod/cooperation/accept", Access::CooperationSession, Accept);
  router.Api("POST /prod/cooperation/application/reject", Access::CooperationSession, Unlink);
  router.Api("POST /prod/cooperation/release", Access::CooperationSession, Unlink);
}

}  // namespace Server
