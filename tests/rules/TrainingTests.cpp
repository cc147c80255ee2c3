/*
 * Checks the training nodes and their timers: starting, speeding up, completing and restoring
 * levels, and what survives a reload. Tests write saved levels or timers before Boot, start a
 * node, move the clock with Skip, Reload or NextDay, and read the result through the controller.
 * The fixture's accessors look everything up again on each call, so they can be used on both sides
 * of a Reload.
 */
#include "rules/skills/MainSkillManager.h"
#include "rules/training/TrainingDataController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

class TrainingTest : public Testing::RulesFixture {
 protected:
  TrainingDataController& Training() const { return player->TrainingDataController(); }
  TrainingData& Node(int id) const { return *Training().GetData(id); }
  TrainingTimeData& TimerOf(int id) const { return *Training().GetTrainingTimeData(id); }
};

// The price to finish early falls in steps, from 20 gems after 539 seconds to 10 after 540.
// Completing before the end leaves the level at 0. The end is announced once, however far the
// clock then moves on, and completing it brings the node's skill into the main totals.
TEST_F(TrainingTest, ALevelComesOnlyOnceItsTimerHasRunOut) {
  Boot();
  Training().StartTraining(1);
  EXPECT_TRUE(Training().IsMaxTraining());
  Reload(539);
  int changes = 0;
  Training().OnChangeStatus.Subscribe(&listener, [&] { ++changes; });
  EXPECT_EQ(TimerOf(1).UseGemCount(), 20);
  Skip(1);
  EXPECT_EQ(TimerOf(1).UseGemCount(), 10);
  Training().TrainingComplete(1);
  EXPECT_EQ(Node(1).Level(), 0);

  Skip(60);
  Skip(200);
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(TimerOf(1).UseGemCount(), 0);
  Training().TrainingComplete(1);
  EXPECT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 10);
  EXPECT_FALSE(Training().IsTraining());
}

TEST_F(TrainingTest, BoostsAndShorteningsMoveARunningTimer) {
  DataStore::Training::SaveTrainingData({{1, 2}, {3, 3}});
  Boot();
  Training().StartTraining(1);
  EXPECT_EQ(TimerOf(1).TrainingRemainingTime(), 1800);
  // Both reductions are taken from the full 1800 seconds, 20% each: 1800 - 360 - 360 = 1080, where
  // one after the other would give 1152. The rate then multiplies the result, 1080 × 0.9 = 972,
  // and the running timer follows at once.
  Give(SpecialStatusType::TrainingTimeShorting1);
  EXPECT_EQ(TimerOf(1).TrainingRemainingTime(), 1440);
  Give(SpecialStatusType::TrainingTimeShorting2);
  EXPECT_EQ(TimerOf(1).TrainingRemainingTime(), 1080);
  Training().SetTrainingTimeRate(0.9f);
  EXPECT_EQ(TimerOf(1).TrainingRemainingTime(), 972);

  Give(SpecialStatusType::ProteinDiscount1);
  EXPECT_EQ(Node(3).ProteinCount(), 20);
  EXPECT_EQ(Node(3).GetUseProtein(3).GetValueD(), 45);
  Give(SpecialStatusType::ProteinDiscount2);
  EXPECT_EQ(Node(3).ProteinCount(), 15);

  EXPECT_EQ(Training().MaxShortingCount(), 3);
  Give(SpecialStatusType::TrainingAdCountUp);
  EXPECT_EQ(Training().MaxShortingCount(), 4);
  EXPECT_TRUE(Training().IsMaxTraining());
  Give(SpecialStatusType::ParallelTraining);
  EXPECT_FALSE(Training().IsMaxTraining());

  // One shortening is enough to end the 972 seconds that are left. Its use is counted per day, so
  // the count outlives the reload but not the change of day.
  Training().TrainingShort(1);
  Reload();
  EXPECT_TRUE(TimerOf(1).IsEndTraining());
  EXPECT_EQ(Training().TrainingShortCount(), 1);
  NextDay();
  EXPECT_EQ(Training().TrainingShortCount(), 0);
}

TEST_F(TrainingTest, RestoredLevelsOpenChildrenAndAreSaved) {
  Boot();
  player->SaveData(SaveDataUpload::Not);
  int openings = 0;
  Node(2).OnOpen.Subscribe(&listener, [&] { ++openings; });
  // The levels add up: 2 leaves the child closed, and 1 more makes the 3 at which it opens. No
  // save is requested before the reload, so the level must have been stored on the way.
  Node(1).ReincarnationLevelUp(2);
  EXPECT_EQ(openings, 0);
  Node(1).ReincarnationLevelUp(1);
  EXPECT_EQ(openings, 1);
  Reload();
  EXPECT_EQ(Node(1).Level(), 3);
}

TEST_F(TrainingTest, ProteinOpensTheFeatureAndALostNodesTimerDoesNotBlockIt) {
  // No node has id 99. Its timer must not take up the single place for training, or nothing could
  // be started.
  DataStore::Training::SaveTrainingTimeData({{.Id = 99}});
  Boot();
  EXPECT_FALSE(Training().IsMaxTraining());
  // Nine protein open the feature but do not pay for a level; the tenth does.
  Give(ItemType::Protein, 9);
  EXPECT_TRUE(Training().IsOpenTraining());
  EXPECT_FALSE(Training().IsPossibleTraining(Item(ItemType::Protein)));
  Give(ItemType::Protein, 1);
  EXPECT_TRUE(Training().IsPossibleTraining(Item(ItemType::Protein)));
  Training().StartTraining(1);
  EXPECT_FALSE(Training().IsPossibleTraining(Item(ItemType::Protein)));
}

}  // namespace Vessil::MainGame::Data
