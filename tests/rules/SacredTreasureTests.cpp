/*
 * Tests which sacred treasures a stage's box holds and what opening boxes yields. Drops follow
 * from a saved seed, which the tests write before Boot or Reload; unopened boxes and bought levels
 * must survive a reload.
 */
#include "rules/sacredtreasures/SacredTreasureStatusController.h"
#include "rules/skills/MainSkillManager.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

class SacredTreasureTest : public Testing::RulesFixture {
 protected:
  SacredTreasureTest() { tables.ReincarnationData[0].PreviousDungeonLevelStageId = 1050; }
  SacredTreasureStatusController& Sacred() const { return player->SacredTreasureStatusController(); }

  /// The drops of every stage that has any, with a box made certain.
  std::vector<std::vector<int>> AllDrops() const {
    Sacred().SetSacredBoxDropAddRate(1);
    std::vector<std::vector<int>> drops;
    // Stage 10 lands at index 0 and stage 100 at index 9, which the size checks rely on.
    for (int stage = 10; stage <= 1000; stage += 10) drops.push_back(Sacred().GetSacredBoxDrop(stage, 1));
    return drops;
  }
};

TEST_F(SacredTreasureTest, DropsRepeatFromTheSavedSeedAndLeaveTheSharedGeneratorAlone) {
  DataStore::SacredTreasure::SaveBoxDropSeed(1234);
  Boot();
  const Random shared = Random::Shared();
  const auto drops = AllDrops();
  EXPECT_EQ(Random::Shared(), shared);
  EXPECT_EQ(drops[0].size(), 1u);
  EXPECT_EQ(drops[9].size(), 3u);
  // AllDrops has left the added box rate at 1, so chance does not explain an empty result: 25 is
  // not a multiple of 10, 100 is asked with zero lives and 1010 lies past 1000.
  for (const auto [stage, lives] : {std::pair{25, 1}, {100, 0}, {1010, 1}}) {
    EXPECT_TRUE(Sacred().GetSacredBoxDrop(stage, lives).empty());
  }
  Reload();
  EXPECT_EQ(AllDrops(), drops);
  DataStore::SacredTreasure::SaveBoxDropSeed(4321);
  Reload();
  EXPECT_NE(AllDrops(), drops);
}

TEST_F(SacredTreasureTest, AHundredthStageBringsANewTreasureAndNoBoxHoldsAFullOne) {
  Boot();
  EXPECT_EQ(Sacred().GetSacredBoxDrop(100, 1).at(0), 700001);
  Give(700001, 9);
  // Nine copies are held and a tenth waits in an unopened box; from then on no stage may offer
  // this treasure.
  Sacred().AddSacredBox(std::array{700001});
  for (const auto& drop : AllDrops()) EXPECT_EQ(std::ranges::count(drop, 700001), 0);
}

// Zero is the edge of a weighted pick: a test like draw <= total would choose a first entry that
// has no weight.
TEST_F(SacredTreasureTest, ADrawOfZeroWinsNoRarityWithoutWeight) {
  tables.SacredBoxAdjustData = {{{.CommonValue = 1}, 0}};
  // With this seed the rarity at stage 10 draws exactly 0.
  DataStore::SacredTreasure::SaveBoxDropSeed(46688842);
  Boot();
  Sacred().SetSacredBoxDropAddRate(1);
  const auto drop = Sacred().GetSacredBoxDrop(10, 1);
  ASSERT_EQ(drop.size(), 1u);
  EXPECT_EQ(Sacred().GetData(drop[0])->Rarity(), RarityType::Uncommon);
}

TEST_F(SacredTreasureTest, OpenedBoxesReportTheNewTreasuresAndCopiesBuyLevels) {
  Boot();
  Give(700001);
  Sacred().AddSacredBox(std::array{700003, 700001, 700003, 700002});
  Reload();
  // 700001 is already owned and 700003 is boxed twice, so the report leaves out the first and
  // names the second once.
  EXPECT_EQ(Sacred().OpenSacredBox(), (std::vector{700003, 700002}));
  EXPECT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 30);
  Give(700003, 50);
  Sacred().GetData(700003)->MaxLevelUp();
  Sacred().GetData(700002)->LevelUp();
  Reload();
  EXPECT_TRUE(Sacred().SacredTreasureBoxList().empty());
  EXPECT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 30 + 9 * 5);
}

}  // namespace Vessil::MainGame::Data
