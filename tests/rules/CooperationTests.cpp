/*
 * Tests how missions shared with other apps are reported, fetched and paid, with a scripted server
 * in place of the network. The server lambda looks each request up in the answers, and the
 * controller's reaction then shows in its lists, in a claim's callback or in what DataStore holds.
 * Replies take time, so the tests call Wait() before they look at a result.
 */
#include "rules/comrades/ComradeStatusController.h"
#include "rules/cooperation/CooperationDataController.h"
#include "services/ads/AdManager.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {
namespace {

using Achievements = std::vector<CooperationAppMissionData>;

class CooperationTest : public Testing::RulesFixture {
 protected:
  CooperationTest() {
    storage.Add(TempKey::CooperationAchievementList, Achievements{{101, {{.Id = 1, .Cleared = 5}}}});
    // Reads the answers at each request, so a test can change them after Boot(). The first key in
    // map order that ends the path wins. An empty value gives status 500, and a path without an
    // entry succeeds with empty data.
    server = [this](const HttpRequest& request) {
      for (const auto& [pathEnd, data] : answers) {
        if (!request.Path().ends_with(pathEnd)) continue;
        return data.empty() ? HttpResponse{.status = 500}
                            : HttpResponse{.status = 200, .body = "{\"data\":" + data + "}"};
      }
      return HttpResponse{.status = 200, .body = R"({"data":{}})"};
    };
  }

  CooperationDataController& Cooperation() { return player->CooperationDataController(); }

  // Lets pending replies arrive and has the controller save first, as the list is read from the
  // store and not from the controller.
  std::vector<CooperationMissionType> Reported() {
    Wait(0.2);
    Cooperation().SaveCooperationData();
    return DataStore::Cooperation::LoadClearMissionList();
  }

  /// By the end of the path; an empty one is a failure.
  std::map<std::string, std::string> answers;
};

TEST_F(CooperationTest, OwnMissionsAreReportedOnceWhenMetAndAgainAfterAFailure) {
  using enum CooperationMissionType;
  answers["/achievement/update"] = "";
  Boot();
  EXPECT_TRUE(Reported().empty());
  answers.clear();
  Reload();
  // Eight comrades are one short of ComradeCount9, so Install is reported alone.
  for (int number = 1; number <= 8; ++number) player->ComradeStatusController().GetComrade(number)->Open();
  EXPECT_EQ(Reported(), std::vector{Install});

  // The ninth comrade and the first video meet their missions; the tenth and the second video
  // repeat them and must not add another entry.
  for (int number = 9; number <= 10; ++number) {
    player->ComradeStatusController().GetComrade(number)->Open();
    Director::I().Ad().OnCompletedAdVideo.Raise();
  }
  Give(100006);
  const std::vector all{Install, ComradeCount9, AdVideo, UltimateWeapon};
  EXPECT_EQ(Reported(), all);
  Reload();
  EXPECT_EQ(Reported(), all);
}

TEST_F(CooperationTest, WithoutTheLoadedListsNothingIsShownSentOrForgotten) {
  storage.Remove(TempKey::CooperationAchievementList);
  DataStore::Cooperation::SaveClearMissionListList({CooperationMissionType::AdVideo});
  Boot();
  Cooperation().SetNoticeIcon(false);
  EXPECT_TRUE(Cooperation().AchievementList().empty());
  // Install would be due here as in the test above, but it is not added without an achievement
  // list, and the saved AdVideo entry stays.
  EXPECT_EQ(Reported(), std::vector{CooperationMissionType::AdVideo});
}

TEST_F(CooperationTest, ARefreshDropsUnknownLinksAndMissionsWithoutARewardRow) {
  answers["/app/list"] = R"({"appList":[{"appId":201,"status":"?"},{"appId":102,"status":"LINKED"}]})";
  // Three missions arrive and one is kept. The app left without missions keeps its entry in the
  // list.
  answers["/achievement/list"] = R"({"achievementList":[{"appId":999,"missionList":[{"id":1}]},
                                                        {"appId":102,"missionList":[{"id":2},{"id":1}]}]})";
  Boot();
  Cooperation().UpdateAppList();
  Wait(0.2);
  ASSERT_EQ(Cooperation().CooperationAppDataList().size(), 1u);
  const Achievements& list = Cooperation().AchievementList();
  ASSERT_EQ(list.size(), 2u);
  ASSERT_EQ(list[0].MissionList.size(), 1u);
  EXPECT_EQ(list[0].MissionList[0].Id, 1);
  EXPECT_TRUE(list[1].MissionList.empty());
}

TEST_F(CooperationTest, AnAcceptedClaimIsPaidOnceWhicheverAnswerTellsOfIt) {
  // The last brace closes the object that the two prefixes on the next line open. Mission 2 comes
  // back without a received reward, so it must not be paid.
  const std::string apps = R"([{"appId":101,"missionList":[{"id":1,"cleared":5,"received":6},{"id":2}]}]})";
  const std::string claim = R"({"receivedList":)" + apps, fetch = R"({"achievementList":)" + apps;
  // In turn, both answers confirm the claim, the list cannot be fetched, and the claim's answer is
  // empty so that the fetched list alone tells of it.
  for (const auto& [claimAnswer, fetchAnswer] :
       {std::pair{claim, fetch}, {claim, ""}, {R"({"receivedList":[]})", fetch}}) {
    answers = {{"/reward/receive", claimAnswer}, {"/achievement/list", fetchAnswer}};
    // Claims are kept in the store, so one from the previous round would otherwise count against
    // this one.
    DataStore::Cooperation::SaveClaimList({});
    Boot();
    std::vector<int> paid;
    Cooperation().ReceaveReward(101, Cooperation().AchievementList()[0].MissionList[0], [&](const auto& missions) {
      for (const CooperationMissionData& mission : missions) paid.push_back(mission.Id);
      EXPECT_TRUE(Cooperation().AchievementList()[0].MissionList[0].IsReceive());
    });
    Wait(1);
    EXPECT_EQ(paid, std::vector{1});
  }
}

TEST_F(CooperationTest, AClaimWhoseReplyWasLostCanBeMadeAgainAndAStaleListCannotPayItTwice) {
  const auto first = [this] { return Cooperation().AchievementList()[0].MissionList[0]; };
  const auto listAs = [this](CooperationMissionData mission) {
    storage.Remove(TempKey::CooperationAchievementList);
    storage.Add(TempKey::CooperationAchievementList, Achievements{{101, {mission}}});
  };
  std::size_t paid = 0;
  const auto claim = [&] {
    Cooperation().ReceaveReward(101, first(), [&](const auto& missions) { paid += missions.size(); });
    Wait(1);
  };
  answers = {{"/reward/receive", ""}, {"/achievement/list", ""}};
  Boot();
  claim();
  // The list now says that the reward was received, but the claim's reply failed and nothing was
  // paid. The mission therefore has to stay claimable.
  listAs({.Id = 1, .Cleared = 5, .Received = 6});
  Crash(0);
  EXPECT_TRUE(first().IsPossibleReceaveReward());

  answers["/reward/receive"] = R"({"receivedList":[{"appId":101,"missionList":[{"id":1,"cleared":5,"received":6}]}]})";
  claim();
  // The list falls back to the state before the claim. The remembered payment must outweigh it, so
  // the next claim adds nothing and the total stays 1.
  listAs({.Id = 1, .Cleared = 5});
  Reload();
  EXPECT_TRUE(first().IsReceive());
  claim();
  EXPECT_EQ(paid, 1u);

  listAs({.Id = 1, .Deadline = 100, .Cleared = 5});
  Reload();
  EXPECT_TRUE(first().IsPossibleReceaveReward()) << "a new period pays again";

  const auto answerFor = [this](int deadline) {
    answers["/reward/receive"] = R"({"receivedList":[{"appId":101,"missionList":[{"id":1,"cleared":5,"received":6,)"
                                 R"("deadline":)" +
                                 std::to_string(deadline) + "}]}]}";
  };
  answers["/reward/receive"] = "";
  claim();
  // The claim for deadline 100 failed. Claiming for 200 pays both periods, 1 + 2 = 3, and 300 then
  // pays for itself alone, which makes 4.
  for (const auto& [deadline, total] : {std::pair{200, 3u}, {300, 4u}}) {
    listAs({.Id = 1, .Deadline = deadline, .Cleared = 5});
    Reload();
    answerFor(deadline);
    claim();
    EXPECT_EQ(paid, total) << "a period that ended unanswered is paid with the next, once";
  }
}

}  // namespace
}  // namespace Vessil::MainGame::Data
