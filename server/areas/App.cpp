/*
 * Answers the game's questions about the service itself: required version, maintenance, the clock,
 * the running season, shop offers and notices. No handler here touches the database; each reply is
 * built from constants, the server's options and the time of the call. ServeApp binds the handlers
 * to their routes, two of which ask for the game's key and the others for a game session.
 */
#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Calendar.h"
#include "server/base/Router.h"
#include "server/base/Texts.h"

namespace Server {
namespace {

// The season's token and end, the start of the next season and the expiry of the notices all
// follow from this one period, so they move together when its length changes.
constexpr Calendar::Period Seasons{28 * Calendar::Day};
constexpr int PassId = 1;
// More than there are: the game passes over those that it has no offer for.
constexpr int ShopGroupCount = 99;
// The game forgets what was bought when this changes.
constexpr int ShopVersion = 1;

Json OnEveryDevice(const Json& value) { return {{"android", value}, {"ios", value}}; }

Json AppData(Call& call) {
  return {{"adreward", 0},
          {"ver", OnEveryDevice(call.options.minimumVersion)},
          {"maintenance", OnEveryDevice(call.options.maintenance.contains("game"))},
          {"maintDesc", OnEveryDevice(Texts::InEveryLanguage("Maintenance"))}};
}

Json Time(Call& call) { return {{"time", call.now}}; }

Json Season(Call& call) {
  // The token carries the period's number, so it stays the same throughout a season and differs in
  // the next.
  return {{"id", PassId},
          {"token", "season-" + std::to_string(Seasons.At(call.now))},
          {"endTime", Seasons.NextStart(call.now)}};
}

Json NextSeason(Call& call) { return {{"startTime", Seasons.NextStart(call.now)}}; }

Json Shop(Call&) {
  Json list = Json::array();
  for (int group = 1; group <= ShopGroupCount; ++group) {
    list.push_back({{"id", "offer_" + std::to_string(group)},
                    {"saleType", 0},
                    {"version", ShopVersion},
                    {"iid", group},
                    {"time", 0}});
  }
  return {{"list", list}};
}

Json Notices(Call& call) {
  const auto notice = [&](int id, const char* page, bool mustBeRead) -> Json {
    return {{"id", id},
            {"bnf", 0},
            {"exp", Seasons.NextStart(call.now)},
            {"full", false},
            {"force", mustBeRead},
            {"path", {{"en", page}}},
            {"pr", id}};
  };
  // The inner braces become a JSON array because their elements are objects; the library makes an
  // object only when every element is a pair that begins with a string.
  return {{"list", {notice(1, "welcome.html", true), notice(2, "calendar.html", false)}}};
}

}  // namespace

void ServeApp(Router& router) {
  router.Api("GET /prod/appdata", Access::GameKey, AppData);
  router.Api("GET /prod/time", Access::GameKey, Time);
  router.Api("POST /prod/pass/season", Access::GameSession, Season);
  router.Api("POST /prod/pass/season/next", Access::GameSession, NextSeason);
  router.Api("POST /prod/shop", Access::GameSession, Shop);
  router.Api("POST /prod/webview", Access::GameSession, Notices);
}

}  // namespace Server
