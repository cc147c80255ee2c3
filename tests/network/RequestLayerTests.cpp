/*
 * Checks how calls to the game's servers end, with the HTTP client replaced by one that answers
 * only when a test says so. A call goes out through a rest client, the test replies with a
 * prepared response, and the outcome shows up in one of three places: the outcome string written
 * by the callbacks, the dialogs and retry questions recorded by the host, or the list of requests
 * sent. Foreground calls show a loading dialog and may ask the user to retry, while background
 * calls keep quiet about connection trouble. The session starts with tokens, since without one a
 * call ends before it is sent.
 */
#include <gmock/gmock.h>

#include "core/localization/TermStore.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/archive/Zlib.h"
#include "engine/base/Log.h"
#include "engine/crypto/Base64.h"
#include "network/Api.h"
#include "network/ApiSession.h"
#include "network/AppRestClient.h"
#include "network/CooperationRestClient.h"
#include "network/DebugRestClient.h"
#include "network/OAuth2RestClient.h"
#include "network/RankingBattleRestClient.h"
#include "network/UserRestClient.h"
#include "network/records/MessageData.h"
#include "network/request/WebRequest.h"
#include "support/HeadlessEngine.h"
#include "support/RecordingApiHost.h"

namespace Vessil {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// Keeps every request until the test answers it.
struct ScriptedHttp final : HttpClient {
  // Replies sit at the same index as their requests, so a test can answer an older one through
  // replies[i]. The ids start at 1, being the size after the push.
  RequestId Send(HttpRequest request, Reply reply) override {
    requests.push_back(std::move(request));
    replies.push_back(std::move(reply));
    return RequestId{requests.size()};
  }
  void Cancel(RequestId) override { ++cancelled; }
  void Update() override {}
  // Nothing is reported as in flight and waiting returns at once, as no reply can come without the
  // test.
  std::size_t InFlight() const override { return 0; }
  void WaitForReplies(double) override {}

  std::vector<HttpRequest> requests;
  std::vector<Reply> replies;
  int cancelled = 0;
};

const HttpResponse Unreachable{.error = "no route", .isUnreachable = true};
const HttpResponse Ok{.status = 200, .body = R"({"data":{}})"};
const HttpResponse Expired{.status = 401, .body = R"({"errCode":40101})"};
const HttpResponse LoggedIn{.status = 200, .body = R"({"data":{"token":"fresh","lcnt":3,"rw":true}})"};

class RequestLayer : public testing::Test {
 protected:
  // The value does not matter to the tests but it must not be empty: a call with no token raises
  // the login dialog and sends nothing.
  RequestLayer() { session.jwt = session.cooperationJwt = "stale"; }

  void Answer(const HttpResponse& response) {
    // Copied because the reply may send another request, and growing the vector would destroy the
    // function while it runs.
    const HttpClient::Reply reply = http.replies.back();
    reply(response);
    engine.Step();
  }
  void AnswerData(const std::string& data) { Answer({.status = 200, .body = R"({"data":)" + data + "}"}); }
  void Call(bool isBackground = false) { UserRestClient::UpdateFavoriteNya(1, 2, Done(), Failed(), isBackground); }
  // Both callbacks append to outcome, so a call that ends twice, or ends both ways, is noticed.
  Action<> Done() {
    return [this] { outcome += "done"; };
  }
  Action<int> Failed() {
    return [this](int code) { outcome += std::to_string(code); };
  }

  Testing::HeadlessEngine engine;
  TermStore terms;
  SaveStore store{engine.files};
  ScriptedHttp http;
  Testing::RecordingApiHost host;
  ApiSession session{ServerConfig("https://game.example"), host};
  std::string outcome;
};

TEST_F(RequestLayer, EveryFailureEndsInItsPlaceWithNoLoadingDialogLeft) {
  // The last two members are the expected ends: "done", an error code given to the callback,
  // "title" for a dialog raised by the host, or an empty string for silence. A 500 with a code,
  // for instance, raises the dialog in the foreground and is swallowed in the background, whereas
  // a 403 raises it in both.
  const struct {
    HttpResponse response;
    const char* foreground;
    const char* background;
  } cases[] = {
      {Ok, "done", "done"},
      {{.status = 400, .body = R"({"errCode":40001})"}, "40001", "40001"},
      {{.status = 404, .body = "{}"}, "0", "0"},
      {{.status = 403, .body = "{}"}, "title", "title"},
      {{.status = 500, .body = R"({"errCode":50000})"}, "title", ""},
      {{.status = 503, .body = "{}"}, "title", ""},
      {{.status = 503, .body = "<html>"}, "0", ""},
      {{.status = 201, .body = "{}"}, "50014", "50014"},
      {{.status = 200, .body = R"({"result":1})"}, "50013", ""},
      {{.status = 200, .body = "[1]"}, "0", "0"},
      {{.status = 200, .body = R"({"data":{)", .error = "cut off"}, "0", "0"},
  };
  for (const auto& one : cases) {
    for (const bool isBackground : {false, true}) {
      SCOPED_TRACE(std::to_string(one.response.status) + one.response.body);
      Call(isBackground);
      EXPECT_EQ(host.isLoadingShown, !isBackground);
      Answer(one.response);
      // Dialogs and outcome are emptied as they are read, so that nothing carries over to the next
      // case.
      if (!std::exchange(host.dialogs, {}).empty()) outcome += "title";
      EXPECT_EQ(std::exchange(outcome, {}), isBackground ? one.background : one.foreground);
      EXPECT_FALSE(host.isLoadingShown);
    }
  }
}

TEST_F(RequestLayer, RepliesThatLackOrMistypeAMemberFailWith50013) {
  // Accepts whatever a call might deliver. A reply wrongly taken as good would leave outcome empty
  // and fail the comparison.
  const auto ignore = [](const auto&...) {};
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[&] { UserRestClient::CreateUser("x", ignore, Failed()); }, R"({"id":"1"})"},
      {[&] { UserRestClient::CreateUser("x", ignore, Failed()); }, R"({"id":"1","passwd":""})"},
      {[&] { UserRestClient::CreateUser("x", ignore, Failed()); }, R"({"id":"","passwd":"p"})"},
      {[&] { UserRestClient::CreateTransferId(ignore, Failed()); }, "7"},
      {[&] { UserRestClient::GetMessageList(ignore, Failed()); }, R"({"mbox":[{"gt":"soon"}]})"},
      {[&] { UserRestClient::DownloadSaveData(ignore, Failed()); }, R"({"savedata":"x"})"},
      {[&] { CooperationRestClient::GetAppList(false, ignore, Failed()); }, "{}"},
      {[&] { CooperationRestClient::GetUserName(201, "1", ignore, Failed()); }, R"({"name":"x"})"},
  };
  for (const auto& [call, data] : cases) {
    call();
    AnswerData(data);
    EXPECT_EQ(std::exchange(outcome, {}), "50013") << data;
  }
}

TEST_F(RequestLayer, BackgroundCallsEndSilently) {
  for (const HttpResponse& response : {Unreachable, Expired}) {
    Call(true);
    Answer(response);
  }
  Call(true);
  // The third call gets no answer and runs into its time-out. Three requests in all means that
  // neither a retry nor a new login was sent.
  engine.Wait(31);
  EXPECT_EQ(http.requests.size(), 3u);
  EXPECT_EQ(outcome, "");
  EXPECT_THAT(host.dialogs, IsEmpty());
  EXPECT_THAT(host.retryQuestions, IsEmpty());
}

TEST_F(RequestLayer, TwoTimeOutsAskOnceAndGivingUpIsTheLastThatIsHeardOfThem) {
  Call();
  AppRestClient::Login(Done(), Failed());
  // The time-out falls between 29 and 31 seconds. Both calls are cancelled then, but they share a
  // single question.
  engine.Wait(29);
  EXPECT_THAT(host.retryQuestions, IsEmpty());
  engine.Wait(2);
  ASSERT_EQ(host.retryQuestions.size(), 1u);
  EXPECT_EQ(http.cancelled, 2);

  host.retryQuestions[0](false);
  EXPECT_THAT(host.dialogs, IsEmpty());
  EXPECT_EQ(outcome, "");
  EXPECT_FALSE(host.isLoadingShown);
}

TEST_F(RequestLayer, ACallThatFailsBehindAnothersRetryDialogIsSentAgainWithIt) {
  for (int i = 0; i < 2; ++i) {
    Call();
    Answer(Unreachable);
  }
  ASSERT_EQ(host.retryQuestions.size(), 1u);
  // One yes sends both waiting calls again, as requests 3 and 4. The first of these succeeds, the
  // other fails and asks a question of its own.
  host.retryQuestions[0](true);
  ASSERT_EQ(http.requests.size(), 4u);
  http.replies[2](Ok);
  Answer(Unreachable);
  ASSERT_EQ(host.retryQuestions.size(), 2u);
  host.retryQuestions[1](true);
  Answer(Ok);
  EXPECT_EQ(outcome, "donedone");
  EXPECT_FALSE(host.isLoadingShown);
}

TEST_F(RequestLayer, ARetryReleasesItsOwnHoldButNotTheCallers) {
  // Each retry holds the loading dialog anew. After five of them one success must release all that
  // the retries held, yet leave a hold that the caller took beforehand.
  for (const bool isHeldByCaller : {false, true}) {
    host.HoldLoading(isHeldByCaller);
    Call();
    for (int attempt = 0; attempt < 5; ++attempt) {
      Answer(Unreachable);
      host.retryQuestions.back()(true);
      EXPECT_TRUE(host.isLoadingHeld);
    }
    Answer(Ok);
    EXPECT_EQ(std::exchange(outcome, {}), "done");
    EXPECT_EQ(host.isLoadingShown, isHeldByCaller);
  }
}

TEST_F(RequestLayer, AnExpiredSessionLogsInAgainUpToThreeTimes) {
  Call();
  Answer(Expired);
  EXPECT_EQ(http.requests.back().Path(), "/prod/users/login");
  Answer(LoggedIn);
  // The call is sent again with the token from the login reply, not with the one it was first made
  // with.
  EXPECT_EQ(http.requests.back().headers["Auth"], "fresh");
  Answer(Ok);
  EXPECT_EQ(std::exchange(outcome, {}), "done");
  EXPECT_EQ(DataStore::Login::LoadLoginCount(), 3);
  EXPECT_TRUE(DataStore::Login::LoadResetWeekly());

  Call();
  // The limit counts per call, so the login above does not use up any of these three. The fourth
  // expiry ends in a dialog, and the logins tracked come to 1 + 3 = 4.
  for (int i = 0; i < 3; ++i) {
    Answer(Expired);
    Answer(LoggedIn);
  }
  EXPECT_THAT(host.dialogs, IsEmpty());
  Answer(Expired);
  EXPECT_EQ(host.dialogs.size(), 1u);
  EXPECT_EQ(host.trackedLogins, 4);

  Call();
  Answer(Expired);
  // This login reply lacks the "rw" member, so the waiting call fails with 50016 instead of being
  // sent again.
  AnswerData(R"({"token":"t","lcnt":1})");
  EXPECT_EQ(outcome, "50016");
  EXPECT_FALSE(host.isLoadingShown);
}

TEST_F(RequestLayer, ErrorDialogsWordTheirCode) {
  Api::ErrorReturnTop(40401);
  // A code without wording of its own falls back to the general sentence but is still shown. The
  // unreadable reply below has no code, so its dialog leaves that line out.
  Api::ErrorReturnTop(777);
  UserRestClient::ChangeUserName("x");
  Answer({.status = 200, .body = "?"});
  AppRestClient::GetPassHeldData({}, Failed());
  Answer({.status = 404, .body = R"({"errCode":40400})"});
  // Ends in the login dialog before anything is sent, which is why only two requests are counted.
  session.jwt.clear();
  Call();
  EXPECT_THAT(host.dialogs, ElementsAre("No player has that ID.\nTap to return to the title.\n(Error code : 40401)",
                                        "Something went wrong.\nTap to return to the title.\n(Error code : 777)",
                                        "Something went wrong.\nTap to return to the title.", HasSubstr("40400"),
                                        "You are not logged in.\nTap to return to the title."));
  EXPECT_EQ(outcome, "40400");
  EXPECT_EQ(http.requests.size(), 2u);
  EXPECT_THAT(terms.MissingTerms(), IsEmpty());
}

TEST_F(RequestLayer, CallsEndWithTheirSceneButTheirRequestsGoOn) {
  Call();
  Answer(Unreachable);
  Call();
  World::I().SetSceneFactory([](const std::string& name) { return std::make_unique<Node>(name); });
  World::I().LoadScene("Next");
  engine.Step();
  Answer(Ok);
  // The first call's question outlives its scene. Saying yes to it now must neither send the
  // request again nor reach a callback.
  host.retryQuestions.at(0)(true);
  EXPECT_EQ(outcome, "");
  EXPECT_EQ(http.cancelled, 0);
  EXPECT_EQ(http.requests.size(), 2u);

  // The question left over from the old scene must not keep a new call from asking its own.
  Call();
  Answer(Unreachable);
  EXPECT_EQ(host.retryQuestions.size(), 2u);
}

TEST_F(RequestLayer, ACallMadeFromACallbackKeepsItsLoadingDialog) {
  // The inner call starts while the outer one is ending, so the outer call's clean-up must not
  // take away the dialog that the inner one has just shown.
  UserRestClient::ChangeUserName("x", [this] { Call(); });
  Answer(Ok);
  EXPECT_TRUE(host.isLoadingShown);
}

TEST_F(RequestLayer, NoSecretIsLoggedAndATokenlessSignInFails) {
  std::string log;
  Log::I().OnLine.Subscribe(&engine, [&](Log::Level, std::string_view line) { (log += line) += '\n'; });
  OAuth2RestClient::GetToken("secret-code", Done(), Failed());
  Answer({.status = 200, .body = R"({"id_token":"secret-token"})"});
  EXPECT_EQ(session.authToken, "secret-token");
  // The whole log is compared, so neither the code sent nor the token received can have slipped
  // into another line.
  EXPECT_EQ(log, "/oauth2/token 200\n");

  OAuth2RestClient::GetToken("another", Done(), Failed());
  Answer({.status = 200, .body = "{}"});
  EXPECT_EQ(outcome, "done50013");
  // The failed sign-in also drops the token of the earlier one.
  EXPECT_EQ(session.authToken, "");
}

TEST_F(RequestLayer, DeletingAnIdentitySparesANewerSignIn) {
  // With no identity token there is nothing to delete, so the callback runs without a request.
  OAuth2RestClient::CogniteUserDelete(Done());
  EXPECT_THAT(http.requests, IsEmpty());
  session.authToken = "old";
  OAuth2RestClient::CogniteUserDelete(Done());
  // The token changes while the deletion is under way. The reply may clear only the token it was
  // sent for.
  session.authToken = "new";
  Answer(Ok);
  EXPECT_EQ(outcome, "donedone");
  EXPECT_EQ(session.authToken, "new");
}

TEST_F(RequestLayer, BodiesAndQueriesHaveTheirWireForm) {
  UserRestClient::ChangeUserName("a\n\"b");
  // The line break is dropped and the quote is escaped twice, once in the name itself and once by
  // the JSON around it.
  EXPECT_EQ(http.requests.back().body, R"({"value":"a\\\"b"})");
  UserRestClient::UserUpdate(7, 12, 9);
  EXPECT_EQ(http.requests.back().body,
            R"({"data":"{\"localize\":\"English\",\"level\":7,\"combat\":\"12\",\"stageId\":9}"})");
  CooperationRestClient::GetReward(201, {{CooperationMissionKind::Daily, 6, 99}}, {});
  // Only the kind and the id of a mission are sent; the 99 stays behind.
  EXPECT_EQ(http.requests.back().body, R"({"receivedList":[{"appId":201,"missionList":[{"type":11,"id":6}]}]})");
  EXPECT_EQ(WebRequest::InitGet("/x", Json::Object({{"id", 5}, {"name", "a b"}})).url, "/x?id=5&name=a+b");
  EXPECT_EQ(ResultData::Inflate("eJxLTEoGAAJNASc="), "abc");
}

TEST_F(RequestLayer, ATimeThatCannotBeBelievedIsAnErrorAndSetsNoClock) {
  // A whole number of seconds passes as a number or as a string. A missing, null or wordy value
  // fails, and so does one far too small, negative or a thousand times too large.
  const std::pair<const char*, bool> cases[] = {
      {R"({"time":1800000000})", true},   {R"({"time":"1800000000"})", true},  {"{}", false},
      {R"({"time":null})", false},        {R"({"time":"noon"})", false},       {R"({"time":12})", false},
      {R"({"time":-1800000000})", false}, {R"({"time":1800000000000})", false}};
  for (const auto& [data, isSound] : cases) {
    for (const bool isBackground : {false, true}) {
      AppRestClient::GetServerTime([&](std::int64_t time) { outcome += std::to_string(time); }, Failed(), isBackground);
      AnswerData(data);
      EXPECT_EQ(std::exchange(outcome, {}), isSound ? "1800000000" : isBackground ? "" : "50013") << data;
    }
  }
}

TEST_F(RequestLayer, LenientReadersFallBack) {
  std::vector<std::int64_t> read;
  RankingBattleRestClient::GetRankingDefaultClass([&](RankingClass top) { read.push_back(static_cast<int>(top)); });
  AnswerData(R"({"rc":"top"})");
  EXPECT_THAT(read, ElementsAre(12));
  // A class number outside the known ones reads as the lowest class instead of failing.
  EXPECT_EQ(FromJson<RankingOwnUserData>(Json::Object({{"rc", 99}})).RankingClass(), RankingClass::Beginner);

  terms.SetLanguage(LocalizeType::Korean);
  EXPECT_EQ(FromJson<LocalizeText>(Json::Object({{"en", "Hi"}, {"kr", ""}})).Text(), "Hi");
  EXPECT_EQ(FromJson<LocalizeText>(Json::Object({{"en", "Hi"}, {"kr", "안녕"}})).Text(), "안녕");

  const Json english = Json::Object({{"title", "Hi"}}), korean = Json::Object({{"body", "안녕"}});
  EXPECT_EQ(FromJson<MessageLocalizeText>(Json::Object({{"en", english}})).Text().Title, "Hi");
  // The fallback to English goes by the whole language entry. A Korean entry that merely lacks its
  // title gives an empty title, unlike the plain text above, where an empty string falls back.
  EXPECT_EQ(FromJson<MessageLocalizeText>(Json::Object({{"en", english}, {"kr", korean}})).Text().Title, "");
}

TEST_F(RequestLayer, DeveloperCallsReportFailureInADialog) {
  DebugRestClient::DeleteData(3, [&](bool isDone) { outcome = isDone ? "done" : "failed"; });
  Answer(Unreachable);
  EXPECT_EQ(outcome, "failed");
  EXPECT_THAT(host.dialogs, ElementsAre("通信エラー: データ削除失敗"));
  EXPECT_FALSE(host.isLoadingShown);
}

}  // namespace
}  // namespace Vessil
