/*
 * Tests what one life passes to the next inside a running game: the requirements for another
 * rebirth, the dungeon that opens on the way and the reward for clearing it. Table rows and saved
 * records are written before Boot, and Reload then shows what was persisted.
 */
#include "rules/hero/HeroStatusController.h"
#include "rules/hiddentreasures/HiddenTreasureStatusController.h"
#include "rules/missions/MissionDataController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/training/TrainingDataController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

class Reincarnation : public Testing::RulesFixture {
 protected:
  ReincarnationController& Life() { return player->ReincarnationController(); }
  auto& Treasure(int id) { return *player->HiddenTreasureStatusController().GetData(id); }
  auto& Training(int id) { return *player->TrainingDataController().GetData(id); }
};

TEST_F(Reincarnation, RequirementsGoOnBeyondTheTable) {
  tables.ReincarnationData = {{-1, 1, 2, 3, 4, 5}, {0}, {5, 100, 200, 300, 400, 500}};
  DataStore::Reincarnation::SaveReincarnationCount(7);
  Boot();
  // Count 7 is two past the last row, and the -1 row gives the growth: 100 + 2 * 1 = 102, 400 + 2
  // * 4 = 408, 500 + 2 * 5 = 510. The second and third values come out 3 above that pattern, at
  // 207 and 309.
  EXPECT_EQ(ToJson(Life().ReincarnationMasterData()), ToJson(ReincarnationMasterData{7, 102, 207, 309, 408, 510}));
}

TEST_F(Reincarnation, TheDungeonOpensOnceAtItsLevelAndStaysCleared) {
  tables.ReincarnationData[1].PreviousDungeonPossibleHeroLevel = 2;
  DataStore::Reincarnation::SaveReincarnationCount(1);
  Boot();
  int releases = 0;
  Life().OnReleaseDungeon.Subscribe(&listener, [&] { ++releases; });
  EXPECT_FALSE(Life().IsReleaseMemoryOfPreviousLifeDungeon());
  HeroStatusController& hero = player->HeroStatusController();
  while (hero.HeroLevel() < 4) hero.GetLevelUpData(HeroStatusType::Attack).LevelUp();
  // The loop runs past the required level 2 up to 4, so a count of 1 shows that later levels do
  // not raise the event again.
  EXPECT_EQ(releases, 1);

  Life().ClearMemoryOfPreviousLifeDungeon();
  Reload();
  EXPECT_FALSE(Life().IsPossibleMemoryOfPreviousLifeDungeon());
}

TEST_F(Reincarnation, TheClearRestoresLevelsAndRefundsWhatWasBoughtAgain) {
  PreviousLifeSaveData before;
  before.WeaponDataList = {{100002, 3}};
  before.HiddenTreasureDataList = {{{1, 1}, 0}, {{2, 4}, 0}, {{99, 4}, 0}};
  before.TrainingDataList = {{1, 3}, {99, 3}};
  before.ItemDataList = {{Define::ItemId(ItemType::Protein), 100, {}}};
  DataStore::Reincarnation::SavePreviousLifeData(before);
  DataStore::Reincarnation::SaveReincarnationCount(1);
  tables.MissionData[0].MissionType = MissionType::HiddenTreasureReleaseCount;
  Boot();
  Training(1).LevelUp();
  Training(1).LevelUp();

  EXPECT_EQ(Life().GetClearReward(*player).size(), 2u);
  // Three treasures are on record but two are counted, so the entry for id 99 opens nothing.
  EXPECT_EQ(player->MissionDataController().MissionValue(), 2);
  Reload();
  EXPECT_TRUE(Treasure(1).IsOpen());
  EXPECT_EQ(Treasure(2).Level(), 4);
  EXPECT_EQ(Training(1).Level(), 3);
  // The recorded 100, plus 10 and 15 for the two levels bought before the clear.
  EXPECT_EQ(Count(ItemType::Protein), 100 + 10 + 15);
  EXPECT_EQ(player->GetItemStatusData(100002)->Has(), true);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
