/*
 * Plays the dungeon tab in a full game scene: choosing a floor, skipping runs for tickets, the
 * jump animation, the reward dialogs and the start of a challenge. The fixture prepares a gold
 * mine and brings its panel to the centre, and the tests then act on whichever cell is central.
 * Because the list recycles its cells and the dialogs animate, the tests tap at chosen moments and
 * check that floor, tickets and callbacks come out the same.
 */
#include <gmock/gmock.h>

#include "hub/UIManager.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "rules/PlayerControllers.h"
#include "screens/dungeon/UIDungeonManager.h"
#include "screens/dungeon/dialogs/ChallengeDungeonRewardDialog.h"
#include "screens/dungeon/panels/DungeonLevelSelectPanel.h"
#include "support/GameSceneFixture.h"

namespace Vessil::MainGame::UI {
namespace {

/// The dungeon tab, open on a gold mine whose first three floors are cleared.
class DungeonTest : public Testing::GameSceneFixture {
 protected:
  // The mission number and the cleared floors are set before the list is refreshed, because the
  // list was already built when the scene was entered. Three cleared floors make floor 4 the
  // highest that can be chosen, while the selection starts at 1.
  DungeonTest() {
    Enter();
    Player().MissionDataController().SetMissionNumber(31);
    Mine().DungeonJump(3);
    Mine().SetSelection(1);
    List().Reflesh();
    Bar().ForceChangeChannel(ChannelType::Dungeon, 0);
    engine.Wait(0.5);
  }

  ChannelButtonManager& Bar() const { return scene->Hub().ChannelButtonManager(); }
  UIDungeonContent& List() { return *engine.Scene().GetComponentInChildren<UIDungeonContent>(); }
  DungeonDialog& Dialogs() { return *engine.Scene().GetComponentInChildren<DungeonDialog>(); }
  // The cast throws if the central cell is of another kind, so this serves only while a dungeon
  // with floors to choose is in the centre.
  DungeonLevelSelectPanel& Panel() { return dynamic_cast<DungeonLevelSelectPanel&>(*List().Central()); }
  DungeonData& Mine() const { return *Player().DungeonDataController().GetStatusData(DungeonType::GoldDungeon); }
  ItemStatusData& Tickets() const {
    return *Player().ItemStatusController().GetItemStatusData(ItemType::GoldDungeonTicket);
  }
  void Boost(SpecialStatusType type) const { Player().UserStatusManager().GetData(type)->AddCount(9999); }
  void TapOnPanel(std::string_view name) {
    engine.Tap(*Panel().GetNode().FindDescendant(name));
    engine.Wait(0.6);
  }
  // Stops at the question. Tickets are spent only when the caller confirms it.
  void AskToSkip() {
    Boost(SpecialStatusType::DungeonSkip);
    Mine().SetDungeonSkip(true);
    TapOnPanel("startButton");
  }
};

TEST_F(DungeonTest, OnlyTheOkButtonSpendsTicketsOnASkip) {
  Tickets().Set(5000);
  // Tries both ways of declining, the back key and a tap outside. The pause after each would
  // expose a payment that is made late.
  for (const auto& leave : std::vector<Action<>>{[&] { Back(); }, [&] { engine.Tap(Vec2{20, 20}); }}) {
    AskToSkip();
    EXPECT_TRUE(Shows("1000/1000"));
    leave();
    engine.Wait(1);
    EXPECT_EQ(Tickets().RealQuantity(), 5000);
    EXPECT_FALSE(List().IsOpenDialog());
  }

  AskToSkip();
  Tap("okButton");
  // One run costs 1000 tickets, so 5000 become 4000.
  EXPECT_EQ(Tickets().RealQuantity(), 4000);
  EXPECT_TRUE(engine.WaitUntil([] { return Visible("normalDungeonRewardDialog"); }, 3));
}

TEST_F(DungeonTest, ThePassTurnsTheDaysVideosIntoSkippedRunsThatCountAsOneClear) {
  std::vector<int> clears;
  Mine().OnDungeonClear.Subscribe(&listener, [&](int count) { clears.push_back(count); });
  Boost(SpecialStatusType::AdSkip);
  const auto run = Player().DungeonDataController().GetDungeonReward(DungeonType::GoldDungeon, 1, 4);
  // Worked out before the stages advance, because the amount depends on the gold earned in a
  // second at that time. The dialog must show what was paid and not a later conversion.
  const INumeralEx reward = Player().ItemStatusController().GetItemStatusData(run.ItemId)->GetCount(run.ItemCount);
  AskToSkip();
  EXPECT_TRUE(Shows("4/4"));
  Tap("okButton");
  StageDataController& stages = Player().StageDataController();
  while (stages.StageId() < 30) stages.NextStage();  // A second's gold is more from here on, but not what was paid.
  engine.Wait(3);

  EXPECT_EQ(Tickets().RealQuantity(), 0);
  EXPECT_EQ(Mine().RemainingAdCount(), 0);
  // Four runs were skipped, yet listeners hear of a single clear with a count of 1.
  EXPECT_EQ(clears, std::vector{1});
  EXPECT_TRUE(Shows(reward.ToString()));
  EXPECT_FALSE(Panel().StartButton().IsEnable());
}

TEST_F(DungeonTest, TheChosenFloorStaysInRangeAndSurvivesRecycling) {
  EXPECT_FALSE(Panel().GetNode().FindDescendant("levelDownButton")->IsActiveSelf());
  engine.Press(Panel().GetNode().FindDescendant("levelUpButton")->WorldRect().Center());
  engine.Wait(1);
  engine.Release();
  // The hold would go on counting, but it stops at 4, one above the three cleared floors. That
  // floor has not been cleared, so the skip button disappears as well.
  EXPECT_EQ(Mine().SelectLevel(), 4);
  EXPECT_FALSE(Panel().GetNode().FindDescendant("dungeonSkipButton")->IsActiveSelf());

  // Every jump also changes the scenery, even one that lands on the same cell.
  for (const DungeonType type :
       {DungeonType::TreasureDungeon, DungeonType::ChallengeDungeon, DungeonType::MatatabiDungeon,
        DungeonType::BossRushDungeon, DungeonType::GoldDungeon}) {
    List().SetCenter(type);
    EXPECT_EQ(List().Central()->DungeonStatusData()->DungeonType(), type);
    EXPECT_EQ(Visible("scenery")->GetComponent<Image>()->GetSprite(), List().GetTextureList(type).front());
  }
  // The list has moved through other dungeons and back, so the cell was filled again. Going down
  // from 4 to 3 shows that the choice was kept, and the added ticket must not reset it.
  TapOnPanel("levelDownButton");
  Tickets().Add(1, PaymentType::Free);
  EXPECT_EQ(Mine().SelectLevel(), 3);
}

TEST_F(DungeonTest, TheJumpClosesOnceHoweverItIsEnded) {
  // While it opens, while it counts, over the message, and never.
  for (const double tapTime : {0.05, 0.35, 1.5, 6.0}) {
    SCOPED_TRACE(tapTime);
    int closed = 0;
    Mine().SetSelection(1);
    Dialogs().OpenDungeonJump(1, Panel(), [&] { ++closed; });
    engine.Wait(tapTime);
    // Taps only while the jump is still running, since the last case ends on its own before 6 s. A
    // later tap would reach the start button itself.
    if (closed == 0) engine.Tap(Panel().StartButton().GetNode().WorldRect().Center());
    engine.Wait(1);
    // An interrupted jump still arrives at the floor it was heading for.
    EXPECT_EQ(Mine().SelectLevel(), 4);
    EXPECT_FALSE(Panel().GetNode().SortingOrder());

    // With the jump gone, the back key must act on the tab and lead to the level up channel,
    // without a second call of the closing action.
    Back();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(Bar().ChannelType(), ChannelType::LevelUpStatus);
    Bar().ForceChangeChannel(ChannelType::Dungeon);
    engine.Wait(0.5);
  }
}

TEST_F(DungeonTest, SkippingAResultShowsItsFirstItemsAndItsCloseButton) {
  std::vector items(100, AddedItemData(Tickets(), 5, 0));
  // Only the first item has the amount 777, so seeing it proves that the skipped list rests at its
  // beginning.
  items.front() = AddedItemData(Tickets(), 777, 0);
  for (const double skipTime : {0.0, 1.5}) {
    Dialogs().OpenChallengeDialog(987, items);
    EXPECT_FALSE(Visible("closeButtonObject"));
    engine.Wait(skipTime);
    Tap("skipButton");
    EXPECT_TRUE(Shows("987") && Shows("777")) << skipTime;
    Tap("closeButtonObject");
  }

  Dialogs().OpenPreviousLifeDialog(items);
  // Looked at before any time passes, so the items are not out yet and their appearance is due to
  // the skip.
  EXPECT_FALSE(Shows("777"));
  Tap("skipButton");
  EXPECT_TRUE(Shows("777"));
  Tap("closeButtonObject");
  EXPECT_FALSE(scene->Hub().IsOpenDialog());
}

TEST_F(DungeonTest, TheChallengeBeginsAtItsFirstLevelHoweverFarTheLastOneWent) {
  HeroLevelUpStatusData& attack = Player().HeroStatusController().GetLevelUpData(HeroStatusType::Attack);
  attack.SetLevel(20'000);
  attack.LevelUp();
  DungeonData& challenge = *Player().DungeonDataController().GetStatusData(DungeonType::ChallengeDungeon);
  ASSERT_TRUE(challenge.IsOpen());
  challenge.SetSelection(30);
  List().SetCenter(DungeonType::ChallengeDungeon);
  engine.Wait(0.5);
  engine.Tap(*List().Central()->GetNode().FindDescendant("startButton"));
  engine.Wait(0.5);
  // The list being inactive shows that the challenge has begun. The earlier selection of 30 must
  // then have gone back to 1.
  EXPECT_FALSE(List().IsActiveAndEnabled());
  EXPECT_EQ(challenge.SelectLevel(), 1);
}

TEST(ChallengeResultTest, TheDamageCountsForWholeBounces) {
  // Time comes in whole bounces of 0.33 s with at least one: 0 and 3 items take 0.33 s, and 7
  // items take two bounces, 0.66 s.
  for (const auto& [items, seconds] : {std::pair{0, 0.33f}, {3, 0.33f}, {7, 0.66f}}) {
    EXPECT_NEAR(ChallengeDungeonRewardDialog::CountUpTime(items), seconds, 1e-4);
  }
}

}  // namespace
}  // namespace Vessil::MainGame::UI
