/*
 * Plays through the partner app screens and the friend invitation against a test server, with a
 * Wiretap in between that can replace, refuse or hold the reply for a path. A test sets up the
 * wiretap, presses buttons by name and lets Converse run the resulting requests and animations to
 * their end before it compares panels, missions, gems or dialogs. The wiretap keeps its settings
 * until they are changed, so a refusal or payload also affects later steps of the same test. Gem
 * checks use differences from a balance read earlier, and listeners on the save event show whether
 * a payment was saved along with it.
 */
#include <gmock/gmock.h>

#include "core/clock/UserCommonManager.h"
#include "core/define/UrlDefine.h"
#include "data/master/MasterDataManager.h"
#include "engine/device/VirtualDevice.h"
#include "hub/UIManager.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "rules/PlayerControllers.h"
#include "screens/invitation/FriendInvitationDialog.h"
#include "screens/partners/AppCooperationDialog.h"
#include "support/GameSceneFixture.h"
#include "support/Wiretap.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::UI {
namespace {

using enum CooperationStatusType;
using testing::ElementsAre;
using Testing::TestServer;

class SocialScreen : public Testing::GameSceneFixture {
 protected:
  /// Lets chains of requests, and the animations after them, run their course.
  void Converse() {
    // A reply can cause another request or start an animation, so one wait is not enough. Fourteen
    // rounds also let at least 0.7 seconds of game time pass.
    for (int i = 0; i < 14; ++i) {
      AwaitReplies();
      engine.Wait(0.05);
    }
  }
  void Press(std::string_view name) {
    Tap(name);
    Converse();
  }
  void Dismiss() {
    Back();
    Converse();
  }
  /// The server acts on the request that `send` causes, but only the retry is answered.
  void LoseFirstReply(const std::string& path, const Action<>& send) {
    SCOPED_TRACE(path);
    network.heldPath = path;
    send();
    // The held reply has to run into the client's timeout, for which up to 40 seconds are allowed.
    // On failure the assertion leaves this helper alone, not the calling test.
    ASSERT_TRUE(engine.WaitUntil([] { return Shows("Retry"); }, 40));
    // The order matters. The path is freed before the dialog is answered, so that the retry gets
    // its reply. The first reply is released last and so arrives for a request that is already
    // settled, where it must raise neither an error nor a loading dialog.
    network.heldPath.clear();
    Converse();
    Dismiss();
    network.Release();
    Converse();
    EXPECT_FALSE(Shows("Connection trouble") || Director::I().Dialog().IsActiveLoadingDialog());
  }
  template <class T>
  static T& Find() {
    // The result is dereferenced at once, so the component has to exist under the root by the time
    // of the call.
    return *World::I().Root().GetComponentInChildren<T>();
  }
  template <class T>
  void Open() {
    Find<T>().OpenDialog();
    Converse();
  }
  static void Type(const std::string& id) {
    Visible("idInputFieldGroup")->GetComponent<IdInputFieldGroup>()->InputAllId(id);
  }
  std::int64_t Gems() const {
    return (IntegerEx() + Player().ItemStatusController().GemStatusData().RealQuantity()).Value();
  }

  Testing::Wiretap network;
};

class PartnerGames : public SocialScreen {
 protected:
  // The app that has asked for a link itself: its panel starts as Awaiting where the others start
  // as None.
  static constexpr int Suitor = 301;

  void SetUp() override {
    // The game is entered here for all partner tests. FriendInvitation leaves this to its tests,
    // because one of them has to write stored data first.
    SocialScreen::SetUp();
    Enter();
  }
  void Open() { SocialScreen::Open<AppCooperationDialog>(); }
  static bool IsOpen() { return Visible("appCooperationDialog"); }
  static std::vector<std::pair<int, CooperationStatusType>> Panels() {
    std::vector<std::pair<int, CooperationStatusType>> shown;
    // The pairs follow the order on screen. With all four apps listed, index 1 is app 201 and
    // index 2 is app 301, which the tests below rely on. A hidden app shifts those behind it.
    for (const AppCooperationPanel* panel : Find<AppCooperationPanelScroll>().ItemList()) {
      shown.emplace_back(panel->CooperationAppData().AppId, panel->CooperationAppData().Status());
    }
    return shown;
  }
  void PressOn(int appId, std::string_view button) {
    for (AppCooperationPanel* panel : Find<AppCooperationPanelScroll>().ItemList()) {
      // The panels share their button names, so the button is searched within the panel of the
      // given app. If the app or the button is not there, nothing is tapped.
      if (panel->CooperationAppData().AppId != appId) continue;
      for (CommonButton* candidate : panel->GetNode().GetComponentsInChildren<CommonButton>()) {
        if (candidate->GetNode().Name() == button) engine.Tap(candidate->GetNode());
      }
    }
    Converse();
  }
  void OfferTo(int appId, const std::string& id) {
    PressOn(appId, "applicationButton");
    Type(id);
    Press("startButton");
  }
  /// Leaves the suitor's missions open.
  void AcceptSuitor() {
    Open();
    PressOn(Suitor, "startConnectButton");
    // The first okButton sends the acceptance, and the second follows the offer to go to the
    // missions.
    Press("okButton");
    Press("okButton");
  }
  static AppCooperationMissionPanelScroll& Missions() { return Find<AppCooperationMissionPanelScroll>(); }
  static std::vector<int> MissionIds() {
    std::vector<int> ids;
    for (const CooperationMissionData& mission : Missions().MissionList()) ids.push_back(mission.Id);
    return ids;
  }
  void Refetch() {
    // Asks for the list through the controller, without a button, so the open dialogs have to
    // follow the new data by themselves.
    Player().CooperationDataController().UpdateAppList();
    Converse();
  }
};

TEST_F(PartnerGames, AnApplicationNeedsAPlayerAndACheckButForCorvendAndCanBeWithdrawn) {
  Open();
  EXPECT_FALSE(Player().CooperationDataController().IsNoticeIcon());
  EXPECT_EQ(Panels(), (decltype(Panels()){{102, None}, {201, None}, {301, Awaiting}, {401, None}}));

  PressOn(102, "applicationButton");
  EXPECT_TRUE(Visible("fenwispText"));
  // With no digits typed, the start button must leave the input dialog open.
  Press("startButton");
  EXPECT_TRUE(Visible("appCooperationIdInputDialog")) << "the id is incomplete";
  Type("123456789");
  Dismiss();
  // App 102 has the id looked up first. An unknown id ends in a message, and a known one is shown
  // in groups of three for confirmation. Backing out of either sends no application, hence the
  // count of 0 below.
  OfferTo(102, "000000000");
  EXPECT_TRUE(Shows("no player with this ID"));
  Dismiss();
  OfferTo(102, "123456789");
  EXPECT_TRUE(Shows("123.456.789"));
  Dismiss();
  EXPECT_EQ(network.Count("/apply"), 0);

  // App 201 skips that confirmation and the application is sent straight away.
  OfferTo(201, "123456789");
  EXPECT_TRUE(Visible("sendAppCooperationDialog"));
  Dismiss();
  // Withdrawing asks back. Declining with the inner cancelButton keeps Applying, and okButton
  // returns the panel to None.
  PressOn(201, "cancelButton");
  Press("cancelButton");
  EXPECT_EQ(Panels()[1].second, Applying);
  PressOn(201, "cancelButton");
  Press("okButton");
  EXPECT_EQ(Panels()[1].second, None);

  PressOn(401, "installButton");
  EXPECT_THAT(dynamic_cast<VirtualDevice&>(Device::I()).openedUrls, ElementsAre(UrlDefine::DralmoorStore()));
}

TEST_F(PartnerGames, ASuitorIsNamedInPlainTextAndStaysUntilAcceptedOrRefused) {
  network.payloads["/name/v2"] = R"({"exists":true,"name":"<size=99>Tom"})";
  Open();
  PressOn(Suitor, "startConnectButton");
  EXPECT_EQ(Visible("nameText")->GetComponent<Label>()->PlainText(), "<size=99>Tom");
  // Closing the dialog is no answer, so the request stays Awaiting. The cancelButton further down
  // is a refusal and sets None.
  Dismiss();
  EXPECT_EQ(Panels()[2].second, Awaiting);

  network.payloads["/name/v2"] = R"({"exists":true,"name":""})";
  PressOn(Suitor, "startConnectButton");
  // With an empty name there is nothing to present, so the name panel is hidden, yet the request
  // can still be refused.
  EXPECT_FALSE(Visible("panelObject"));
  Press("cancelButton");
  EXPECT_EQ(Panels()[2].second, None);
}

TEST_F(PartnerGames, MaintenanceStopsWhatItNamesAndAnUnlistedAppIsNotUnderIt) {
  const auto state = [&](const std::string& members) {
    network.payloads["/prod/cooperation"] = R"({"maintDesc":{"en":"<u>Lunch"},)" + members + "}";
  };
  // The general flag and an entry for app 501 have the same effect: the maintenance text appears,
  // markup shown literally, and the screen does not open.
  for (const char* closed : {R"("maintenance":true)", R"("appList":[{"appId":501,"maintenance":true}])"}) {
    state(closed);
    Open();
    EXPECT_TRUE(Shows("<u>Lunch"));
    EXPECT_FALSE(IsOpen());
    Dismiss();
  }

  // App 201 is under maintenance and stays listed, 301 is disabled and disappears, and 102 and 401
  // are not mentioned and stay usable.
  state(R"("appList":[{"appId":201,"enabled":true,"maintenance":true},{"appId":301,"enabled":false}])");
  Open();
  Refetch();
  EXPECT_EQ(Panels(), (decltype(Panels()){{102, None}, {201, None}, {401, None}}));
  PressOn(201, "applicationButton");
  EXPECT_TRUE(Shows("Lunch"));
  Dismiss();
  EXPECT_FALSE(Visible("appCooperationIdInputDialog"));
  PressOn(401, "applicationButton");
  EXPECT_TRUE(Visible("appCooperationIdInputDialog"));
}

TEST_F(PartnerGames, AnAcceptanceThatLeavesNoLinkOpensNothing) {
  // The server accepts but returns no linked app, so there are no missions to lead to.
  network.payloads["/accept"] = R"({"appList":[]})";
  Open();
  PressOn(Suitor, "startConnectButton");
  Press("okButton");
  EXPECT_FALSE(Visible("gotoMissionDialog") || Visible("appCooperationMissionDialog"));
}

TEST_F(PartnerGames, ARefusedRequestEndsItsFlowWithTheErrorAndChangesNothing) {
  network.refusedPath = "/prod/cooperation";
  Open();
  EXPECT_TRUE(Shows("40400"));
  EXPECT_FALSE(IsOpen());
  Dismiss();

  network.refusedPath.clear();
  Open();
  const auto before = Panels();
  for (const auto& [path, button] :
       {std::pair{"/name/v2", ""}, {"/accept", "okButton"}, {"/reject", "cancelButton"}, {"/apply", ""}}) {
    network.refusedPath = path;
    network.refusedPath == "/apply" ? OfferTo(201, "123456789") : PressOn(Suitor, "startConnectButton");
    if (*button) Press(button);
    EXPECT_TRUE(Shows("40400")) << path;
    Dismiss();
    EXPECT_EQ(Panels(), before);
    // A visible okButton would mean that the flow went on behind the error.
    EXPECT_FALSE(Visible("okButton") || Director::I().Dialog().IsActiveLoadingDialog()) << path;
  }
}

TEST_F(PartnerGames, ARefusedReleaseKeepsTheLink) {
  AcceptSuitor();
  network.refusedPath = "/release";
  Press("releaseButton");
  Press("okButton");
  EXPECT_TRUE(Shows("40400"));
  Dismiss();
  EXPECT_TRUE(Visible("allGetButton"));
  EXPECT_EQ(Panels()[2].second, Linked);
}

TEST_F(PartnerGames, EveryLinkRequestSurvivesALostReply) {
  // The steps build on one another: the list must be open to ask for the name, the name dialog to
  // accept, and the link must exist before it can be released. The application to app 201 then
  // supplies what /reject withdraws.
  LoseFirstReply("/prod/cooperation", [&] { Open(); });
  LoseFirstReply("/name/v2", [&] { PressOn(Suitor, "startConnectButton"); });
  LoseFirstReply("/accept", [&] { Press("okButton"); });
  EXPECT_EQ(Panels()[2].second, Linked);
  Press("okButton");
  Press("releaseButton");
  LoseFirstReply("/release", [&] { Press("okButton"); });
  EXPECT_EQ(Panels()[2].second, None);

  LoseFirstReply("/apply", [&] { OfferTo(201, "123456789"); });
  EXPECT_EQ(Panels()[1].second, Applying);
  Dismiss();
  PressOn(201, "cancelButton");
  LoseFirstReply("/reject", [&] { Press("okButton"); });
  EXPECT_EQ(Panels()[1].second, None);
}

TEST_F(PartnerGames, MissionsAreSortedByStateAndPartnersComeRoundUntilReleased) {
  AcceptSuitor();
  // With a single linked partner there is nothing to turn to, so the arrow is hidden.
  EXPECT_FALSE(Visible("leftButton"));
  network.payloads["/achievement/list"] =
      R"({"achievementList":[{"appId":401},{"appId":102},{"appId":301,"missionList":[
      {"type":1,"id":1,"cleared":5,"received":6},{"type":1,"id":5,"cleared":5},{"type":1,"id":4,"cleared":5}]}]})";
  Refetch();
  // Missions 4 and 5 are cleared and can be claimed, so they come first, sorted by id although the
  // reply lists 5 before 4. Missions 2 and 3 are not in the reply and count as open. Mission 1 has
  // been received and goes last.
  EXPECT_THAT(MissionIds(), ElementsAre(4, 5, 2, 3, 1));
  Missions().SetRepeatMission();
  for (const auto& [arrow, appId] :
       {std::pair{"rightButton", 401}, {"rightButton", 102}, {"leftButton", 401}, {"leftButton", 301}}) {
    Press(arrow);
    EXPECT_EQ(Missions().AppId(), appId);
    EXPECT_THAT(MissionIds(), ElementsAre(6, 7, 8));
  }

  network.payloads.clear();
  Press("releaseButton");
  Press("cancelButton");
  EXPECT_EQ(Panels()[2].second, Linked);
  Press("releaseButton");
  Press("okButton");
  EXPECT_FALSE(Visible("appCooperationMissionDialog"));
  EXPECT_EQ(Panels()[2].second, None);
}

TEST_F(PartnerGames, AClaimIsSavedAtOnceAndPaidOnceThoughItsReplyIsLateAndTheRefetchFails) {
  AcceptSuitor();
  // Two hours of server time make more missions claimable: this claim is worth 600, where the
  // tests without the delay get 300.
  server.now += 2 * TestServer::Hour;
  Refetch();
  const std::int64_t before = Gems();
  std::vector<std::int64_t> saved;
  Player().OnSaved.Subscribe(&listener, [&] { saved.push_back(Gems() - before); });

  network.heldPath = "/reward/receive";
  engine.Tap(*Visible("allGetButton"));
  Converse();
  EXPECT_TRUE(Director::I().Dialog().IsActiveLoadingDialog());
  Refetch();
  // The server has already acted on the claim whose reply is held, so the refetched list may call
  // it received. The mission must remain claimable here until the payment itself arrives.
  EXPECT_TRUE(Missions().MissionList()[0].IsPossibleReceaveReward()) << "the server's word is no payment";

  network.refusedPath = "/achievement/list";
  network.Release();
  Converse();
  // Exactly one save, already containing the gems, is accepted. Missions 1 and 2 then move behind
  // 3, 4 and 5, although the refetch was refused.
  EXPECT_THAT(saved, ElementsAre(600));
  EXPECT_THAT(MissionIds(), ElementsAre(3, 4, 5, 1, 2));
  EXPECT_FALSE(Director::I().Dialog().IsActiveLoadingDialog());
}

TEST_F(PartnerGames, AClaimWhoseReplyIsLostIsPaidByTheRetry) {
  AcceptSuitor();
  const std::int64_t before = Gems();
  LoseFirstReply("/reward/receive", [&] { Press("allGetButton"); });
  // The claim went out twice, the first attempt and the retry, but the balance rises by one
  // payment.
  EXPECT_EQ(network.Count("/reward/receive"), 2);
  EXPECT_EQ(Gems() - before, 300);
}

TEST_F(PartnerGames, AFailedClaimPaysNothingAndLetsGoOfTheLoadingDialog) {
  AcceptSuitor();
  const std::int64_t before = Gems();
  network.refusedPath = "/reward/receive";
  engine.Tap(*Visible("allGetButton"));
  Converse();
  EXPECT_TRUE(Shows("return to the title"));
  EXPECT_FALSE(Director::I().Dialog().IsActiveLoadingDialog());
  EXPECT_EQ(Gems(), before);
}

class FriendInvitation : public SocialScreen {
 protected:
  void OpenWith(int guests) {
    network.payloads["/invite/count"] = R"({"count":)" + std::to_string(guests) + "}";
    Open<FriendInvitationDialog>();
  }
  UserStatusManager& User() const { return Player().UserStatusManager(); }
  /// What the hero stands on: a step's text, or the name of another place.
  static std::string HeroPlace() {
    // On a step the hero hangs below a node called heroParent, whose own parent holds the label,
    // as with "Friend 7". Beyond the last step the parent's name is returned,
    // "invitationMaxHeroParent".
    Node& place = *Visible("heroAnimator")->Parent();
    return place.Name() == "heroParent" ? place.Parent()->GetComponentInChildren<Label>()->PlainText() : place.Name();
  }
};

TEST_F(FriendInvitation, TheLadderPaysEachStepOnceWhateverTheCountDoes) {
  // Four steps count as paid already. This is stored before Enter so that the game starts with it.
  DataStore::FriendInvitation::SaveFriendInvitationRewardCount(4);
  Enter();
  const std::int64_t before = Gems();
  std::int64_t saved = 0;
  Player().OnSaved.Subscribe(&listener, [&] { saved = Gems() - before; });
  const struct {
    int guests, paid, gems;
    bool pays;
    const char* place;
  } visits[] = {{6, 6, 450, true, "Friend 7"},  {6, 6, 450, false, "Friend 7"},
                {2, 6, 450, false, "Friend 3"}, {-3, 6, 450, false, "Friend 1"},
                {6, 6, 450, false, "Friend 7"}, {12, 10, 10450, true, "invitationMaxHeroParent"}};
  for (const auto& visit : visits) {
    SCOPED_TRACE(visit.guests);
    OpenWith(visit.guests);
    EXPECT_EQ(DataStore::FriendInvitation::LoadFriendInvitationRewardCount(), visit.paid);
    EXPECT_EQ(Gems() - before, visit.gems);
    EXPECT_EQ(saved, visit.gems);
    EXPECT_EQ(HeroPlace(), visit.place);
    EXPECT_EQ(Shows("Thank you for inviting"), visit.paid == 10);
    ASSERT_EQ(Find<ItemRewardDialog>().GetNode().IsActiveSelf(), visit.pays);
    if (visit.pays) Dismiss();
    const auto images = Find<FriendInvitationDialog>().GetNode().GetComponentsInChildren<Image>();
    EXPECT_EQ(std::ranges::count_if(images,
                                    [](const Image* image) {
                                      return image->GetNode().Name() == "stamp" &&
                                             image->GetNode().IsActiveInHierarchy();
                                    }),
              visit.paid);
    Find<FriendInvitationDialog>().HideAtOnce();
  }
}

TEST_F(FriendInvitation, BothRequestsSurviveALostReply) {
  Enter();
  const std::int64_t before = Gems();
  LoseFirstReply("/invite/count", [&] { Open<FriendInvitationDialog>(); });
  Press("friendInvitationInputDialogButton");
  Type("987654321");
  LoseFirstReply("/users/invite", [&] { Press("okButton"); });
  EXPECT_EQ(Gems() - before, 600);
}

TEST_F(FriendInvitation, AHostPaysOnceAndAtOnceAndFailuresPayNothing) {
  Enter();
  const std::int64_t before = Gems();
  std::int64_t saved = 0;
  // A save counts when it holds the gems and the mark that an id was entered. A payment saved
  // without the mark would give 0 here.
  Player().OnSaved.Subscribe(&listener, [&] { saved = User().IsFriendInvitationIdInput() ? Gems() - before : 0; });
  network.refusedPath = "/invite/count";
  Open<FriendInvitationDialog>();
  EXPECT_TRUE(Shows("40400") && !Visible("friendInvitationDialog"));
  Dismiss();

  network.refusedPath = "/users/invite";
  Open<FriendInvitationDialog>();
  const std::string ownId = Director::I().UserCommon().UserId();
  Press("userIdButton");
  EXPECT_EQ(Device::I().Clipboard(), ownId);
  Press("friendInvitationInputDialogButton");
  // The first id is refused by the server. The refusal is then lifted, so the player's own id
  // fails for itself and not because of the wiretap.
  for (const auto& [id, message] :
       {std::pair<std::string, const char*>{"987654321", "40400"}, {ownId, "can't be used"}}) {
    Type(id);
    Press("okButton");
    EXPECT_TRUE(Shows(message));
    Dismiss();
    network.refusedPath.clear();
  }
  EXPECT_EQ(Gems(), before);

  Type("987654321");
  Press("okButton");
  EXPECT_EQ(saved, 600);
  Dismiss();
  engine.Wait(2);
  EXPECT_FALSE(Visible("friendInvitationInputDialogButton"));
  Press("shareButton");
  EXPECT_TRUE(Shows("my ID, " + UserCommonManager::GetFormattedId(ownId)));
  Dismiss();

  // Entering again shows that the used-up input button stays away.
  Enter();
  Open<FriendInvitationDialog>();
  EXPECT_TRUE(Visible("shareButton") && !Visible("friendInvitationInputDialogButton"));
}

}  // namespace
}  // namespace Vessil::MainGame::UI
