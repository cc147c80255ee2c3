#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Calendar.h"
#include "server/base/Router.h"

namespace Server {
namespace {

using namespace Calendar;

enum class Kind { Special = 1, Daily = 11, Weekly = 12, Monthly = 13 };

/// A mission of a partner app, which its simulated player clears a while after the link begins and, if it repeats,
/// after each new period does.
struct Mission {
  int64_t id;
  Kind kind;
  int64_t clearedAfter;

  /// When the running period began, or the one that many later begins; 0 for what happens once.
  int64_t PeriodStart(int64_t now, int later = 0) const {
    switch (kind) {
      case Kind::Special: return 0;
      case Kind::Daily: return Days.Start(Days.At(now) + later);
      case Kind::Weekly: return Weeks.Start(Weeks.At(now) + later);
      case Kind::Monthly: return MonthStart(now, later);
    }
    return 0;
  }
  int64_t Deadline(int64_t now) const { return PeriodStart(now, 1); }
};

constexpr std::array<Mission, 8> Missions = {{{1, Kind::Special, 0},
                                              {2, Kind::Special, Hour},
                                              {3, Kind::Special, Day},
                                              {4, Kind::Special, 3 * Day},
                                              {5, Kind::Special, 7 * Day},
                                              {6, Kind::Daily, 10 * Minute},
                                              {7, Kind::Weekly, 2 * Day},
                                              {8, Kind::Monthly, 10 * Day}}};
constexpr int64_t MaxOwnMissionId = 1000;

struct Link {
  int64_t app;
  int64_t title;
  int64_t since;
};

std::vector<Link> ActiveLinks(Call& call) {
  std::vector<Link> links;
  for (const Row& row : call.db.All(
           "SELECT app, title, linked FROM partner_links WHERE user = ? AND linked BETWEEN 1 AND ? ORDER BY app",
           {call.user, call.now})) {
    links.push_back({row.Number(0), row.Number(1), row.Number(2)});
  }
  return links;
}

/// Rewards are remembered by title, not by link, so linking afresh pays nothing twice.
Json Progress(Call& call, const Link& link, const Mission& mission) {
  const int64_t deadline = mission.Deadline(call.now);
  const auto reward = call.db.First(
      "SELECT received FROM partner_rewards WHERE user = ? AND title = ? AND mission = ? AND deadline = ?",
      {call.user, link.title, mission.id, deadline});
  const int64_t received = reward ? reward->Number(0) : 0;
  const int64_t due = std::max(link.since, mission.PeriodStart(call.now)) + mission.clearedAfter;
  return {{"type", mission.kind},
          {"id", mission.id},
          {"deadline", deadline},
          {"cleared", due <= call.now ? due : received},
          {"received", received}};
}

Json List(Call& call) {
  Json apps = Json::array();
  for (const Link& link : ActiveLinks(call)) {
    Json missions = Json::array();
    for (const Mission& mission : Missions) missions.push_back(Progress(call, link, mission));
    apps.push_back({{"appId", link.app}, {"missionList", missions}});
  }
  return {{"achievementList", apps}};
}

/// A repeat answers as the first claim did, whose reply may have been lost. The game sees to it that it pays once.
Json Claim(Call& call, const Link& link, int64_t missionId) {
  const auto mission = std::ranges::find(Missions, missionId, &Mission::id);
  Require(mission != Missions.end(), Error::RewardUnavailable);
  const Json progress = Progress(call, link, *mission);
  Require(progress["cleared"] != 0, Error::RewardUnavailable);
  if (progress["received"] != 0) return progress;
  call.db.Run("REPLACE INTO partner_rewards VALUES (?, ?, ?, ?, ?)",
              {call.user, link.title, missionId, mission->Deadline(call.now), call.now});
  return Progress(call, link, *mission);
}

Json Receive(Call& call) {
  const std::vector<Link> links = ActiveLinks(call);
  Json apps = Json::array();
  for (const Fields& claim : call.body.Objects("receivedList")) {
    const auto link = std::ranges::find(links, claim.Number("appId"), &Link::app);
    Require(link != links.end(), Error::PartnerLinkChanged);
    Json missions = Json::array();
    for (const Fields& mission : claim.Objects("missionList"))
      missions.push_back(Claim(call, *link, mission.Number("id")));
    apps.push_back({{"appId", link->app}, {"missionList", missions}});
  }
  return {{"receivedList", apps}};
}

/// What the player has cleared in this game, for which a partner app would pay.
void Report(Call& call) {
  for (const Fields& mission : call.body.Objects("missionList")) {
    call.db.Run("REPLACE INTO achievements VALUES (?, ?, ?, ?, ?)",
                {call.user, mission.Number("id", 0, MaxOwnMissionId), mission.Number("type"), mission.Time("deadline"),
                 call.now});
  }
}

}  // namespace

void ServePartnerMissions(Router& router) {
  router.Api("POST /prod/cooperation/achievement/list", Access::CooperationSession, List);
  router.Api("POST /prod/cooperation/achievement/update", Access::CooperationSession, Report);
  router.Api("POST /prod/cooperation/reward/receive", Access::CooperationSession, Receive);
}

}  // namespace Server
