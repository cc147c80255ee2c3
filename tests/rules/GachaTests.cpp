/*
 * Tests how draws raise a gacha's level and counts, how ad draws renew each day and how draws lost
 * with a former life return. Draws go through LotteryGacha() with a count, a seed and a flag for
 * ad draws; levels, totals and remaining counts are read back, partly after a reload.
 */
#include "rules/PlayerControllers.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

class GachaTest : public Testing::RulesFixture {
 protected:
  GachaDataController& Gacha() { return player->GachaDataController(); }
  NormalGachaData& Gear() { return *Gacha().GetNormalGachaData(GachaType::WeaponArmor); }
};

TEST_F(GachaTest, ADrawRaisesOneLevelAtMostAndBoostsEnlargeIt) {
  tables.GachaEmissionRate = {{{}, 1, 10}, {{}, 2, 20}, {{}, 3, -1}};
  Boot();
  Give(SpecialStatusType::GachaCountUp2);
  EXPECT_EQ(Gear().GetGachaLotCount(GachaLotType::HighGacha), 33);
  Give(SpecialStatusType::GachaCountUp1);
  Gacha().AddGachaCount({{GachaType::WeaponArmor, 2}});
  EXPECT_EQ(Gear().GetGachaLotCount(GachaLotType::LowGacha), 16);
  EXPECT_EQ(Gear().GetGachaLotCount(GachaLotType::HighGacha), 51);

  Give(SpecialStatusType::GachaLevelBoost);
  // The boost counts the 33 draws double, as 66. That is beyond the requirements of 10 and 20
  // together, yet the level rises by one alone.
  Gear().LotteryGacha(33, 77, false);
  Reload();
  EXPECT_EQ(Gear().Level(), 2);
  EXPECT_EQ(Gear().Seed(), 77);
  EXPECT_EQ(Gear().GachaTotalCount(), 66);
  // The -1 in the last row ends the climb at level 3 however much is drawn, and the total stops at
  // MaxCount instead of growing past it.
  for (int times = 0; times < 3; ++times) Gear().LotteryGacha(GachaData::MaxCount, 0, false);
  EXPECT_EQ(Gear().Level(), 3);
  EXPECT_EQ(Gear().TotalCount(), GachaData::MaxCount);
}

TEST_F(GachaTest, ANewDayRestoresAdDrawsButKeepsTheirSize) {
  Boot();
  // Each ad draw makes the next one larger by 1. The new day restores the three tries, but the
  // size goes on at 13.
  for (int times = 0; times < 3; ++times) Gear().LotteryGacha(Gear().AdGachaCount(), 0, true);
  EXPECT_EQ(Gear().TotalCount(), 10 + 11 + 12);
  EXPECT_EQ(Gear().AdRemainingCount(), 0);
  EXPECT_EQ(Gear().AdRemainingTime(), 600);
  NextDay();
  EXPECT_EQ(Gear().AdRemainingCount(), 3);
  EXPECT_EQ(Gear().AdGachaCount(), 13);
}

TEST_F(GachaTest, ANewLifeEarnsGuardianTicketsAndItsLostDrawsOnce) {
  tables.ReincarnationData[1].PreviousDungeonLevelStageId = 250;
  NormalGachaSaveData row(GachaType::WeaponArmor);
  row.LostGachaCount = 500;
  DataStore::Gacha::SaveGachaDataList({row});
  DataStore::Gacha::SaveGachaReconstructionFlag(true);
  DataStore::Reincarnation::SaveReincarnationCount(1);
  Boot();
  for (int stage = 0; stage < 300; ++stage) player->StageDataController().NextStage();
  EXPECT_EQ(Gacha().GuardianGachaData().RemainingCount(), 2);

  // Draws of another gacha bring nothing back for this one. After a draw of its own the lost 500
  // are added once, 1 + 500 = 501, and the chance is then used up.
  Gacha().GetGachaData(GachaType::Tactics)->LotteryGacha(9999, 0, false);
  Gacha().UpdateReconstructionMeasureCount();
  EXPECT_EQ(Gear().GachaTotalCount(), 0);
  Gear().LotteryGacha(1, 0, false);
  Gacha().UpdateReconstructionMeasureCount();
  Reload();
  EXPECT_EQ(Gear().GachaTotalCount(), 501);
  EXPECT_FALSE(Gacha().CanReconstruction());
}

}  // namespace

}  // namespace Vessil::MainGame::Data
