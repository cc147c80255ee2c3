/*
 * Sends requests to a test server and checks how accounts live: creation, login days, transfer to
 * another device, deletion, invitations, the stored database and the sign-in and help pages. Time
 * is a plain field of the server that tests move by hand, and replacing the server with other
 * options stands for a restart or another installation. An account's password opens a session,
 * whose token is then needed for what belongs to that account, while migration steps and deletion
 * polls carry just the game key and an id. Many checks repeat a request, since an answer may be
 * lost on the way.
 */
#include <gmock/gmock.h>

#include <regex>
#include <sstream>

#include "ServerTest.h"
#include "engine/assets/Asset.h"
#include "server/base/Texts.h"
#include "support/TemporaryFolder.h"

namespace Testing {
namespace {

using testing::HasSubstr;
using testing::Not;

class Accounts : public ServerTest {
 protected:
  // Sent with the game key and the id in the body, not with a session, so it also works for a
  // device whose session is no longer valid.
  Answer Migration(const char* step, const Player& player, const std::string& number) {
    return Post(std::string("/users/migrations/") + step, GameKey(), {{"id", player.id}, {"tid", number}});
  }
  std::string IssueNumber(const Player& player) {
    // A number is refused while the account has no save, so one is uploaded first.
    Upload(player, "save");
    return Post("/users/migrations/create", player.session).Text("tid");
  }
};

TEST_F(Accounts, LoginCountsGameDaysAndMarksTheWeeksFirst) {
  const Player player = NewPlayer();
  // Ids begin with 1 to 8. That leaves ids beginning with 0 or 9, as used further down, certain to
  // belong to no created player.
  EXPECT_THAT(player.id, testing::MatchesRegex("[1-8][0-9]{8}"));
  const struct {
    // Seconds since a Monday's start of day. Day - 1 is still the first day and Day the second,
    // and 7 * Day - 1 is the last second of the first week. The first login in a new week counts
    // as weekly even on a Wednesday, as 9 * Day shows, and stays so for that whole day.
    std::int64_t sinceMonday;
    int count;
    bool isWeekly;
  } logins[] = {{2 * Hour, 1, true},
                {Day - 1, 1, true},
                {Day, 2, false},
                {7 * Day - 1, 3, false},
                {9 * Day, 4, true},
                {10 * Day, 5, false},
                // A wrong clock counts no day twice and stops nothing.
                {10 * Day - 1, 5, true},
                {10 * Day, 5, false},
                {7000 * Day, 6, true},
                {10 * Day, 6, false},
                {7 * Day - 1, 6, false},
                {11 * Day, 7, false},
                {11 * Day + 1, 7, false},
                {12 * Day, 8, false},
                {14 * Day, 9, true}};
  for (const auto& login : logins) {
    // The clock is set outright, so it can also run backwards. The leap to day 7000 counts once,
    // going back adds nothing, and day 11 counts again.
    server->now = TestServer::Monday + login.sinceMonday;
    const Answer answer = LogIn(player.id, player.password);
    EXPECT_EQ(answer.Number("lcnt"), login.count) << login.sinceMonday;
    EXPECT_EQ(answer.data.At("rw").AsBool(), login.isWeekly) << login.sinceMonday;
  }
}

TEST_F(Accounts, OnlyTheEmbeddedServerTakesInAnAccountAndNeverADeletedOne) {
  // The default server doesn't know the id and refuses it.
  EXPECT_EQ(LogIn("123456789", "secret").error, 40102);

  Server::Options options;
  options.isEmbedded = true;
  server.emplace(options);
  Headers game = GameKey();
  const auto logIn = [&](const char* password) {
    return Post("/users/login", game, {{"id", "123456789"}, {"passwd", password}});
  };
  // The embedded server creates the account on this first login and keeps its password, so another
  // password is refused right after.
  game["Auth"] = logIn("secret").Text("token");
  EXPECT_EQ(logIn("another").error, 40102);
  Post("/account/delete", game);
  // The first poll reports the deletion as running and the second as done. The id must not be
  // taken in afresh after that.
  for (int poll = 0; poll < 2; ++poll) Post("/account/state", game, {{"uid", "123456789"}});
  EXPECT_EQ(logIn("secret").error, 40102);
}

TEST_F(Accounts, OnlyTheEmbeddedServerMovesADamagedDatabaseAside) {
  const TemporaryFolder folder;
  folder.Write("server.sqlite", std::string(5000, 'x'));
  Server::Options options;
  options.dataFolder = folder.Path();
  // The standalone server stops rather than touch the file, which is still there for the embedded
  // one below.
  EXPECT_THROW(server.emplace(options), std::runtime_error);

  options.isEmbedded = true;
  server.emplace(options);
  const std::string aside = folder / ("server.sqlite.damaged-" + std::to_string(server->now));
  // The full size shows that the damaged file was moved, not cut or overwritten.
  EXPECT_EQ(std::filesystem::file_size(aside), 5000u);
}

TEST_F(Accounts, TheEmbeddedServerNoticesABitThatRenamesAColumn) {
  const TemporaryFolder folder;
  Server::Options options;
  options.dataFolder = folder.Path();
  options.isEmbedded = true;
  server.emplace(options);
  // The second start opens the database the first one made. It must find it whole, or the test
  // would prove nothing about the change below.
  server.emplace(options);
  const std::string aside = folder / ("server.sqlite.damaged-" + std::to_string(server->now));
  ASSERT_FALSE(std::filesystem::exists(aside));
  // The server has to let go of the file before its bytes are changed.
  server.reset();

  std::string bytes = Engine::AssetFile{.path = folder / "server.sqlite"}.Read();
  // Flips the lowest bit of the "o", which makes it "n": the column becomes "lngin_count". The
  // file can still be read as a database, so the names in it must be checked too.
  bytes[bytes.find("login_count") + 1] ^= 1;
  folder.Write("server.sqlite", bytes);
  server.emplace(options);
  EXPECT_TRUE(std::filesystem::exists(aside));
}

TEST_F(Accounts, KeysPasswordsAndTokensAreChecked) {
  const Player player = NewPlayer();
  EXPECT_EQ(Post("/users/create", {}, {{"name", "x"}}).status, 403);
  // A valid key, but for another group of requests.
  EXPECT_EQ(Post("/users/create", {{"ApiKey", server->options.cooperationApiKey}}, {{"name", "x"}}).status, 403);
  EXPECT_EQ(LogIn(player.id, "").status, 401);
  // Must be treated as an unknown id and not as part of a query.
  EXPECT_EQ(LogIn("' OR 1 --", player.password).status, 401);
  // The game key alone opens no session, and in the next check a player's session doesn't open the
  // cooperation requests.
  EXPECT_EQ(Post("/shop", GameKey()).status, 401);
  EXPECT_EQ(Post("/cooperation/app/list", player.session).status, 401);
  EXPECT_EQ(Fetch({.method = "POST", .url = "/debug/sd/list", .headers = {{"ApiKey", ""}}}).status, 403);

  // A token still works after an hour but no longer after a day and an hour.
  server->now += Hour;
  EXPECT_EQ(Post("/shop", player.session).status, 200);
  server->now += Day;
  EXPECT_EQ(Post("/shop", player.session).status, 401);
}

TEST_F(Accounts, MalformedRequestsAreRefusedWithACode) {
  const Player player = NewPlayer();
  // Well-formed and small in bytes, but with over 10000 elements, so the number of parts must be
  // limited apart from the size.
  std::string manyParts = R"({"ci":1,"ce":0,"cosi":0,"more":[0)";
  for (int i = 0; i < 10000; ++i) manyParts += ",0";
  // Among these are cut-off text, a wrong outer type, a string and a fraction in place of a whole
  // number, a number too large for 64 signed bits, bytes that aren't UTF-8, very deep nesting and
  // a body of 5 MiB.
  for (const std::string& body :
       std::vector<std::string>{"", "{", "[]", R"({"ci":"1","ce":0,"cosi":0})", R"({"ci":1.5,"ce":0,"cosi":0})",
                                R"({"ci":18446744073709551615,"ce":0,"cosi":0})", "{\"ci\":\"\xff\"}",
                                std::string(100000, '['), std::string(5 << 20, ' '), manyParts + "]}"}) {
    const Answer answer = Send("/users/ci/update", player.session, body);
    // Only the first 50 characters go into the message, since some bodies are huge.
    EXPECT_EQ(answer.status, 400) << body.substr(0, 50);
    EXPECT_NE(answer.error, 0);
  }
  EXPECT_EQ(Post("/nowhere", player.session).error, 40400);
  // "b" is not the MD5 sum of "a", so the save is refused.
  EXPECT_EQ(Post("/users/savedata/upload", player.session, {{"savedata", "a"}, {"md5", "b"}}).error, 40003);
}

TEST_F(Accounts, OneUsersTokenReachesNothingOfAnothers) {
  const Player ann = NewPlayer(), bob = NewPlayer();
  const std::string number = IssueNumber(ann);
  const Json letter = Post("/users/messages/list", ann.session).List("mbox").at(0).At("id");

  // The id in the body must not count: the session is Bob's, and he has no save.
  EXPECT_EQ(Post("/users/savedata/download", bob.session, {{"id", ann.id}}).status, 404);
  EXPECT_EQ(Post("/users/migrations/verify", bob.session, {{"tid", number}}).status, 404);
  EXPECT_EQ(Migration("transfer", bob, number).status, 404);
  // The answer isn't looked at. What matters is that Ann's letter is still in her box afterwards.
  Post("/users/messages/receive", bob.session, {{"items", Json::Array{letter}}});
  EXPECT_EQ(Post("/users/messages/list", ann.session).List("mbox").size(), 1u);
}

TEST_F(Accounts, TransferSwapsThePasswordOnlyOnCompletion) {
  const Player player = NewPlayer();
  EXPECT_EQ(Post("/users/migrations/create", player.session).error, 40402);
  // Declared in this order so that the older number is known too: after completion it must not
  // cancel anything either.
  const std::string otherNumber = IssueNumber(player), number = IssueNumber(player);
  EXPECT_EQ(number.size(), 8u);
  // There is nothing to complete before a transfer has handed out a password.
  EXPECT_EQ(Migration("complete", player, number).error, 40403);

  // Stands for an answer that never arrived. Asking again gives a new password and makes this one
  // useless.
  const std::string lost = Migration("transfer", player, number).Text("passwd");
  Player moved{player.id, Migration("transfer", player, number).Text("passwd")};
  EXPECT_EQ(LogIn(player.id, lost).status, 401);
  // Both the old password and the new one work until the transfer is completed.
  EXPECT_EQ(LogIn(player.id, player.password).status, 200);
  Renew(moved);

  EXPECT_EQ(Migration("complete", player, number).status, 200);
  // Completing twice succeeds, so a device that missed the answer can simply ask again. From here
  // the old password and the old session are both refused.
  EXPECT_EQ(Migration("complete", player, number).status, 200);
  EXPECT_EQ(LogIn(player.id, player.password).status, 401);
  EXPECT_EQ(Upload(player, "stale").status, 401);
  EXPECT_EQ(Post("/users/savedata/download", moved.session).Text("savedata"), "save");
  EXPECT_EQ(LogIn(moved.id, moved.password).status, 200);
  EXPECT_EQ(Migration("transfer", player, number).error, 40403);
  EXPECT_EQ(Migration("cancel", player, number).error, 40406);
  EXPECT_EQ(Migration("cancel", player, otherNumber).error, 40406);
}

TEST_F(Accounts, CancellingATransferRevokesTheNewPassword) {
  const Player player = NewPlayer();
  const std::string number = IssueNumber(player);
  Player thief{player.id, Migration("transfer", player, number).Text("passwd")};
  Renew(thief);

  // A wrong number is answered like a right one but revokes nothing, as the next login shows.
  EXPECT_EQ(Migration("cancel", player, "WRONG234").status, 200);
  EXPECT_EQ(LogIn(thief.id, thief.password).status, 200);
  EXPECT_EQ(Migration("cancel", player, number).status, 200);
  EXPECT_EQ(Migration("cancel", player, number).status, 200);
  // The password and the session opened with it both end, while the owner's own session goes on.
  EXPECT_EQ(LogIn(thief.id, thief.password).status, 401);
  EXPECT_EQ(Post("/shop", thief.session).status, 401);
  EXPECT_EQ(Migration("complete", player, number).error, 40403);
  EXPECT_EQ(Post("/shop", player.session).status, 200);
}

TEST_F(Accounts, AnOldDeviceCanAlwaysCancelButLearnsThatItsAccountWasDeleted) {
  Player player = NewPlayer();
  const std::string number = IssueNumber(player);
  const auto cancel = [&] { return Migration("cancel", player, number).error; };
  const auto deleteAccount = [&] {
    // The session is renewed because the server may be a new one. On the embedded server this
    // login is also what takes the account in.
    Renew(player);
    Post("/account/delete", player.session);
    // Two polls are needed, since the first only reports that the deletion runs.
    for (int poll = 0; poll < 2; ++poll) Post("/account/state", GameKey(), {{"uid", player.id}});
  };
  deleteAccount();
  EXPECT_EQ(cancel(), 40406);

  // A new server with an empty database doesn't know the account. It must let the device go on,
  // not claim a deletion.
  server.emplace();
  EXPECT_EQ(cancel(), 0) << "the database was lost";

  Server::Options options;
  options.isEmbedded = true;
  server.emplace(options);
  deleteAccount();
  EXPECT_EQ(cancel(), 0) << "only the server that locked the device can tell";
}

TEST_F(Accounts, DeletionRunsThenSucceedsAndStaysAnswerable) {
  const Player player = NewPlayer(), absent = NewPlayer(), told = NewPlayer();
  const auto state = [&](const Player& who) {
    return Post("/account/state", GameKey(), {{"uid", who.id}}).Text("status");
  };
  // No deletion was asked for yet, so there is none to report on.
  EXPECT_EQ(state(player), "FAILED");
  Post("/account/delete", player.session);
  Post("/account/delete", absent.session);
  Post("/account/delete", told.session);
  // Polling carries the deletion out. The other two accounts are not polled, so theirs stay
  // pending.
  for (const char* expected : {"RUNNING", "SUCCEEDED", "SUCCEEDED"}) EXPECT_EQ(state(player), expected);
  EXPECT_EQ(Post("/shop", player.session).status, 401);

  // 29 days are not enough for a pending deletion to be carried out unasked, but 31 are. In
  // between, the login calls off the one for told, while absent loses its account.
  server->now += 29 * Day;
  NewPlayer();
  EXPECT_EQ(LogIn(told.id, told.password).status, 200) << "a login calls it off";
  server->now += 2 * Day;
  NewPlayer();
  EXPECT_EQ(LogIn(told.id, told.password).status, 200);
  EXPECT_EQ(LogIn(absent.id, absent.password).status, 401);
  EXPECT_EQ(Migration("cancel", absent, "23456789").error, 0) << "that game was never told, and keeps its save";
}

TEST_F(Accounts, AGuestHasOneHostAndMayNameItAgain) {
  const Player host = NewPlayer(), guest = NewPlayer(), other = NewPlayer();
  const auto invite = [&](const std::string& id) {
    return Post("/users/invite", guest.session, {{"id", id}}).Text("status") == "success";
  };
  EXPECT_FALSE(invite(guest.id));
  EXPECT_FALSE(invite("000000000"));
  EXPECT_TRUE(invite(host.id));
  // Naming the same host again succeeds but is counted once, as the check at the end shows.
  EXPECT_TRUE(invite(host.id));
  EXPECT_FALSE(invite(other.id));
  // This id is accepted from a player without a host in the next test, so it is refused here
  // because the guest already has one.
  EXPECT_FALSE(invite("987654321"));
  EXPECT_EQ(Post("/users/invite/count", host.session).Number("count"), 1);
}

TEST_F(Accounts, ALonePlayerHasASimulatedHostAndGuestsWhoJoinOverTheWeeks) {
  Player player = NewPlayer();
  const auto invite = [&](const std::string& id) {
    return Post("/users/invite", player.session, {{"id", id}}).Text("status") == "success";
  };
  EXPECT_TRUE(invite("987654321"));
  EXPECT_TRUE(invite("987654321"));
  // The simulated host takes the single place a host has, so a real player is refused afterwards.
  EXPECT_FALSE(invite(NewPlayer().id));

  int day = 1;
  // Each pair gives a day and the guests expected on it. The day runs on from one pair to the
  // next, with a login on each day in between.
  for (const auto [until, guests] : {std::pair{1, 0}, {2, 1}, {7, 4}, {34, 9}, {36, 10}}) {
    for (; day < until; ++day) {
      server->now += TestServer::Day;
      // A token doesn't last from one day to the day after next, so the session is renewed daily.
      Renew(player);
    }
    EXPECT_EQ(Post("/users/invite/count", player.session).Number("count"), guests) << "on day " << day;
  }
}

TEST_F(Accounts, TheDatabaseOutlivesTheServerAndHoldsNoSecret) {
  const TemporaryFolder folder;
  Server::Options options;
  options.dataFolder = folder.Path();
  server.emplace(options);
  const Player player = NewPlayer();
  const std::string number = IssueNumber(player);
  // Closes the database, so that what was stored is in the file before it is read.
  server.reset();

  std::stringstream stored;
  stored << std::ifstream(folder / "server.sqlite").rdbuf();
  // Finding the id first proves that the search sees stored text. Without it, the checks below
  // could pass on an empty or unreadable file.
  ASSERT_NE(stored.str().find(player.id), std::string::npos);
  for (const std::string& secret : {player.password, player.session.at("Auth"), number}) {
    EXPECT_EQ(stored.str().find(secret), std::string::npos);
  }
  server.emplace(options);
  // The old token still opens the session after the restart, although it isn't in the file in
  // plain form.
  EXPECT_EQ(Post("/users/savedata/download", player.session).Text("savedata"), "save");
}

TEST_F(Accounts, TheServerRefusesToShareAPortOrLeaveLoopbackUnencrypted) {
  // The port is what follows the last colon of the running server's address.
  const int taken = std::stoi(server->Url().substr(server->Url().rfind(':') + 1));
  EXPECT_THROW(Server::HttpServer({}, {.port = taken}), std::runtime_error);
  // This address would accept connections from other machines, and no encryption is set up in the
  // options.
  EXPECT_THROW(Server::HttpServer({}, {.host = "0.0.0.0"}), std::runtime_error);
}

TEST_F(Accounts, TheSignInPageEscapesItsStateAndRedirectsNowhereElse) {
  const std::string page = "/oauth2/authorize?identity_provider=Google&client_id=" + server->options.oauth2ClientId;
  // Decoded, the state reads "><script>. It must come back still encoded, so that it can't become
  // part of the page.
  EXPECT_THAT(Fetch({.url = page + "&redirect_uri=quillo://oauth2&state=%22%3E%3Cscript%3E"}).body,
              testing::AllOf(HasSubstr("state=%22%3E%3Cscript%3E"), Not(HasSubstr("<script>")),
                             HasSubstr("<p><strong>These identities protect nothing.")));
  EXPECT_EQ(Fetch({.url = page + "&redirect_uri=https://elsewhere.example"}).status, 400);
}

TEST_F(Accounts, TheSignInPageSpeaksTheBrowsersLanguage) {
  const std::string page = "/oauth2/authorize?identity_provider=Google&redirect_uri=quillo://oauth2&client_id=" +
                           server->options.oauth2ClientId;
  for (const std::string tag :
       {"en", "ja", "ko", "zh-Hant", "zh-Hans", "es", "fr", "pt", "de", "it", "vi", "th", "id"}) {
    // English is offered too but with a lower weight, so the first language has to win. Both the
    // page's language and its link back to the game are checked.
    EXPECT_THAT(Fetch({.url = page, .headers = {{"Accept-Language", tag + ",en;q=0.5"}}}).body,
                testing::AllOf(HasSubstr("<html lang=\"" + tag + "\">"), HasSubstr("<a href=\"quillo://oauth2?code=")));
  }
  // A language without a translation falls back to English.
  EXPECT_THAT(Fetch({.url = page, .headers = {{"Accept-Language", "tlh"}}}).body, HasSubstr("Sign in as Amber"));
}

TEST_F(Accounts, APageHasItsStyleSheet) {
  EXPECT_THAT(Fetch({.url = "/games-support-jp/"}).body, HasSubstr(R"(<link rel="stylesheet" href="../style.css">)"));
  // The page links to its sheet by a relative path, so the sheet has to be served beside each
  // place where pages lie.
  for (const char* url : {"/style.css", "/html/prod/jp/style.css"})
    EXPECT_THAT(Fetch({.url = url}).body, HasSubstr("prefers-color-scheme: dark"));
}

TEST(Pages, ATranslationLeavesOutNothing) {
  const auto outline = [](std::string_view page) {
    // The word boundary keeps "<p" from matching "<pre" and "<li" from matching "<link". A page
    // with a heading and two paragraphs gives "<h1<p<p", so the order and number of parts are
    // compared, not their words.
    const std::regex part("<(h[1-3]|p|li)\\b");
    std::string parts;
    for (std::cregex_iterator at(page.data(), page.data() + page.size(), part), end; at != end; ++at)
      parts += at->str();
    return parts;
  };
  for (const char* name : {"help", "support", "terms", "privacy", "reincarnation", "sign_in"}) {
    const std::string whole = outline(Server::Texts::Page(name));
    // An empty outline would equal that of an empty translation, and the comparison would then
    // prove nothing.
    ASSERT_NE(whole, "") << name;
    for (const char* language : Server::Texts::Languages) {
      EXPECT_EQ(outline(Server::Texts::Page(name, language)), whole) << name << " in " << language;
    }
  }
}

}  // namespace
}  // namespace Testing
