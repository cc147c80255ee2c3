/*
 * Keeps letters with an attached item in the database until the game collects them.
 * SendWelcomeLetter stores the keys of the texts, not their wording; List looks the wording up in
 * each language when asked, and Receive deletes what has been collected.
 */
#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Calendar.h"
#include "server/base/Router.h"
#include "server/base/Texts.h"

namespace Server {
namespace {

constexpr int64_t Gem = 300001;
constexpr int64_t WelcomeGems = 300;
// Sent with every letter but not stored, so a change also applies to letters already in the
// mailbox.
constexpr int64_t LetterSeconds = 30 * Calendar::Day;

Json Wording(const std::string& titleKey, const std::string& bodyKey) {
  Json wording = Json::object();
  for (const char* language : Texts::Languages) {
    wording[language] = {{"title", Texts::Line(titleKey, language)}, {"body", Texts::Line(bodyKey, language)}};
  }
  return wording;
}

Json List(Call& call) {
  Json letters = Json::array();
  for (const Row& row : call.db.All(
           "SELECT id, time, title, body, item, quantity FROM letters WHERE user = ? ORDER BY id", {call.user})) {
    // The id travels as a string, and Receive reads its ids as texts too.
    letters.push_back({{"id", std::to_string(row.Number(0))},
                       {"gt", row.Number(1)},
                       {"expDiff", LetterSeconds},
                       {"languages", Wording(row.Text(2), row.Text(3))},
                       {"item", Json::array({{{"iid", row.Number(4)}, {"n", row.Number(5)}}})},
                       {"cr", true},
                       {"isAd", false}});
  }
  return {{"mbox", letters}};
}

void Receive(Call& call) {
  for (const std::string& id : call.body.Texts("items")) {
    // Matching the user as well keeps one player from removing another's letter. An id that is
    // already gone deletes nothing, so a repeated request succeeds.
    call.db.Run("DELETE FROM letters WHERE id = ? AND user = ?", {id, call.user});
  }
}

}  // namespace

void SendWelcomeLetter(Call& call, const std::string& user) {
  call.db.Run("INSERT INTO letters (user, time, title, body, item, quantity) VALUES (?, ?, ?, ?, ?, ?)",
              {user, call.now, "WelcomeTitle", "WelcomeBody", Gem, WelcomeGems});
}

void ServeMailbox(Router& router) {
  router.Api("POST /prod/users/messages/list", Access::GameSession, List);
  router.Api("POST /prod/users/messages/receive", Access::GameSession, Receive);
}

}  // namespace Server
