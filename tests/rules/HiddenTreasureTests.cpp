#include "rules/SavedRows.h"
#include "rules/hiddentreasures/HiddenTreasureStatusController.h"
#include "rules/skills/MainSkillManager.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

class HiddenTreasureTest : public Testing::RulesFixture {
 protected:
  HiddenTreasureStatusController& Treasures() const { return player->HiddenTreasureStatusController(); }
  HiddenTreasureStatusData& Treasure(int id) const { return *Treasures().GetData(id); }
};

TEST_F(HiddenTreasureTest, OpeningsDoubleInPriceAndTheDiscountSurvivesARestart) {
  Boot();
  EXPECT_EQ(Treasures().ReleaseUseFragmentCount().GetValueD(), 500);
  for (const int id : {1, 2, 3}) Treasure(id).Open();
  Treasure(4).ReincarnationLevelUp(0, 0);
  EXPECT_EQ(Treasures().ReleaseUseFragmentCount().GetValueD(), 8000);
  Give(SpecialStatusType::HiddenTreasureFragmentDiscount);
  Reload();
  EXPECT_EQ(Treasures().ReleaseUseFragmentCount().GetValueD(), 6400);
  EXPECT_EQ(Treasure(1).Fragment().GetValueD(), 8);
}

TEST_F(HiddenTreasureTest, LimitBreaksRaiseTheCapThePriceAndThePoints) {
  tables.HiddenTreasureStatus[0].RisingFragment = 1;
  Boot();
  HiddenTreasureStatusData& treasure = Treasure(1);
  treasure.Open();
  treasure.LimitBreakUp();
  for (int i = 0; i < 110; ++i) treasure.LevelUp();
  EXPECT_EQ(treasure.Level(), 100);
  EXPECT_EQ(treasure.LimitBreakFragment().GetValueD(), 200);
  treasure.LimitBreakUp();
  for (int i = 0; i < 30; ++i) treasure.LevelUp();
  EXPECT_EQ(treasure.LimitBreakFragment().GetValueD(), 20 * 40);
  EXPECT_EQ(treasure.SkillDataList()[0]->Value(), 10 + 99 + 20 * 2);
  EXPECT_EQ(Treasures().CollectorTotalPoint(), 100 + 119 * 10 + 20);
  EXPECT_EQ(treasure.GetUseHiddenTreasureFlagment(120, 1).GetValueD(), 119 * 10 + 200);

  const std::vector list{&treasure};
  EXPECT_FALSE(Treasures().IsPossibleLevelUp(list, NumeralEx(799)));
  EXPECT_TRUE(Treasures().IsPossibleLevelUp(list, NumeralEx(800)));
  treasure.ReincarnationLevelUp(80, 4);
  EXPECT_FALSE(Treasures().IsPossibleLevelUp(list, NumeralEx(1e30)));

  ASSERT_TRUE(Treasures().CollectorLevelUp());
  EXPECT_FLOAT_EQ(Treasures().HiddenTreasureHitPointRate(), 1.1065f);
  EXPECT_GT(Treasures().HiddenTreasureAttackRate(), Treasures().HiddenTreasureHitPointRate());
}

TEST_F(HiddenTreasureTest, OneOfEachGroupIsEquippedAndUnknownSavedIdsAreSkipped) {
  DataStore::HiddenTreasure::SaveEquipmentId({99});
  Boot();
  EXPECT_FALSE(Treasures().SetEquipId(1));
  for (const int id : {1, 2, 7}) {
    Treasure(id).Open();
    EXPECT_TRUE(Treasures().SetEquipId(id));
  }
  Reload();
  EXPECT_EQ(IdsOf(Treasures().EquipDataList()), (std::vector{2, 7}));
  Treasures().SetEquipId(1);
  EXPECT_EQ(IdsOf(Treasures().EquipDataList()), (std::vector{2, 1}));
}

}  // namespace Vessil::MainGame::Data
