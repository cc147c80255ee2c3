/*
 * Checks the season pass, the ranking leagues and the partner links through real HTTP requests.
 * The tests move the server's clock by hand through server->now and then read the replies, so a
 * month passes without waiting. A player's session comes from a login, and Renew fetches another
 * after the clock has jumped. Expected values are mostly taken from an earlier reply and compared
 * with a later one, so the order of posts and clock steps within a test matters.
 */
#include "ServerTest.h"

namespace Testing {
namespace {

using Events = ServerTest;

// With va fixed, two scores differ in di alone: Score(300) ranks above Score(-8).
Json Score(int exponent) { return Json::Object({{"va", 100000000}, {"di", exponent}}); }

TEST_F(Events, ASeasonIsAlwaysOnAndKeepsItsToken) {
  Player player = NewPlayer();
  const Answer first = Post("/pass/season", player.session);
  const Json shop = Post("/shop", player.session).data;
  // One tick before the end is still the same season, so the whole reply must match the first one,
  // token included.
  server->now = first.Number("endTime") - 1;
  Renew(player);
  EXPECT_EQ(Post("/pass/season", player.session).data, first.data);
  EXPECT_EQ(Post("/pass/season/next", player.session).Number("startTime"), first.Number("endTime"));

  // The clock now stands exactly at endTime, which already belongs to the next season: the end is
  // exclusive, and a request at that moment gets a new token.
  ++server->now;
  const Answer second = Post("/pass/season", player.session);
  EXPECT_NE(second.Text("token"), first.Text("token"));
  EXPECT_GT(second.Number("endTime"), server->now);
  // The shop was read in the first season; the change of season must leave it as it was.
  EXPECT_EQ(Post("/shop", player.session).data, shop);
}

TEST_F(Events, APlayerWithNoSeatKeepsTheClassOfTheSave) {
  const Player ann = NewPlayer();
  // The later 3 must not replace the 9. No entry is made, so the class reported below can't come
  // from a ranking.
  for (const int rankingClass : {9, 3}) Post("/rb/stage", ann.session, {{"rc", rankingClass}});
  EXPECT_EQ(Post("/rb/user", ann.session).Number("rc"), 9);
}

TEST_F(Events, ALeagueRanksBestScoresAndRollsOverByTheClock) {
  Player ann = NewPlayer();
  const Player bob = NewPlayer();
  const auto enter = [&](const Player& who, int exponent) {
    return Post("/rb/entry", who.session,
                {{"un", "Cat"}, {"lv", 50}, {"cm", "1A"}, {"sc", Score(exponent)}, {"rc", 1}, {"time", 0}});
  };
  // Asks with the same session whoever leads, and takes the first row, which is the best score of
  // class 1.
  const auto leader = [&](bool isPrev) {
    return Post("/rb/ranking", ann.session, {{"rc", 1}, {"isPrev", isPrev}}).List("lu").at(0).At("ui").AsString();
  };
  const Answer league = Post("/rb/stage", ann.session, {{"rc", 1}});
  EXPECT_EQ(Post("/rb/user", ann.session).Number("cr"), 0);

  enter(ann, 300);
  // A worse second score must not lower the first. If the latest counted, both players would stand
  // at -8 and the lead would be a tie.
  enter(ann, -8);
  enter(bob, -8);
  EXPECT_EQ(leader(false), ann.id);
  const Answer last = Post("/rb/user", bob.session);
  // The rank equals the number of participants, so the -8 is last of them all.
  EXPECT_EQ(last.Number("cr"), last.Number("cp"));
  // Two players entered, yet the count exceeds 41: the server fills the league with rivals.
  EXPECT_GT(last.Number("cp"), 41);

  // nht is a span, not a moment: added to the clock it leads into the league whose ut is one
  // higher.
  server->now += league.Number("nht");
  Renew(ann);
  EXPECT_EQ(Post("/rb/stage", ann.session, {{"rc", 1}}).Number("ut"), league.Number("ut") + 1);
  // The clock alone doesn't move a player on. The reply still tells the finished league and the
  // final rank, and until the update below a new entry is refused with 40006.
  const Answer result = Post("/rb/user", ann.session);
  EXPECT_EQ(result.Number("pv"), league.Number("ut"));
  EXPECT_EQ(result.Number("cr"), 1);
  EXPECT_EQ(enter(ann, 300).error, 40006);

  // Takes the player out of the finished league: pv goes up by one, the class from 1 to 2 and the
  // rank from 1 back to 0.
  Post("/rb/user/update", ann.session, {{"rc", 2}, {"sc", Score(0)}, {"rf", true}});
  const Answer fresh = Post("/rb/user", ann.session);
  EXPECT_EQ(fresh.Number("pv"), league.Number("ut") + 1);
  EXPECT_EQ(fresh.Number("rc"), 2);
  EXPECT_EQ(fresh.Number("cr"), 0);
  // Both lists are of class 1. The finished one keeps its winner; the running one has no entry
  // from her yet.
  EXPECT_EQ(leader(true), ann.id);
  EXPECT_NE(leader(false), ann.id);
}

TEST_F(Events, ARankingShowsOnlyNamesLevelsAndScoresThatTheGameCouldSend) {
  const Player player = NewPlayer();
  const auto enter = [&](const std::string& name, std::int64_t level, int exponent) {
    return Post("/rb/entry", player.session,
                {{"un", name}, {"lv", level}, {"cm", "1A"}, {"sc", Score(exponent)}, {"rc", 1}, {"time", 0}})
        .status;
  };
  // Each of these letters takes three bytes in UTF-8, so 24 of them make 72 bytes. The limit must
  // count characters, or the name would be cut early.
  std::string longest;
  for (int i = 0; i < 24; ++i) longest += "ก";
  // Text that looks like markup passes unchanged, a 25th letter is cut off, and the line break,
  // the control character and the emoji are dropped while the space stays.
  const struct {
    std::string sent, shown;
  } names[] = {{longest, longest},
               {"<b>\"Cat\"</b>", "<b>\"Cat\"</b>"},
               {longest + "ก", longest},
               {"two\nlines\x7f 😺ends", "twolines ends"}};
  for (const auto& [sent, shown] : names) {
    // The huge level is accepted and shown as 9999, not refused. The exponent 502 puts the player
    // in the first row, and the scores of 1 sent later don't take that place away.
    EXPECT_EQ(enter(sent, 2147483647, 502), 200);
    const auto first = [&] {
      return Post("/rb/ranking", player.session, {{"rc", 1}, {"isPrev", false}}).List("lu").at(0);
    };
    EXPECT_EQ(first().At("un").AsString(), shown);
    EXPECT_EQ(first().At("lv").AsInteger(), 9999);

    // An update takes the name from the account.
    enter("Cat", 1, 1);
    // The account is sent the raw text, so the same shown form proves that this path filters and
    // cuts the name too.
    Post("/users/name/update", player.session, {{"value", sent}});
    Post("/rb/user/update", player.session, {{"rc", 1}, {"sc", Score(1)}, {"rf", false}});
    EXPECT_EQ(first().At("un").AsString(), shown);
  }
  // 503 is the last exponent accepted with this va. One more is refused, unlike a level, which is
  // lowered to its limit.
  EXPECT_EQ(enter("Cat", 1, 503), 200);
  EXPECT_EQ(enter("Cat", 1, 504), 400);
}

TEST_F(Events, RivalsGrowStrongerWithTheClassAndScoreInNineDigits) {
  const Player player = NewPlayer();
  // Pairs compare the exponent first and va second. That is the order of the numbers only while va
  // has nine digits: (3, 100000000) beats (2, 999999999). The start value lies below what class 1
  // should give.
  std::pair<std::int64_t, std::int64_t> previous{-100, 0};
  for (int rankingClass = 1; rankingClass <= 24; ++rankingClass) {
    const Json score =
        Post("/rb/ranking", player.session, {{"rc", rankingClass}, {"isPrev", true}}).List("lu").at(24).At("sc");
    const std::pair middling{score.At("di").AsInteger(), score.At("va").AsInteger()};
    EXPECT_EQ(std::to_string(middling.second).size(), 9u);
    // The exchange hands over the score of the class before and stores this one for the next
    // round, so each class must be strictly stronger than the last.
    EXPECT_GT(middling, std::exchange(previous, middling)) << rankingClass;
  }
}

TEST_F(Events, PartnersAcceptClearMissionsAndAnswerARepeatedClaimAsTheFirst) {
  const Player player = NewPlayer();
  const Headers key = {{"ApiKey", server->options.cooperationApiKey}};
  const auto account = [&](const char* password) {
    return Json::Members{{"appId", 501}, {"userId", player.id}, {"name", "Cat"}, {"passwd", password}};
  };
  // The key is sent in each case; what varies is the session that proves who owns the userId. None
  // gives 401, another player's gives 404.
  const auto create = [&](Headers proof, const char* password) {
    proof.insert(key.begin(), key.end());
    return Post("/user/create", proof, account(password)).status;
  };
  EXPECT_EQ(create({}, "squatter"), 401);
  create(player.session, "lost");
  EXPECT_EQ(Post("/login", key, account("lost")).status, 200);
  // The owner may create the account again, and the login below with the new password must then
  // work. This is the way back after a lost password.
  EXPECT_EQ(create(player.session, "second"), 200);
  EXPECT_EQ(create(NewPlayer().session, "intruder"), 404);
  const Headers session = {{"Auth", Post("/login", key, account("second")).Text("token")}};

  const Json::Members target = {{"target", Json::Object({{"appId", 201}, {"userId", "123456789"}})}};
  const auto status = [&] {
    return Post("/cooperation/app/list", session).List("appList").at(0).At("status").AsString();
  };
  const auto claim = [&](int mission) {
    const Json app = Json::Object({{"appId", 201}, {"missionList", Json::Array{Json::Object({{"id", mission}})}}});
    return Post("/cooperation/reward/receive", session, {{"receivedList", Json::Array{app}}});
  };
  Post("/cooperation/apply", session, target);
  Post("/cooperation/accept", session, target);
  // Accepting from this side doesn't complete the link, and a claim before it is complete gets
  // 40007.
  EXPECT_EQ(status(), "APPLYING");
  EXPECT_EQ(claim(1).error, 40007);

  // The clock was ahead.
  server->now -= Day;
  // The application now lies a day in the future. Half an hour later it is still 23.5 hours ahead,
  // yet the link must count as complete instead of waiting for the clock to catch up.
  Post("/login", key, account("second"));
  server->now += 30 * Minute;
  EXPECT_EQ(status(), "LINKED");
  // Mission 2 isn't cleared, which is a different refusal from the missing link above.
  EXPECT_EQ(claim(2).error, 40008);
  const Answer once = claim(1), daily = claim(6);
  ASSERT_EQ(std::pair(once.status, daily.status), std::pair(200, 200));
  server->now += Minute;
  // A minute has passed, so if the reply holds a time, it must be that of the first claim.
  EXPECT_EQ(claim(6).data, daily.data);

  // A new link does not renew a one-time reward; a new day renews a daily one.
  const auto received = [&](int mission) {
    // Relies on the missions being listed by id from 1 without gaps, so that mission 6 is at index
    // 5.
    const Json app = Post("/cooperation/achievement/list", session).List("achievementList").at(0);
    return app.At("missionList").AsArray().at(mission - 1).At("received").AsInteger() > 0;
  };
  Post("/cooperation/release", session, target);
  Post("/cooperation/apply", session, target);
  server->now = TestServer::Monday + Day;
  EXPECT_TRUE(received(1));
  EXPECT_FALSE(received(6));
}

TEST_F(Events, APartnerClearsDailyWeeklyAndMonthlyMissionsWithinEachPeriod) {
  const Player player = NewPlayer();
  // Starts as the player's session, which creating the account needs; logIn then overwrites its
  // Auth with the partner's token.
  Headers session = player.session;
  session["ApiKey"] = server->options.cooperationApiKey;
  const Json::Members account = {{"appId", 501}, {"userId", player.id}, {"name", "Cat"}, {"passwd", "secret"}};
  const auto logIn = [&] { session["Auth"] = Post("/login", session, account).Text("token"); };
  Post("/user/create", session, account);
  logIn();
  Post("/cooperation/apply", session, {{"target", Json::Object({{"appId", 201}, {"userId", "123456789"}})}});

  // They were linked in the first hour of a Monday, 19 days before the next month.
  const struct {
    std::int64_t sinceMonday;
    // Mission 6 starts anew each day, 7 each week and 8 each month. At 7 days and 1 hour a new
    // week has begun, so 7 is gone. At 19 days the month has changed, so 8 is gone while 7 stands.
    // At 29 days the week is one day old and the month ten, which gives 6 and 8.
    std::vector<std::int64_t> cleared;
  } moments[] = {{Hour + 5 * Minute, {}},      {Hour + 20 * Minute, {6}}, {Day + 5 * Minute, {}},
                 {2 * Day + 2 * Hour, {6, 7}}, {7 * Day + Hour, {6}},     {10 * Day + 2 * Hour, {6, 7, 8}},
                 {19 * Day + Hour, {6, 7}},    {29 * Day + Hour, {6, 8}}};
  for (const auto& [sinceMonday, cleared] : moments) {
    // Each moment is set from Monday and not added to the last one, and the login follows it so
    // that it happens at the new time.
    server->now = TestServer::Monday + sinceMonday;
    logIn();
    std::vector<std::int64_t> listed;
    const Json app = Post("/cooperation/achievement/list", session).List("achievementList").at(0);
    for (const Json& mission : app.At("missionList").AsArray()) {
      const std::int64_t id = mission.At("id").AsInteger();
      if (id >= 6 && mission.At("cleared").AsInteger() > 0) listed.push_back(id);
    }
    EXPECT_EQ(listed, cleared) << sinceMonday;
  }
}

}  // namespace
}  // namespace Testing
