/*
 * Runs the rest clients against a server started for each test, so that requests, replies and the
 * server's own bookkeeping are checked together. Most steps go through Ask or Do, which make one
 * call, wait in Finish until its callback has run, and throw if it ends in any other way. Calls
 * that are meant to fail pass their own error handler and call Finish themselves. The tests follow
 * whole stories, such as signing up, saving, moving to another device or linking an identity, so
 * later steps depend on what earlier ones left on the server.
 */
#include <gmock/gmock.h>

#include "core/define/LinkSettings.h"
#include "core/define/UrlDefine.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/http/HttpClient.h"
#include "network/ApiSession.h"
#include "network/AppRestClient.h"
#include "network/CooperationRestClient.h"
#include "network/DebugRestClient.h"
#include "network/FriendInvitationRestClient.h"
#include "network/OAuth2RestClient.h"
#include "network/RankingBattleRestClient.h"
#include "network/ShopRestClient.h"
#include "network/UserRestClient.h"
#include "support/HeadlessEngine.h"
#include "support/RecordingApiHost.h"
#include "support/TestServer.h"

namespace Vessil {
namespace {

using testing::HasSubstr;
using Testing::TestServer;

/// Every client against the real server, over HTTP.
class RestClients : public testing::Test {
 protected:
  /// A callback that keeps what it is given.
  template <class T>
  auto Keep(T& target) {
    // Holds the target by reference, so the variable must live until the answer has arrived.
    return [this, &target](const T& value) { target = value, isAnswered = true; };
  }
  Action<> Done() {
    return [this] { isAnswered = true; };
  }

  /// Throws if the call just made ends in anything but its callback.
  void Finish() {
    // Waits for the network first, then steps the engine so that callbacks can run. The wait is
    // repeated inside the loop because a reply may lead to further requests, as when an expired
    // session logs in again.
    HttpClient::I().WaitForReplies(30);
    engine.WaitUntil([&] { return HttpClient::I().WaitForReplies(30), isAnswered; }, 1);
    // Clears the flag for the next call. It throws because a failed assertion would leave only
    // this helper and let the test run on with an empty value.
    if (!std::exchange(isAnswered, false))
      throw std::runtime_error("no answer: " + testing::PrintToString(host.dialogs));
    EXPECT_FALSE(host.isLoadingShown);
  }
  /// What `call(arguments..., callback, no onError)` answers with.
  template <class T>
  T Ask(auto call, const auto&... arguments) {
    T value{};
    // The empty error handler sends a failure to the host's dialogs, whose text Finish then puts
    // into its exception.
    call(arguments..., Keep(value), Action<int>());
    Finish();
    return value;
  }
  void Do(auto call, const auto&... arguments) {
    call(arguments..., Done(), Action<int>());
    Finish();
  }

  void LogIn(const std::string& id, const std::string& password) {
    // Login takes no id or password as arguments, so both have to be in place before it is called.
    host.userId = id;
    DataStore::User::SavePassWord(password);
    AppRestClient::Login(Done());
    Finish();
  }
  std::string SignUp() {
    const auto user = Ask<UserCreateData>(UserRestClient::CreateUser, "Zumbrel");
    LogIn(user.Id, user.Password);
    DataStore::SaveAuthenticationId();
    return user.Id;
  }
  void Upload() {
    UserRestClient::UploadSaveData(Done());
    Finish();
  }
  HttpResponse Browse(const std::string& url) {
    HttpResponse page;
    HttpClient::I().Send({.url = url}, Keep(page));
    Finish();
    return page;
  }
  /// Follows the sign-in page's first link.
  SchemeManager::QueryMap ChooseIdentity() {
    OAuth2RestClient::Authorize(OAuth2AccountType::Google);
    std::string link = Browse(host.signInPage).body;
    // Cuts the link out of the page, from its scheme up to the closing quote. On a page without
    // such a link the next erase throws std::out_of_range, which ends the test.
    link.erase(0, link.find("quillo://"));
    link.erase(link.find('"'));
    // The link stands in HTML, where & is written &amp;. Removing one "amp;" is enough for the
    // single & between code and state.
    link.erase(link.find("amp;"), 4);
    SchemeManager scheme;
    scheme.OnDeepLinkActivated(link);
    return scheme.Queries();
  }
  // Throws through value() if the code is refused, so a test cannot go on half signed in.
  void SignIn() { Do(OAuth2RestClient::GetToken, OAuth2RestClient::TakeCode(ChooseIdentity()).value()); }

  static Server::Options WithDeveloperKey() {
    Server::Options options;
    options.developerKey = "developer";
    return options;
  }

  // Comes first because the session needs its address; being destroyed last, it also outlives
  // everything that talks to it.
  TestServer server{WithDeveloperKey()};
  Testing::HeadlessEngine engine;
  SaveStore store{engine.files};
  Testing::RecordingApiHost host;
  ApiSession session{ServerConfig(server.Url()), host};
  bool isAnswered = false;
};

TEST_F(RestClients, LoadingGetsAllItNeedsAndEveryPageIsThere) {
  const auto app = Ask<AppData>(AppRestClient::GetAppData);
  EXPECT_FALSE(app.IsMaintenance());
  EXPECT_EQ(app.Version(), "1.0.0");
  std::int64_t time = 0;
  AppRestClient::GetServerTime(Keep(time), {}, true);
  Finish();
  EXPECT_EQ(time, server.now);

  SignUp();
  EXPECT_EQ(DataStore::Login::LoadLoginCount(), 1);
  EXPECT_EQ(Ask<std::vector<ItemShopData>>(ShopRestClient::GetItemShopData).at(35).ShopItemGroup, 36);
  // One pass ends at the very moment the next is reported for, so there is no gap between them.
  EXPECT_EQ(Ask<PassHeldData>(AppRestClient::GetPassHeldData).EndTime,
            Ask<std::int64_t>(AppRestClient::GetNextPassHeldData));

  const MessageSaveData letter = Ask<std::vector<MessageData>>(UserRestClient::GetMessageList).at(0).ToSaveData();
  EXPECT_EQ(letter.TitleText(), "Welcome to Quillo!");
  EXPECT_EQ(letter.Items.at(0).Id, 300001);
  EXPECT_GT(letter.TermTime, time);
  Do(UserRestClient::ReceiveMessage, std::vector{letter.Id});
  // A letter whose contents have been received no longer appears in the list.
  EXPECT_TRUE(Ask<std::vector<MessageData>>(UserRestClient::GetMessageList).empty());

  UserRestClient::UserUpdate(5, 1234, 6, Done());
  Finish();
  UserRestClient::SaveGachaResult("1", {"100001"}, Done());
  Finish();

  const LinkSettings links(server.Url());
  using namespace UrlDefine;
  std::vector<std::string> pages = {Support(),
                                    TermsOfService(),
                                    PrivacyPolicy(),
                                    HelpPage(),
                                    ReincarnationHelpPage(),
                                    PreviousLifeDungeonHelpPage(),
                                    CollabomissionHelpPage(),
                                    Store()};
  for (const NoticeData& notice : Ask<std::vector<NoticeData>>(AppRestClient::GetNoticeInfo))
    pages.push_back(InformationPath() + notice.Path.Text());
  for (const std::string& url : pages) EXPECT_THAT(Browse(url).body, HasSubstr("<h1>")) << url;
}

TEST_F(RestClients, ASaveMovesToAnotherDeviceByNumber) {
  const std::string id = SignUp();
  DataStore::UserSetting::SaveUserName("Traveller");
  Upload();
  // The inner Ask runs first and issues a number, which is then cancelled. The move below needs
  // the fresh one issued next.
  Do(UserRestClient::CancelMigration, id, Ask<std::string>(UserRestClient::CreateTransferId));
  const auto number = Ask<std::string>(UserRestClient::CreateTransferId);
  Do(UserRestClient::VerifyTransferId, number);

  // Stands for the new device: everything stored locally is gone, and the password to log in with
  // comes from MigrateData.
  DataStore::DeleteAllFiles();
  LogIn(id, Ask<std::string>(UserRestClient::MigrateData, id, number));
  const auto save = Ask<SaveData>(UserRestClient::DownloadSaveData);
  ASSERT_TRUE(DataStore::OverWrite(save.Data, save.MD5));
  EXPECT_EQ(DataStore::UserSetting::LoadUserName(), "Traveller");
  Do(UserRestClient::CompleteMigration, id, number);

  int code = 0;
  // A completed move uses the number up, so cancelling it afterwards is refused.
  UserRestClient::CancelMigration(id, number, {}, Keep(code));
  Finish();
  EXPECT_EQ(code, 40406);
}

TEST_F(RestClients, OnlyTheLinkThatAnswersTheSignInYieldsACode) {
  // No sign-in has been started yet, so no state is expected and even a link with an empty one is
  // refused.
  EXPECT_FALSE(OAuth2RestClient::TakeCode({{"code", "foreign"}, {"state", ""}}));
  const auto answer = ChooseIdentity();
  EXPECT_THAT(host.signInPage,
              HasSubstr("/oauth2/authorize?identity_provider=Google&response_type=CODE&scope=email+openid&"));
  EXPECT_FALSE(OAuth2RestClient::TakeCode({{"code", "foreign"}}));
  EXPECT_FALSE(OAuth2RestClient::TakeCode({{"code", "foreign"}, {"state", "guess"}}));
  // The right state without a code is refused too, but does not use the state up: the full answer
  // on the next line still works, and only once.
  EXPECT_FALSE(OAuth2RestClient::TakeCode({{"state", answer.at("state")}}));
  EXPECT_EQ(OAuth2RestClient::TakeCode(answer), answer.at("code"));
  EXPECT_FALSE(OAuth2RestClient::TakeCode(answer));

  Do(OAuth2RestClient::GetToken, answer.at("code"));
  // Starts at -1 because the expected error code is 0, which would otherwise pass without the
  // handler having run.
  int code = -1;
  OAuth2RestClient::GetToken(answer.at("code"), {}, Keep(code));
  Finish();
  EXPECT_EQ(code, 0);
}

TEST_F(RestClients, AnIdentityLinksOneAccountAndOpensOnlyThatOne) {
  const std::string first = SignUp();
  Do(UserRestClient::ChangeUserName, "Say \"hi\"");
  Upload();
  SignIn();
  EXPECT_EQ(Ask<CognitoUserData>(OAuth2RestClient::GetUserData).Id, "");
  EXPECT_EQ(Ask<OAuthStatusData>(OAuth2RestClient::UserLickAccount).Type(), OAuth2AccountType::Google);
  Do(OAuth2RestClient::CogniteUserDelete);
  // Only the sign-in has gone. The link stays on the server, as the next sign-in still finds the
  // first account's name.
  EXPECT_EQ(session.authToken, "");

  const std::string second = SignUp();
  Upload();
  SignIn();
  EXPECT_EQ(Ask<CognitoUserData>(OAuth2RestClient::GetUserData).NickName, "Say \"hi\"");
  EXPECT_EQ(Ask<std::string>(OAuth2RestClient::CreateTransferId, first).size(), 8u);
  int code = 0;
  // The identity is linked to the first account, so it gets no transfer number for the second and
  // cannot be linked to it either until the first is released.
  OAuth2RestClient::CreateTransferId(second, {}, Keep(code));
  Finish();
  EXPECT_EQ(code, 40404);
  OAuth2RestClient::UserLickAccount({}, Keep(code));
  Finish();
  EXPECT_EQ(code, 40005);

  Do(OAuth2RestClient::UnlinkById, first);
  Ask<OAuthStatusData>(OAuth2RestClient::UserLickAccount);
  Do(OAuth2RestClient::UnlinkByName, Ask<OAuthStatusDataList>(OAuth2RestClient::GetStatus).List.at(0).Name);
  EXPECT_TRUE(Ask<OAuthStatusDataList>(OAuth2RestClient::GetStatus).List.empty());
}

TEST_F(RestClients, AFriendIsInvitedAndAnAccountDeleted) {
  const std::string inviter = SignUp();
  SignUp();
  EXPECT_TRUE(Ask<bool>(FriendInvitationRestClient::Invitation, inviter));
  EXPECT_FALSE(Ask<bool>(FriendInvitationRestClient::Invitation, "000000000"));
  // Asked by the invited account, whose own count is not raised by the invitation it accepted.
  EXPECT_EQ(Ask<int>(FriendInvitationRestClient::GetInvitationCount), 0);

  Do(AppRestClient::StartUserSaveDataDeleting);
  // The deletion takes time: the first question finds it running and the second finds it done.
  for (const DeletingStatus expected : {DeletingStatus::Running, DeletingStatus::Succeeded}) {
    DeletingStatus status{};
    AppRestClient::GetUserSaveDataDeletingStatus(Keep(status));
    Finish();
    EXPECT_EQ(status, expected);
  }
}

// Takes the callback by value so that the coroutine keeps its own copy, as it resumes after Start
// has returned.
Task<> RefreshEntry(Action<const std::pair<bool, int>&> completed) {
  completed(co_await RankingBattleRestClient::UpdateRankingBattleUserData(RankingClass::Beginner, 0));
}

TEST_F(RestClients, ARankingEntryFollowsTheNameAndTheComrade) {
  using namespace RankingBattleRestClient;
  SignUp();
  const NumeralEx score = 1e200;
  EXPECT_FALSE(Ask<RankingBattleMaintenanceData>(GetRankingBattleMaintenance).IsMaintenance);
  EXPECT_EQ(Ask<RankingClass>(GetRankingDefaultClass), RankingClass::CompetGod);
  EXPECT_GT(Ask<RankingLeagueData>(GetRankingLeagueData, RankingClass::Bronze, false).RemainingTime, 0);
  Do(UpdateRankingBattleOwnData, RankingClass::Bronze, NumeralEx(), true);
  Do(EntryRankingBattle, "Zumbrel", 50, "1A", score, RankingClass::Bronze);
  EXPECT_EQ(Ask<RankingOwnUserData>(GetRankingBattleOwnData).Score(), score);

  // The entry was made as "Zumbrel". Name and comrade change on the account first, and the refresh
  // then carries both into the ranking and leaves the score as it was.
  Do(UserRestClient::ChangeUserName, "Renamed");
  UserRestClient::UpdateFavoriteNya(3, 1, Done());
  Finish();
  std::pair<bool, int> outcome;
  Start(&engine, RefreshEntry(Keep(outcome)));
  Finish();
  EXPECT_EQ(outcome, std::pair(true, 0));
  const RankingOtherUserData top = Ask<RankingData>(GetRankingData, RankingClass::Bronze, false).ListUser.at(0);
  EXPECT_EQ(std::tuple(top.UserName, top.ComradeId, top.ClassOrder, top.Score()), std::tuple("Renamed", 3, 1, score));
}

TEST_F(RestClients, PartnersLinkAndPayAcrossAnExpiredSession) {
  using namespace CooperationRestClient;
  using Links = std::vector<CooperationAppData>;
  using Missions = std::vector<CooperationAppMissionData>;
  SignUp();
  DataStore::Cooperation::SavePassword("0123456789");
  Do(Create, "Zumbrel", "0123456789");
  CooperationRestClient::Login(Done());
  Finish();
  // Two days later the earlier logins have run out, so the calls from here on have to log in again
  // by themselves.
  server.now += 2 * TestServer::Day;

  Do(UpdateUserName, "Renamed");
  EXPECT_EQ(Ask<CooperationData>(CooperationRestClient::GetAppData).AppList.back().AppId, 501);
  const CooperationAppData suitor = Ask<Links>(GetAppList, false).at(0);
  EXPECT_EQ(suitor.Status(), CooperationStatusType::Awaiting);
  for (const bool isReal : {true, false}) {
    // The flag is set only if the answer is right: a name for the real id and none for the made-up
    // one. A wrong answer makes Finish throw.
    GetUserName(suitor.AppId, isReal ? suitor.UserId : "000000000",
                [&](bool exists, const std::string& name) { isAnswered = exists == isReal && name.empty() != isReal; });
    Finish();
  }
  EXPECT_EQ(Ask<Links>(GetAppAccept, suitor.AppId, suitor.UserId).at(0).Status(), CooperationStatusType::Linked);
  EXPECT_EQ(Ask<Links>(GetAppApply, 102, "123456789").at(0).Status(), CooperationStatusType::Applying);
  // Rejecting takes back the application just made, which leaves the one accepted link.
  EXPECT_EQ(Ask<Links>(GetAppReject, 102, "123456789").size(), 1u);

  const CooperationMissionData mission = Ask<Missions>(GetAchievementList, true).at(0).MissionList.at(0);
  EXPECT_TRUE(mission.IsPossibleReceaveReward());
  EXPECT_TRUE(Ask<Missions>(GetReward, suitor.AppId, std::vector{mission}).at(0).MissionList.at(0).IsReceive());
  MissionUpdate(mission, true, Done());
  Finish();
  EXPECT_TRUE(Ask<Links>(GetAppRelease, suitor.AppId, suitor.UserId).empty());
}

TEST_F(RestClients, DevelopersKeepSlotsAndFetchBackups) {
  using namespace DebugRestClient;
  session.config.InvokeDebugUrl = server.Url() + "/debug";
  session.config.DebugApiKey = server.options.developerKey;
  const std::string id = SignUp();
  Upload();

  bool isDone = false;
  std::optional<std::vector<DebugSaveData>> slots;
  std::optional<std::string> blob;
  UploadData(3, "Title", Keep(isDone));
  Finish();
  UpdateDataList(1, Keep(slots));
  Finish();
  DownloadData(3, Keep(blob));
  Finish();
  EXPECT_TRUE(DataStore::OverWrite(blob.value(), slots.value().at(0).MD5));
  DeleteData(3, Keep(isDone));
  Finish();
  DownloadData(3, Keep(blob));
  Finish();
  // The callback is given an empty blob and not a missing one; an unset optional would not equal
  // it.
  EXPECT_EQ(blob, "");

  std::optional<std::vector<DebugBackUpData>> backups;
  std::optional<DebugBackUpData> backup;
  SearchBackUpData(id, false, Keep(backups));
  Finish();
  EXPECT_EQ(backups.value().at(0).KeyName, "250112190000.bin");
  DownloadBackUpData(id, backups->at(0).KeyName, false, Keep(backup));
  Finish();
  EXPECT_TRUE(DataStore::OverWrite(backup.value().SaveData, backup->MD5));
  // The optional still holds the earlier list, so finding it empty below proves that this search
  // reported its failure.
  SearchBackUpData(id, true, Keep(backups));
  Finish();
  EXPECT_FALSE(backups);
  EXPECT_THAT(host.dialogs, testing::ElementsAre("エラー: バックアップデータが見つかりません。"));
}

}  // namespace
}  // namespace Vessil
