/*
 * Tests the home list of hero statuses, placed on its own with a channel bar instead of inside the
 * full game scene. ShowHome boots the player, fills the list and must come after any change to
 * tables or saves. Taps and holds then go to screen points, and the outcome is read from the
 * player's status data, the row order and the texts. The last two tests walk through the
 * reincarnation dialog up to the point where the game leaves for its loading scene.
 */
#include <gmock/gmock.h>

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "screens/home/ReincarnationStatusPanel.h"
#include "support/PlayerFixture.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/screen/SceneManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {
namespace {

using testing::ElementsAre;
using enum HeroStatusPanelType;

class HomeListTest : public Testing::PlayerFixture {
 protected:
  void ShowHome() {
    Boot();
    list = &Place<HeroStatusPanelManager>("HomeList");
    list->Initialize(*player);
    Place<ChannelButtonManager>("ChannelBar");
    Settle();
  }
  // Casts one enum to the other, so it works only for types whose numbers agree in both.
  HeroLevelUpStatusData& Status(HeroStatusPanelType type) const {
    return player->HeroStatusController().GetLevelUpData(static_cast<HeroStatusType>(type));
  }
  // Takes a point and not a node, so the press stays where it is even if the rows beneath it
  // change.
  void Hold(Vec2 point, double seconds) {
    engine.Press(point);
    engine.Wait(seconds);
    engine.Release();
    Settle();
  }
  Vec2 ButtonAt(int index) const { return list->GetItem(index)->Button().GetNode().WorldRect().Center(); }
  static Vec2 ButtonIn(std::string_view row) { return Visible(row)->FindDescendant("button")->WorldRect().Center(); }

  /// Makes the first level-up enough for the next life, and opens the dialog.
  void OpenReincarnation(int livesBefore) {
    for (auto& row : Tables().ReincarnationData) row.PossibleReincarnationHeroLevel = 4;
    // The count has to be saved before ShowHome, because the row looks different on a first life:
    // the lock cover is expected only when there were earlier lives.
    DataStore::Reincarnation::SaveReincarnationCount(livesBefore);
    ShowHome();
    list->SetPosition(Reincarnation, false);
    Shot("row-locked");
    EXPECT_EQ(Visible("lockCover") != nullptr, livesBefore > 0);
    for (int i = 0; i < 10; ++i) Status(Attack).LevelUp();
    list->SetPosition(Reincarnation, false);
    Settle();
    Shot(fmt::format("row{}", livesBefore));
    engine.Tap(list->ReincarnationStatusPanel().Button().GetNode());
    Settle();
    ASSERT_TRUE(list->IsOpenDialog());
  }
  // Not a mere query: it taps the screen, then waits up to half a second for the loading scene.
  // Calling it twice means tapping twice.
  bool HasLeft() {
    engine.Tap(Vec2{320, 60});
    return engine.WaitUntil([] { return Director::I().Scene().CheckScene(SceneName::GameLoading); }, 0.5);
  }

  HeroStatusPanelManager* list = nullptr;
};

TEST_F(HomeListTest, ATapBuysOneLevelOrSaysWhatIsLacking) {
  ShowHome();
  const double price = Status(Attack).Gold().GetValueD();
  const TextEx& priceText = *list->GetItem(0)->GetNode().FindDescendant("goldText")->GetComponent<TextEx>();
  EXPECT_EQ(priceText.GetColor(), ColorDefine::Red);
  // Gold equal to the price must be enough, so the label turns white at the boundary and the
  // purchase leaves exactly 0.
  Item(ItemType::Gold).Set(price);
  EXPECT_EQ(priceText.GetColor(), Color::White());
  engine.Tap(ButtonAt(0));
  engine.Wait(0.15);
  Shot("home");
  EXPECT_EQ(Status(Attack).Level(), 2);
  EXPECT_EQ(Count(ItemType::Gold), 0);
  EXPECT_TRUE(Shows("Lv.2"));
  EXPECT_FALSE(Shows("Not enough gold"));

  engine.Tap(ButtonAt(0));
  EXPECT_EQ(Status(Attack).Level(), 2);
  EXPECT_TRUE(Shows("Not enough gold"));
  engine.Wait(1);
  EXPECT_FALSE(Visible("levelUpEffect"));
}

// Each half holds a different status, so both start from an untouched level. Five seconds bring
// about 96 levels without the option and about 250 with it; the gold is too plentiful to be the
// limit.
TEST_F(HomeListTest, AHoldGathersSpeedOnlyWithTheOption) {
  ShowHome();
  Give(ItemType::Gold, 1e30);
  player->UserStatusManager().SetHighSpeedLevelUpFlag(false);
  Hold(ButtonAt(2), 5);
  EXPECT_NEAR(Status(HitPointRecovery).Level(), 96, 4);
  player->UserStatusManager().SetHighSpeedLevelUpFlag(true);
  Hold(ButtonAt(1), 5);
  EXPECT_NEAR(Status(HitPoint).Level(), 30 + 60 + 120 + 40, 30);
}

TEST_F(HomeListTest, AHoldThatReachesTheCapBuysNothingOfTheStatusThatTakesItsPlace) {
  // A cap of 102 is low enough to be reached during the hold. The capped row then moves to the end
  // and hit point recovery slides under the finger, where the continuing press must not buy
  // anything.
  Tables().LevelUpStatus[1].LevelLimit = 102;
  ShowHome();
  Give(ItemType::Gold, 1e30);
  Hold(ButtonAt(1), 5);
  EXPECT_TRUE(Status(HitPoint).IsLevelMax());
  EXPECT_EQ(Status(HitPointRecovery).Level(), 1);
  EXPECT_EQ(list->HeroStatusPanelTypeList().back(), HitPoint);
  list->SetPosition(HitPoint, false);
  Shot("capped");
}

TEST_F(HomeListTest, RowsJoinAsTheyOpen) {
  ShowHome();
  // The row is not in the list yet, so the callback must not run.
  list->SetPosition(BrillianceAttack, false, [] { ADD_FAILURE(); });
  Give(ItemType::BoiledMackerel, 15);
  Give(Tables().GuardianStatus[0].Id);
  while (!Status(AttackSpeed).IsOpen()) Status(Attack).LevelUp();
  EXPECT_THAT(list->HeroStatusPanelTypeList(),
              ElementsAre(Attack, HitPoint, HitPointRecovery, AttackSpeed, GuardianAttack, BrillianceAttack,
                          CriticalRate, CriticalAttack, SuperCriticalRate, SuperCriticalAttack));

  bool isThere = false;
  list->SetPosition(GuardianAttack, true, [&] { isThere = true; });
  ASSERT_TRUE(engine.WaitUntil([&] { return isThere; }));
  Shot("brilliance");
  // The first tap spends 10 of the 15 mackerel, which leaves the 5/10 on the label, and the second
  // is refused.
  for (int taps = 0; taps < 2; ++taps) engine.Tap(ButtonIn("brillianceAttackStatusPanel"));
  EXPECT_EQ(player->HeroStatusController().BrillianceAttackLevel(), 1);
  EXPECT_TRUE(Shows("5/10"));
  EXPECT_TRUE(Shows("Not enough boiled mackerel"));
}

TEST_F(HomeListTest, TheFirstReincarnationIsWatchedToTheEndAndCannotBeLeft) {
  OpenReincarnation(0);
  Tap("nextButton");
  Tap("backButton");
  Shot("page1");
  Tap("nextButton");
  Tap("nextButton");
  // The confirming button is held back until the page has played out; skipping brings it forward.
  EXPECT_FALSE(Visible("bottuon"));
  Tap("skipButton");
  Shot("page3");
  Tap("bottuon");
  EXPECT_FALSE(DataStore::Reincarnation::LoadReincarnationReset());
  // On the last page of a first reincarnation Back is ignored, and nothing is marked as reset
  // until the choice is made.
  Back();
  EXPECT_TRUE(Visible("bottuon"));
  EXPECT_FALSE(DataStore::Reincarnation::LoadReincarnationReset());
  constexpr int Items[] = {100001, 200001, 400001, 500001};
  for (const int id : Items) Give(id, 3);
  Tap("bottuon");
  Tap("noButton");
  for (const int id : Items) EXPECT_EQ(player->GetLevelUpItemData(id)->Level(), 2) << "the old life is remembered so";
  EXPECT_TRUE(DataStore::Reincarnation::LoadReincarnationReset());
  EXPECT_FALSE(DataStore::Reincarnation::LoadAfterReincarnationTutorial());

  // For 11 steps of 0.6 seconds the back key, a call to Open and a tap all try to end the scene.
  // None may succeed before the hint to tap appears.
  for (int step = 0; step < 11; ++step) {
    engine.PressBack();
    list->Open(-1);
    engine.Tap(Vec2{320, 60});
    engine.Wait(0.6);
    ASSERT_TRUE(list->IsOpenDialog() && Visible("screenButton") && !Visible("tapHint"));
    Shot(fmt::format("life{:02}", step));
  }
  ASSERT_TRUE(engine.WaitUntil([] { return Visible("tapHint"); }));
  engine.Wait(0.3);
  Shot("life11");
  EXPECT_TRUE(HasLeft());
}

TEST_F(HomeListTest, ALaterReincarnationMayBeDeclinedOrSkipped) {
  OpenReincarnation(1);
  // With an earlier life behind the player, Back on the first page closes the dialog, unlike the
  // first time.
  Tap("backButton");
  EXPECT_FALSE(list->IsOpenDialog());
  engine.Tap(list->ReincarnationStatusPanel().Button().GetNode());
  Tap("nextButton");
  ASSERT_TRUE(engine.WaitUntil([] { return Shows(Localization::GetText("Reincarnation/Reincarnation_2_2")); }));
  engine.Wait(3);
  Shot("page2");
  Tap("nextButton");
  Tap("skipButton");
  Tap("bottuon");
  Tap("yesButton");
  EXPECT_TRUE(DataStore::Reincarnation::LoadAfterReincarnationTutorial());
  // The first tap only jumps to the end of the animation, where the hint is showing; the second
  // one leaves.
  EXPECT_FALSE(HasLeft());
  EXPECT_TRUE(Visible("heroAnimation") && Visible("tapHint"));
  EXPECT_TRUE(HasLeft());
}

}  // namespace
}  // namespace Vessil::MainGame::UI
