/*
 * Plays through the adventure tab in a running scene: picking comrades, sending and collecting,
 * the announcement of new areas and the ring of area panels. The fixture enters the game, opens
 * four comrades and then the tab; tests tap nodes by name or by position and wait for the
 * animations. State is checked on both sides, in the texts and buttons on screen and in the
 * adventure and item controllers behind them.
 */
#include <gmock/gmock.h>

#include "hub/UIManager.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "rules/PlayerControllers.h"
#include "screens/adventure/UIAdventureContent.h"
#include "support/GameSceneFixture.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr int Minute = 60, Hour = 60 * Minute;

/// The adventure tab, with comrades 1 to 4. The first area suits comrade 1, and does not suit comrade 4.
class AdventureTest : public Testing::GameSceneFixture {
 protected:
  AdventureTest() {
    Enter();
    for (int id = 1; id <= 4; ++id) Player().ComradeStatusController().GetComrade(id)->Open();
    OpenTab();
  }

  // Also used to come back to the tab, which is when newly opened areas are announced. The wait
  // lets the tab settle before anything is tapped.
  void OpenTab() {
    scene->Hub().ChannelButtonManager().ForceChangeChannel(ChannelType::Dungeon, 1);
    engine.Wait(0.5);
  }
  UIAdventureContent& Tab() { return *engine.Scene().GetComponentInChildren<UIAdventureContent>(); }
  AdventureCarousel& Ring() { return *Tab().GetNode().GetComponentInChildren<AdventureCarousel>(); }
  AdventureDataController& Adventures() const { return Player().AdventureDataController(); }
  // Ids start at 1 and the list at 0; at() throws for an area that does not exist.
  AdventureData& Area(int id) const { return *Adventures().AdventureDataList().at(id - 1); }
  void Send(int area, std::vector<int> comrades) const {
    Area(area).SetMember(std::move(comrades));
    Area(area).StartAdventure();
  }
  // Counts from 1 in the order in which the children are found, and waits after the tap so that
  // the next one meets a settled screen.
  template <class T>
  void TapNth(const Component& parent, int number) {
    engine.Tap(parent.GetNode().GetComponentsInChildren<T>().at(number - 1)->GetNode());
    engine.Wait(0.6);
  }
  void Pick(int comrade) { TapNth<AdventureComradeSelectButton>(Tab().AdventureComradeSelectDialog(), comrade); }
  // The ASSERT guards the lookup below but leaves just this helper when it fails.
  void DismissNewArea(std::string_view name) {
    ASSERT_TRUE(Visible("newEreaObject"));
    EXPECT_EQ(Visible("newEreaObject")->FindDescendant("stageNameText")->GetComponent<TextEx>()->Text(), name);
    Back();
    Back();
    engine.Wait(0.5);
  }
  // Adding the needed count opens the area in the rules; the tab has to be opened again to
  // announce it, and the announcement must be dismissed before other taps.
  void OpenSecondArea() {
    Adventures().AddItemCount(Area(2).OpenItemCount());
    OpenTab();
    DismissNewArea(Area(2).Name());
  }
};

TEST_F(AdventureTest, ThePickerTakesTwoFreeComradesAndTheirHaulIsPaid) {
  OpenSecondArea();
  // The 0 is an empty place. Comrade 3 is now bound to the second area and cannot be picked for
  // the first.
  Area(2).SetMember({3, 0});
  Tap("button");
  // One who has not joined, one who is elsewhere, two who can go, and a third.
  for (const int comrade : {5, 3, 4, 1, 2}) Pick(comrade);
  EXPECT_THAT(Area(1).AdventureComradeList(), testing::ElementsAre(4, 1));
  EXPECT_TRUE(Shows("No more comrades"));
  EXPECT_TRUE(Shows("+40%") && Shows("-15%") && Shows("(87/h)"));

  // Sends the two off. The pick that follows must no longer change the party.
  Tap("okButton");
  Back();
  engine.Wait(0.2);
  Pick(1);
  EXPECT_THAT(Area(1).AdventureComradeList(), testing::ElementsAre(4, 1));
  EXPECT_FALSE(Tab().StartEndButton().IsEnable());

  Skip(Hour);
  Tap("button");
  // The tab closes right after the tap, and the haul must be paid all the same: one hour at 87 an
  // hour. The total also holds the count that OpenSecondArea added.
  Tab().Close();
  EXPECT_EQ(Player().ItemStatusController().GetItemStatusData(ItemType::CleanShell)->Quantity(), 87);
  EXPECT_EQ(Adventures().TotalItemCount(), Area(2).OpenItemCount() + 87);
  OpenTab();
  EXPECT_TRUE(Visible("adventureSelectPanel"));
}

TEST_F(AdventureTest, AreasThatOpenTogetherAreAnnouncedInTurnEvenIfTheTabCloses) {
  // Reaching the count for area 4 passes those of 2 and 3 as well, so three announcements wait.
  // The tab is left after the first; on return the other two follow, and the first is not
  // repeated.
  Adventures().AddItemCount(Area(4).OpenItemCount());
  OpenTab();
  DismissNewArea(Area(2).Name());
  scene->Hub().ChannelButtonManager().ForceChangeChannel(ChannelType::LevelUpStatus);
  OpenTab();
  DismissNewArea(Area(3).Name());
  DismissNewArea(Area(4).Name());
  EXPECT_FALSE(Tab().IsOpenDialog());
  EXPECT_EQ(std::ranges::count_if(Ring().Panels(), &AdventurePanel::IsOpen), 4);
}

TEST_F(AdventureTest, TheAllButtonWatchesTheClockWhileAnotherAreaIsIdle) {
  OpenSecondArea();
  Send(2, {2, 0});
  // Area 1 stays idle, so sending is still on offer. The button has to change at five minutes with
  // nothing but the clock moving.
  Skip(4 * Minute);
  EXPECT_TRUE(Shows("Send All"));
  Skip(Minute);
  EXPECT_TRUE(Shows("Collect All"));

  // A clock that is set back takes nothing away for good.
  Skip(-Hour);
  EXPECT_TRUE(Shows("Send All"));
  // The clock now stands 5 - 60 + 120 = 65 minutes after the departure, and the haul counts from
  // there.
  Skip(2 * Hour);
  Tap("allButton");
  EXPECT_FALSE(Area(2).IsAdventure());
  EXPECT_GT(Player().ItemStatusController().GetItemStatusData(ItemType::ShiningOre)->RealQuantity(), 48);
}

TEST_F(AdventureTest, SendAllFollowsThePickerHoweverThatCloses) {
  Area(1).SetMember({1, 0});
  Tap("allButton");
  const auto& depart = *Visible("okButton")->GetComponent<CommonButton>();
  // Comrade 1 is already in the party, so the first pick takes it out and the second puts it back.
  // The two rounds close the picker in different ways, and both must update the button and the
  // hint.
  for (const bool hasComrade : {false, true}) {
    Tap("adventureAllSelectButtonList1");
    Pick(1);
    hasComrade ? Back() : Tap("closeButton");
    EXPECT_EQ(depart.IsEnable(), hasComrade);
    EXPECT_EQ(Shows("Pick comrades"), !hasComrade);
  }
  Tap("okButton");
  engine.Wait(3);
  EXPECT_TRUE(Area(1).IsAdventure());
  EXPECT_FALSE(Visible("adventureAllSelectDialog"));
}

TEST_F(AdventureTest, TheRingHasNoEndsAndTurnsTheShorterWay) {
  const Node& content = *Ring().GetNode().FindDescendant("content");
  // By the counter that is tapped, the page that it leads to. Halfway round, it goes right.
  for (const auto& [area, page] : {std::pair{6, -1}, {3, 2}, {5, 4}, {1, 6}, {2, 7}, {1, 6}}) {
    TapNth<AdventureCounter>(Tab(), area);
    EXPECT_EQ(Ring().Central().AdventureData().Id(), area);
    EXPECT_EQ(content.Position().x, -AdventureCarousel::PositionSpace * static_cast<float>(page));
  }
}

}  // namespace
}  // namespace Vessil::MainGame::UI
