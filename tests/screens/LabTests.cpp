/*
 * Tests research on special moves in the lab, mostly through its dialog and partly by calling the
 * rules directly. OpenLab gives all levels the same price and chance before the scene is entered,
 * so shell counts can be worked out by hand: 35 shells pay for three attempts and leave 5. The
 * chance passed in decides whether an attempt succeeds or fails.
 */
#include "mainscreen/frame/ChannelButtonManager.h"
#include "screens/training/UIOtherManager.h"
#include "support/GameSceneFixture.h"

namespace Vessil::MainGame::UI {
namespace {

class LabTest : public Testing::GameSceneFixture {
 protected:
  /// Every level costs 10 shells; the player has 35, and the first move.
  void OpenLab(float successPercent) {
    for (auto& row : Tables().ResearchData) {
      for (ResearchDetailData& level : row.DetailDataList) {
        // Of the last two values, 12.5 is what a failure adds to the chance and 10 is the size of
        // the consolation at level 0.
        level = {{{Define::ItemId(ItemType::CleanShell), 10}}, successPercent, 12.5f, 10};
      }
    }
    Enter();
    Player().AddItem(Move(0).Id(), 1, PaymentType::Free);
    Shells().Add(35, PaymentType::Free);
    engine.Scene().GetComponentInChildren<ChannelButtonManager>()->ForceChangeChannel(ChannelType::Other, 1);
    engine.Wait(0.5);
  }

  ResearchData& Move(int index) const { return *Player().ResearchDataController().ResearchDataList()[index]; }
  ItemStatusData& Shells() const { return *Player().ItemStatusController().GetItemStatusData(ItemType::CleanShell); }
  UIOtherManager& Channel() { return *engine.Scene().GetComponentInChildren<UIOtherManager>(); }
  bool HasBadge() { return Channel().LabButton().Badge()->GetNode().IsActiveSelf(); }
  void OpenRow(int index) {
    engine.Tap(Channel().UILabContent().GetItem(index)->GetFrontResearchButton()->GetNode().WorldRect().Center());
    engine.Wait(0.6);
  }
};

TEST_F(LabTest, ASuccessRaisesTheMoveAndCannotBeTappedAwayUnseen) {
  OpenLab(100);
  OpenRow(0);
  Tap("startResearchButton");
  EXPECT_EQ(Move(0).Level(), 1);
  EXPECT_EQ(Shells().Quantity(), 25);
  // Impatient taps while the result is still playing must not close the dialog; once it has been
  // shown, a single Back does.
  for (int i = 0; i < 3; ++i) Back();
  engine.Wait(2);
  EXPECT_TRUE(Channel().IsOpenDialog());
  Back();
  engine.Wait(0.4);
  EXPECT_FALSE(Channel().IsOpenDialog());

  Back();
  // Nine shells are one short of an attempt, so the badge can only mean the lab's own level. After
  // that is raised the badge goes out, and the tenth shell lights it again.
  Shells().Set(9);
  EXPECT_TRUE(HasBadge()) << "for the lab's own level";
  Tap("itemPointLevelUpButton");
  EXPECT_EQ(Player().ResearchDataController().ResearchLevel(), 1);
  EXPECT_FALSE(HasBadge());
  Shells().Add(1, PaymentType::Free);
  EXPECT_TRUE(HasBadge());
}

// A chance of 0 makes the failure certain, and the raised chance must still be there when the
// dialog returns to its start.
TEST_F(LabTest, AFailureRaisesTheChanceAndShowsItsConsolation) {
  OpenLab(0);
  OpenRow(0);
  Tap("startResearchButton");
  engine.Wait(4);
  EXPECT_EQ(Move(0).Level(), 0);
  EXPECT_TRUE(Shows(" 0% → 12.5%"));
  Back();
  engine.Wait(1);
  EXPECT_TRUE(Shows("Research Leftovers"));
  Back();
  EXPECT_EQ(Visible("startResearchButton")->FindDescendant("successRateText")->GetComponent<TextEx>()->Text(), "12.5%");
}

TEST_F(LabTest, TheConsolationGrowsWithTheLevelAndTheBoostAndIsGrantedAtOnce) {
  // The chance is far below zero so that the 12.5 added by each failure never brings a success
  // within reach.
  OpenLab(-1000);
  const auto attempt = [&] {
    // Attempt returns an empty result when it cannot be paid, in which case value would throw. The
    // items are checked right away because they must already be granted.
    const std::vector items = LabRules::Attempt(Move(0), Player()).value().consolation;
    int count = 0;
    for (const AddItemData& item : items) {
      count += item.IntCount();
      EXPECT_TRUE(Player().GetItemStatusData(item.Id)->Has());
      EXPECT_LE(Player().GetItemStatusData(item.Id)->Rarity(), RarityType::Rare);
    }
    return count;
  };
  EXPECT_EQ(attempt(), 10);
  Move(0).ResearchLevelUp();
  EXPECT_EQ(attempt(), 15);
  Player().UserStatusManager().GetData(SpecialStatusType::ResearchFailureRewardUp)->AddCount(100);
  EXPECT_EQ(attempt(), 17);
  // Three attempts have cost 30 of the 35 shells, so the fourth is refused and the last 5 stay.
  EXPECT_FALSE(LabRules::Attempt(Move(0), Player()));
  EXPECT_EQ(Shells().Quantity(), 5);
}

TEST_F(LabTest, AMoveThatIsNotOwnedOpensButCannotStartUntilItArrives) {
  OpenLab(100);
  OpenRow(1);
  Tap("startResearchButton");
  EXPECT_EQ(Shells().Quantity(), 35);
  // The move arrives while its dialog is open, and the same button must work without reopening.
  Player().AddItem(Move(1).Id(), 1, PaymentType::Free);
  Tap("startResearchButton");
  EXPECT_EQ(Move(1).Level(), 1);

  // Closing and reopening without a wait must not bring the old dialog back.
  Channel().Close();
  Channel().Open(1);
  EXPECT_FALSE(Channel().IsOpenDialog());
  EXPECT_FALSE(Visible("researchDialog"));
}

}  // namespace
}  // namespace Vessil::MainGame::UI
