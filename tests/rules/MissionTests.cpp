#include "rules/comrades/ComradeStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/missions/MissionDataController.h"
#include "rules/quests/QuestDataController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {
namespace {

class MissionTest : public Testing::RulesFixture {
 protected:
  MissionTest() {
    using enum MissionType;
    tables.MissionData = {{5, EnemyClash, 3},
                          {1, EnemyClash, 2},
                          {2, HeroAttackLevel, 2},
                          {7, EnemyClash, 20, 0, 0, true, 1},
                          {6, EnemyClash, 10, 0, 0, true, 5}};
  }

  MissionDataController& Mission() { return player->MissionDataController(); }
};

TEST_F(MissionTest, FollowsTheChainAndCountsOnlyForTheCurrentMission) {
  Boot();
  enemies.OnEnemyRemoved.Raise();
  Mission().NextMission();
  Reload();
  EXPECT_EQ(Mission().MissionNumber(), 1);
  EXPECT_EQ(Mission().MissionValue(), 1);

  player->HeroStatusController().GetLevelUpData(HeroStatusType::Attack).LevelUp();
  enemies.OnEnemyRemoved.Raise();
  Mission().NextMission();
  EXPECT_TRUE(Mission().IsComplete());  // The level was reached beforehand.
  enemies.OnEnemyRemoved.Raise();
  Mission().NextMission();
  EXPECT_EQ(Mission().MissionNumber(), 5);
  EXPECT_EQ(Mission().MissionValue(), 0);
}

TEST_F(MissionTest, LoopTargetsGrowWithEachWholePass) {
  DataStore::Quest::SaveMissionNumber(5);
  Boot();
  for (const float target : {10.f, 20.f, 15.f, 21.f, 20.f}) {
    Mission().ValueUpdate(100);
    Mission().NextMission();
    EXPECT_EQ(Mission().RequestMissionValue(), target);
  }
}

TEST_F(MissionTest, ASavedNumberInAGapMovesOnToTheNextRow) {
  DataStore::Quest::SaveMissionNumber(3);
  DataStore::Quest::SaveMissionValue(50);
  Boot();
  EXPECT_EQ(Mission().MissionNumber(), 5);
  EXPECT_FALSE(Mission().IsComplete());
}

TEST_F(MissionTest, TheDaysQuestsStillCountAfterARestart) {
  tables.MissionData[1] = {1, MissionType::DailyQuest, 1};
  Boot();
  DailyQuestData& quest = *player->QuestDataController().DailyQuestDataList().front();
  quest.SetValue(quest.QuestValue());
  quest.GetReward();
  EXPECT_TRUE(Mission().IsComplete());
  Reload();
  EXPECT_TRUE(Mission().IsComplete());
}

TEST_F(MissionTest, ComradeLevelWantsTenComradesAtTheTarget) {
  tables.MissionData[1] = {1, MissionType::ComradeLevel, 2};
  Boot();
  for (int number = 1; number <= 10; ++number) {
    EXPECT_FALSE(Mission().IsComplete());
    ComradeStatusData& comrade = *player->ComradeStatusController().GetComrade(number);
    comrade.Open();
    comrade.LevelUp();
  }
  EXPECT_TRUE(Mission().IsComplete());
}

}  // namespace
}  // namespace Vessil::MainGame::Data
