/*
 * Plays the ranking battle lobby in a game scene, with a test server answering and a tap on the
 * network that can change, refuse or hold replies. Each test enters the scene, arranges the purse,
 * the tables, the league or the network, then opens the lobby, presses its buttons and reads
 * labels, item counts and request counts. The helpers that open, press or dismiss end in Converse,
 * so replies and animations have settled before the next check. A payload or a refused or held
 * path must therefore be set before the step that sends its request.
 */
#include <set>

#include "core/clock/UserCommonManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/text/Label.h"
#include "hub/UIManager.h"
#include "network/RankingBattleRestClient.h"
#include "ranking/RankingBattleDialog.h"
#include "ranking/RankingEmblem.h"
#include "support/GameSceneFixture.h"
#include "support/Wiretap.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::UI {
namespace {

using enum ItemType;
using Testing::TestServer;

class RankingLobby : public Testing::GameSceneFixture {
 protected:
  RankingBattleDataController& Ranking() const { return Player().RankingBattleDataController(); }
  // The pointer is not checked, so the type must be one the player has status data for.
  ItemStatusData& Item(ItemType type) const { return *Player().ItemStatusController().GetItemStatusData(type); }
  // Takes the real quantity, since the one returned by Quantity may trail behind it for a while;
  // ExpectCountersCatchUp compares the two.
  double Count(ItemType type) const { return NumeralEx(Item(type).RealQuantity()).GetValueD(); }
  void Boost(SpecialStatusType type, int seconds) const {
    Player().AddItem(AddItemData(static_cast<int>(type), seconds), PaymentType::Free);
  }

  /// Lets chains of requests, and the animations after them, run their course.
  void Converse() {
    // One reply may set off the next request, hence twelve rounds. Each brings the server's clock
    // up to the game's, takes in replies and lets the scene run on for 0.05.
    for (int i = 0; i < 12; ++i) {
      server.now = Director::I().UserCommon().NowTimeValue();
      AwaitReplies();
      engine.Wait(0.05);
    }
  }
  void Open(std::optional<NumeralEx> score = {}, NumeralEx best = 0) {
    scene->Hub().OpenRankingBattleDialog(score, best);
    Converse();
  }
  void Press(std::string_view name) {
    Tap(name);
    Converse();
  }
  void Press(Node& node) {
    engine.Tap(node);
    Converse();
  }
  void Dismiss() {
    Back();
    Converse();
  }
  void ChooseTab(int index) { Press(Visible("tabRow")->GetComponent<TabRow>()->Tab(index).GetNode()); }
  static bool IsOpen() { return Visible("rankingBattleDialog"); }
  // A null node reads as "(hidden)", so a label that is not on screen fails the comparison with a
  // readable text instead of crashing the run.
  static std::string TextOf(const Node* node) { return node ? node->GetComponent<Label>()->PlainText() : "(hidden)"; }
  static std::string TextOf(std::string_view name) { return TextOf(Visible(name)); }
  template <class T>
  static T& Find() {
    // The result is not checked for null, so whatever holds the T must already be in the scene.
    return *World::I().Root().GetComponentInChildren<T>();
  }
  void ExpectCountersCatchUp() {
    engine.Wait(4);
    for (const ItemType type : {Gem, GuardianOrb}) EXPECT_EQ(NumeralEx(Item(type).Quantity()), Count(type));
  }

  /// Enters the running league with a score that wins it, and lets it end.
  void WinALeague() {
    Open();
    Dismiss();
    Ranking().SetEntry(true);
    // Gets the day's reward out of the way, so that its notice does not turn up among the league's
    // results.
    Ranking().GettingDailyReward();
    RankingBattleRestClient::EntryRankingBattle("Zumbrel", 1, "1", 1e200, Ranking().NowRankingClass());
    Converse();
    // The next league begins later than this one ends, so this skips the break as well; the extra
    // second steps just past the start.
    Skip(Ranking().GetRankingBattleNextTime() + 1);
    Converse();
  }
  // What a win in Beginner brings in gems: the reward for first place there plus the one for
  // rising to Bronze. It holds only after WinALeague.
  double LeaguePrize() const {
    return Ranking().GetData(RankingClass::Beginner)->RankingOrderReward(1).Count1 +
           Ranking().GetData(RankingClass::Bronze)->ClassUpRewardItemCount();
  }

  Testing::Wiretap network;
};

TEST_F(RankingLobby, ABattleCostsATicketThenAVideoThenGemsAndIsAlwaysOnTheLeaguesStage) {
  Enter();
  Boost(SpecialStatusType::AdSkip, TestServer::Hour);
  Item(RankingBattleTicket).Set(1);
  // One gem short of the price of 50. With one ticket and one video battle left besides, each
  // start below has just one means it can use.
  Item(Gem).Set(49);
  while (Ranking().AdBattleCount() > 1) Ranking().UseAdBattleCount();
  std::set<std::size_t> stages;
  // One round trip from the lobby into a ranking battle and back. An ASSERT that fails in here
  // returns from the lambda only, and the test goes on.
  const auto fightAndLeave = [&] {
    Press("startButton");
    ASSERT_TRUE(Reaches(State::Battle));
    ASSERT_EQ(scene->Stage()->Type(), StageType::Ranking);
    EXPECT_FALSE(IsOpen());
    stages.insert(scene->Stage()->GroupList().size());
    Tap("leaveButton");
    // The lobby opens again by itself after leaving. The comma lets replies come in on each poll
    // while its result is still only IsOpen.
    ASSERT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), IsOpen(); }));
    Converse();
    ASSERT_TRUE(Reaches(State::Battle));
  };
  Ranking().GettingDailyReward();

  Open();
  EXPECT_EQ(TextOf("costText"), "1/3");
  EXPECT_TRUE(Shows("Not entered"));
  EXPECT_FALSE(Visible("skillPanel") || Visible("competImage")) << "those are for champions";
  fightAndLeave();
  EXPECT_TRUE(Ranking().IsEntry());
  EXPECT_EQ(Count(RankingBattleTicket), 0);
  EXPECT_EQ(Ranking().AdBattleCount(), 1);
  fightAndLeave();
  EXPECT_EQ(Ranking().AdBattleCount(), 0);

  EXPECT_EQ(TextOf("costText"), "50");
  // With 49 gems the press changes nothing and the lobby stays open. One gem more makes exactly
  // 50, and the battle takes them all.
  Press("startButton");
  EXPECT_TRUE(IsOpen());
  Item(Gem).Add(1, PaymentType::Free);
  fightAndLeave();
  EXPECT_EQ(Count(Gem), 0);
  EXPECT_EQ(Ranking().GemBattleCount(), 1);
  // The set holds the group count of each stage fought on, so a single entry after three battles
  // means that they all had the same number of groups.
  EXPECT_EQ(stages.size(), 1u);
}

TEST_F(RankingLobby, NothingIsPaidOnceTheLeagueHasEndedAndTheLobbyFollowsItIntoTheNext) {
  Enter();
  Boost(SpecialStatusType::AdSkip, TestServer::Hour);
  Item(RankingBattleTicket).Set(0);
  Open();
  const int league = Ranking().RankingLeagueData()->UpdateToken;
  // It ends while the server is still being asked whether the battle may start.
  network.heldPath = "/rb/maintenance";
  Press("startButton");
  // Skips exactly to the end of the league, while the answer to the start is still held back.
  Skip(Ranking().GetRankingBattleRemainingTime());
  network.Release();
  Converse();
  // From 0 tickets, the video brings one. As the start is then given up, that ticket is not spent
  // and no entry is made.
  EXPECT_EQ(Count(RankingBattleTicket), 1) << "which the video has earned";
  EXPECT_FALSE(Ranking().IsEntry());
  EXPECT_TRUE(Shows("League Over") && Shows("Ended"));

  Dismiss();
  EXPECT_FALSE(Shows("League Over"));
  // Only the minutes are matched: the moments spent in Converse have already brought the
  // ten-minute break down to nine minutes and some seconds.
  EXPECT_TRUE(Shows("Counting scores") && Shows("Next league in 00:09:"));
  EXPECT_FALSE(Find<RankingBattleStartButton>().IsEnable());

  // The new league begins with the shop open. Its notice must take the shop away too, so that a
  // single further Dismiss leaves the lobby.
  Press("shopButton");
  Skip(10 * TestServer::Minute);
  Converse();
  EXPECT_TRUE(Shows("New League"));
  Dismiss();
  EXPECT_EQ(Ranking().RankingLeagueData()->UpdateToken, league + 1);
  EXPECT_TRUE(Find<RankingBattleStartButton>().IsEnable());
  EXPECT_FALSE(Visible("rankingBattleShopDialog"));
  Dismiss();
  EXPECT_FALSE(IsOpen());
}

TEST_F(RankingLobby, MaintenanceAndAnUnplannedLeagueTakeNothingAndLetThePlayerLeave) {
  Enter();
  Open();
  network.payloads["/rb/maintenance"] = R"({"rankingMaint":true,"rankingMaintDesc":{"en":"<u>Sweeping</u>"}})";
  Press("startButton");
  // The tags in the server's text are expected on screen as typed, not turned into underlining.
  EXPECT_TRUE(Shows("<u>Sweeping</u>"));
  Dismiss();
  EXPECT_FALSE(IsOpen());
  // The start was stopped before a ticket was taken, so the stock of three is whole.
  EXPECT_EQ(Count(RankingBattleTicket), 3);
  Open();
  EXPECT_TRUE(Shows("Sweeping") && !IsOpen());
  Dismiss();

  // Assigning the whole map also drops the maintenance payload set above. The stage reply keeps
  // the current UpdateToken and changes only what it says about the league being held.
  network.payloads = {{"/rb/stage", fmt::format(R"({{"ut":{},"isHeld":false,"rt":0,"nht":-1,"sid":1}})",
                                                Ranking().RankingLeagueData()->UpdateToken)}};
  Open();
  engine.Wait(2);
  EXPECT_EQ(TextOf("leagueLimitDayText"), "Getting ready");
  EXPECT_FALSE(Find<RankingBattleStartButton>().IsEnable());
  Dismiss();
  EXPECT_FALSE(IsOpen());
}

TEST_F(RankingLobby, AScoreWhoseEntryWasLostIsSentAgainInItsOwnLeagueOnly) {
  Enter();
  Open();
  Dismiss();
  // Sets entry and score on the player's side alone, as if a battle had been fought and its
  // request lost. The user data from the server still says 0 until the entry gets through.
  Ranking().SetEntry(true);
  Ranking().SetScore(4321);
  network.refusedPath = "/rb/entry";
  Open();
  EXPECT_TRUE(IsOpen());
  EXPECT_EQ(Ranking().RankingOwnUserData()->Score(), 0);
  Dismiss();

  network.refusedPath = "";
  Open();
  EXPECT_EQ(Ranking().RankingOwnUserData()->Score(), 4321);
  Dismiss();
  Open();
  Dismiss();
  // The refused request and the one that got through. The third opening has nothing left to send.
  EXPECT_EQ(network.Count("/rb/entry"), 2);

  // This score belongs to a league that is over by the next opening, so it must not be sent and
  // the count stays at 2.
  Ranking().SetScore(98765);
  Skip(Ranking().GetRankingBattleNextTime() + 1);
  Open();
  EXPECT_EQ(network.Count("/rb/entry"), 2);
}

TEST_F(RankingLobby, ResultsComeInOrderAndPayOnce) {
  Enter();
  WinALeague();
  Ranking().SetChallengeBonusStatus(RankingBattleChallengeBonusStatus::Play);
  const double gems = Count(Gem);
  // The score equals the best so far, so the result must not be called a new record.
  Open(NumeralEx(7), 7);
  // All is paid on opening, with every dialog still to be dismissed, and the saved class change is
  // cleared at the same time. Paying on dismissal would lose prizes if the player quit halfway.
  ASSERT_EQ(Count(Gem), gems + LeaguePrize() + 100) << "the day may end before all has been shown";
  EXPECT_EQ(DataStore::RankingBattle::LoadRankingBattleData().ClassChangeDirection,
            RankingClassChangeDirectionType::None);

  // The first Dismiss only moves this dialog on from the old emblem to the new one. It stays open,
  // so the reference can be read again afterwards.
  const Image& emblem = *Visible("rankingBattleClassChangeDialog")->FindDescendant("iconImage")->GetComponent<Image>();
  EXPECT_EQ(emblem.GetSprite(), RankingEmblem(RankingClass::Beginner));
  Dismiss();
  EXPECT_EQ(emblem.GetSprite(), RankingEmblem(RankingClass::Bronze));
  for (const char* next : {"Promoted!", "Bronze Reached!", "Prize for No. 1", "Battle Result"}) {
    EXPECT_TRUE(Shows(next)) << next;
    // Gives each dialog's animation time to play out, so that a record notice arriving late would
    // still be caught.
    engine.Wait(1.5);
    EXPECT_FALSE(Shows("New record!"));
    Dismiss();
  }
  EXPECT_TRUE(Shows("First Battle Today"));
  Dismiss();
  Dismiss();

  // The day's reward waits for an entry.
  Ranking().DailyReset();
  const double orbs = Count(GuardianOrb);
  // Without an entry nothing is paid, the first opening with one pays, and the next adds nothing.
  // Both entered rounds thus expect the same total, and the notice is dismissed only if it shows.
  for (const bool isEntry : {false, true, true}) {
    Ranking().SetEntry(isEntry);
    Open();
    if (Shows("Daily Class Reward")) Dismiss();
    Dismiss();
    EXPECT_EQ(Count(GuardianOrb), orbs + (isEntry ? Ranking().GetData()->EveryDayRewardItemCount() : 0));
  }
  EXPECT_EQ(Count(Gem), gems + LeaguePrize() + 100);
  ExpectCountersCatchUp();
}

// Runs its tests once for each request path listed below, so that collecting a prize is
// interrupted at a different step each time.
class RankingFaults : public RankingLobby, public testing::WithParamInterface<const char*> {
 protected:
  /// Backs out of everything, opens the lobby on a sound network, and backs out again.
  void ExpectThePrizeArrivesOnce(double gemsBefore) {
    // The first round starts from whatever is on screen, the second from a new opening; a prize
    // paid in both would leave the gems one LeaguePrize too high. The limit of eight makes a
    // dialog that will not close fail the test instead of hanging it.
    for (int opening = 0; opening < 2; ++opening) {
      if (opening > 0) Open();
      for (int i = 0; i < 8 && (IsOpen() || Shows("Connection trouble")); ++i) Dismiss();
      EXPECT_FALSE(IsOpen() || Director::I().Dialog().IsActiveLoadingDialog());
    }
    EXPECT_EQ(Count(Gem), gemsBefore + LeaguePrize());
    // The class is kept in two places, and both must have moved up to Bronze.
    EXPECT_EQ(Ranking().NowRankingClass(), RankingClass::Bronze);
    EXPECT_EQ(Ranking().RankingOwnUserData()->RankingClass(), RankingClass::Bronze);
    ExpectCountersCatchUp();
  }
};

TEST_P(RankingFaults, ARefusalLosesNoPrize) {
  Enter();
  WinALeague();
  const double gems = Count(Gem);
  // Set only after the league is won, so that it strikes the opening that collects the prize and
  // not the entry.
  network.refusedPath = GetParam();
  Open();
  EXPECT_TRUE(Shows("Connection trouble"));
  network.refusedPath = "";
  ExpectThePrizeArrivesOnce(gems);
}

TEST_P(RankingFaults, NorDoesAReplyThatNeverComesBeforeTheSceneIsLeft) {
  Enter();
  WinALeague();
  const double gems = Count(Gem);
  network.heldPath = GetParam();
  Open();
  // Long enough for the held request to be given up, which brings up the connection notice.
  engine.Wait(31);
  EXPECT_TRUE(Shows("Connection trouble"));
  network.heldPath = "";
  Enter();
  Ranking().GettingDailyReward();
  // Which path is held decides whether the prize was paid before the scene was left. Either all or
  // nothing is right here; the remainder must come from the openings that follow.
  const double gemsGiven = Count(Gem) - gems;
  EXPECT_TRUE(gemsGiven == 0 || gemsGiven == LeaguePrize());
  ExpectThePrizeArrivesOnce(gems);
}

INSTANTIATE_TEST_SUITE_P(EachRequest, RankingFaults,
                         testing::Values("/rb/maintenance", "/rb/stage", "/rb/user", "/rb/user/update", "/rb/rc",
                                         "/rb/ranking"));

TEST_F(RankingLobby, TheListShowsWhatIsAtStakeAndNamesAsTyped) {
  // Place 3 is the last to go up and place 20 the first to go down, both included. Clearing
  // Order4_10ItemId2 leaves place 4 with one prize icon instead of two.
  Tables().RankingBattleData[0].ClassUpOrder = 3;
  Tables().RankingBattleData[0].ClassDownOrder = 20;
  Tables().RankingBattleData[0].Order4_10ItemId2 = 0;
  // The places sit on the edges of the bands. Of the two that are no real place, 0 gets no band
  // while -1 counts as going down.
  const struct {
    int order;
    const char* band;
    int prizes;
  } lines[] = {{3, "Going up", 2}, {4, "", 1}, {11, "", 0}, {20, "Going down", 0}, {0, "", 0}, {-1, "Going down", 0}};
  RankingData list;
  for (const auto& line : lines) {
    list.ListUser.push_back(
        {.UserName = "<size=99>Rex", .ClassOrder = line.order, .ComradeId = line.order, .ComradeEvolution = 77});
  }
  network.payloads["/rb/ranking"] = ToJson(list).Dump();
  Enter();
  Open();
  // Both tabs are given the same payload, so the second round shows that tab 1 itself leaves out
  // bands and prizes but keeps names and icons.
  for (const bool isLast : {false, true}) {
    if (isLast) ChooseTab(1);
    for (int i = 0; i < std::ssize(lines); ++i) {
      SCOPED_TRACE(lines[i].order);
      Node& cell = Find<RankingBattleScroll>().GetItem(i)->GetNode();
      Node* band = cell.FindDescendant("statusText");
      EXPECT_EQ(band->IsActiveInHierarchy() ? TextOf(band) : "", isLast ? "" : lines[i].band);
      EXPECT_EQ(std::ranges::count_if(cell.GetComponentsInChildren<ItemCountIcon>(), &Component::IsActiveAndEnabled),
                isLast ? 0 : lines[i].prizes);
      EXPECT_EQ(TextOf(cell.FindDescendant("nameText")), "<size=99>Rex");
      EXPECT_TRUE(cell.FindDescendant("characterIconImage")->IsActiveSelf());
    }
  }

  // An answer for the tab that has been left is dropped.
  TabRow& tabs = *Visible("tabRow")->GetComponent<TabRow>();
  network.heldPath = "/rb/ranking";
  tabs.Select(0);
  Converse();
  network.heldPath = "";
  network.payloads["/rb/ranking"] = R"({"lu":[]})";
  // Tab 1 gets its empty list before the held answer for tab 0 is released. Were the late one
  // used, its rows would replace the text for an empty list.
  tabs.Select(1);
  Converse();
  network.Release();
  Converse();
  EXPECT_TRUE(Visible("noneUserText") && !Visible("loadIcon"));
}

TEST_F(RankingLobby, OnlyTheClassesOnOfferAreListedAndChampionsHaveSpecialRules) {
  Enter();
  Ranking().SetRankingClass(RankingClass::CompetG);
  network.payloads["/rb/rc"] = R"({"rc":15})";
  // Held so that the class list is asked for before the lobby knows it; the press must then wait
  // behind the loading dialog and finish on release.
  network.heldPath = "/rb/rc";
  Open();
  EXPECT_TRUE(Visible("skillPanel") && Visible("competImage"));
  Press("classInfoButton");
  EXPECT_TRUE(Visible("loadingDialog")) << "the classes on offer are not known yet";
  network.Release();
  Converse();
  EXPECT_FALSE(Visible("loadingDialog"));
  ChooseTab(1);
  EXPECT_EQ(Find<RankingBattleClassScroll>().MaxItemCount(), 3);
  Dismiss();

  ChooseTab(1);
  EXPECT_FALSE(Visible("skillPanel") || Visible("startButton"));
  Press("otherClassButton");
  auto& chooser = Find<RankingBattleSelectOtherClassScroll>();
  EXPECT_EQ(chooser.MaxItemCount(), 15);
  EXPECT_FALSE(Visible("youObject"));
  // Indexes run from 0 to 14, with the lowest class last, so 13 is the one just above Beginner.
  Press(chooser.GetItem(13)->GetNode());
  EXPECT_EQ(TextOf("rannkingClassName"), "Bronze");
  Dismiss();

  // A new league may offer other classes.
  Skip(Ranking().GetRankingBattleNextTime() + 1);
  network.payloads["/rb/rc"] = R"({"rc":12})";
  Open();
  Press("classInfoButton");
  EXPECT_EQ(Find<RankingBattleClassScroll>().GetNode().Size(), Vec2(524, 679));
}

TEST_F(RankingLobby, DopingFollowsThePurseTheDiscountAndTheClock) {
  Enter();
  // One gem short of the full price of 1000, so the first press on buy starts nothing.
  Item(Gem).Set(999);
  Ranking().StartDopingEffect(TestServer::Minute);
  Open();
  EXPECT_TRUE(Visible("dopingObject")) << "it was bought before the lobby was ever opened";
  Skip(TestServer::Minute);
  Press("shopButton");
  Node& doping = *Visible("rankingBattleDopingPanel");
  Node& buy = *doping.FindDescendant("buyButton");
  Press(buy);
  EXPECT_FALSE(Ranking().IsDopingEffect());

  Boost(SpecialStatusType::RankingBattleShopDiscount, TestServer::Minute);
  // The panel is already open, and its price must follow the boost without being reopened. At 650,
  // the 999 gems leave the 349 checked below.
  EXPECT_EQ(TextOf(doping.FindDescendant("priceText")), "650");
  EXPECT_TRUE(Visible("shopIcon"));
  Press(buy);
  Dismiss();
  EXPECT_EQ(Count(Gem), 349);
  EXPECT_TRUE(Visible("dopingObject") && Shows("29:5"));
  // Enough for another purchase even at full price, yet nothing may be taken while the effect is
  // still running.
  Item(Gem).Set(1000);
  Press(buy);
  EXPECT_EQ(Count(Gem), 1000);

  // Thirty minutes outlast both the effect and the one-minute discount. The price is back at 1000,
  // which the purse just covers.
  Skip(30 * TestServer::Minute);
  engine.Wait(1.5);
  EXPECT_FALSE(Visible("dopingObject") || Visible("shopIcon"));
  EXPECT_EQ(TextOf(doping.FindDescendant("priceText")), "1000");
  Press(buy);
  EXPECT_EQ(Count(Gem), 0);
}

TEST_F(RankingLobby, AnOfferSellsOncePerLineup) {
  const auto offer = [](int id, int item, int price) {
    return RankingShopMasterData{.Id = id,
                                 .Group1 = id,
                                 .GroupCount = 1,
                                 .SaleItemId = item,
                                 .SaleItemCount = 2,
                                 .UseItemId = Define::ItemId(Gem),
                                 .UseItemCount = price};
  };
  Tables().RankingShopData = {offer(1, Define::ItemId(GuardianOrb), 100), offer(2, Define::ItemId(LargeGold), 60),
                              offer(3, Tables().WeaponStatus.front().Id, 10)};
  Tables().RankingShopData.push_back(offer(4, Define::ItemId(ChallengeDungeonTicket), 10));
  Tables().RankingShopData.front().SaleItemCount = 3000;
  Enter();
  Item(Gem).Set(150);
  const double orbs = Count(GuardianOrb);
  Open();
  Press("shopButton");
  EXPECT_TRUE(Shows("2h of Gold") && Visible("statusObject") && !Visible("updateLineupButton"));
  // Index 0 is taken by an entry that is none of the offers above. The three usable ones follow at
  // 1 to 3, and the dungeon ticket is left out.
  EXPECT_EQ(Find<RankingBattleShopScroll>().MaxItemCount(), 4) << "a ticket for a locked dungeon is of no use";
  const auto part = [](int index, std::string_view name) {
    return Find<RankingBattleShopScroll>().GetItem(index)->GetNode().FindDescendant(name);
  };
  const auto buy = [part](int index) { return part(index, "buyButton"); };
  EXPECT_EQ(TextOf(part(1, "countText")), NumeralEx(3000).ToString());
  Press(*buy(1));
  Dismiss();
  EXPECT_EQ(Count(Gem), 50);
  EXPECT_EQ(Count(GuardianOrb), orbs + 3000);
  // The first offer took 100 of the 150 gems, and the 50 left do not cover the 60 this one costs.
  EXPECT_FALSE(buy(2)->GetComponent<CommonButton>()->IsEnable());
  ExpectCountersCatchUp();
  Dismiss();
  // Closing and reopening the shop must not put the sold offer back on sale; only a new lineup
  // does.
  Press("shopButton");
  EXPECT_FALSE(buy(1)->IsActiveSelf());

  Boost(SpecialStatusType::AdSkip, TestServer::Day);
  Boost(SpecialStatusType::RankingBattleShopReflesh, TestServer::Day);
  Press("updateLineupButton");
  EXPECT_TRUE(buy(1)->IsActiveSelf());
  const CommonButton& refresh = *Visible("updateLineupButton")->GetComponent<CommonButton>();
  // A refresh locks the button for six hours. After one hour and 5 seconds it shows 04:59:5 and a
  // last digit, and five more hours free it.
  Skip(TestServer::Hour + 5);
  EXPECT_TRUE(Shows("04:59:5") && !refresh.IsEnable());
  Skip(5 * TestServer::Hour);
  EXPECT_TRUE(refresh.IsEnable());
}

}  // namespace
}  // namespace Vessil::MainGame::UI
