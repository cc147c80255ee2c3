/*
 * Tests research odds and the lab's opening and levels, with reloads in between to show which
 * results are saved.
 */
#include "rules/research/ResearchDataController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

class ResearchTest : public Testing::RulesFixture {
 protected:
  ResearchDataController& Lab() const { return player->ResearchDataController(); }
  ResearchData& First() const { return *Lab().ResearchDataList().front(); }
};

TEST_F(ResearchTest, FailuresAndBoostsRaiseTheChanceOfThePresentLevelOnly) {
  Boot();
  Give(400001);
  First().ResearchFailure();
  Give(SpecialStatusType::ResearchFailureRisingSuccessRateUp);
  First().ResearchFailure();
  Reload();
  EXPECT_FLOAT_EQ(First().GetSuccessRate(), 0.74f);
  EXPECT_FLOAT_EQ(First().GetSuccessLastRate(), 0.6f);
  // Failures had brought the rate to 0.74; the new level starts at 0.5 without their gains.
  First().ResearchLevelUp();
  EXPECT_FLOAT_EQ(First().GetSuccessRate(), 0.5f);

  Lab().SetAddSuccessRate(0.1f);
  Give(SpecialStatusType::ResearchRateUp);
  // EXPECT_EQ asks for exactly 1, not a value close to it.
  EXPECT_EQ(First().GetSuccessRate(), 1);
}

TEST_F(ResearchTest, AMaterialOpensTheLabForGoodAndResearchBuysItsLevels) {
  Boot();
  EXPECT_FALSE(Lab().IsOpenLab());
  Give(ItemType::BurningMagma, 1);
  Item(ItemType::BurningMagma).Use(1);
  // The one BurningMagma has been spent by now, so the lab staying open below rests on saved state
  // and not on owning the item.
  Reload();
  Give(400001);
  EXPECT_FALSE(Lab().ResearchPointLevelUp());
  First().ResearchLevelUp();
  Reload();
  EXPECT_TRUE(Lab().ResearchPointLevelUp());
  Reload();
  EXPECT_TRUE(Lab().IsOpenLab());
  EXPECT_EQ(Lab().ResearchTotalPoint(), 10);
  EXPECT_EQ(Lab().ResearchPointController().MaxPoint(), 7 * 30);
  EXPECT_FLOAT_EQ(Lab().ResearchRateAttackRate(), 1.106f);
}

}  // namespace Vessil::MainGame::Data
