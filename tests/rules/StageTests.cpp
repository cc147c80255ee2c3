/*
 * Checks the stage rules on a small table: how a running stage id maps to cycle and stage, how
 * rates build up over cycles, how the position moves, and which waves and boxes a battle has. The
 * fixture's constructor rewrites the stage tables, and a test may alter them further until Boot
 * builds the player from them. Saved progress is likewise written before Boot. The last test
 * builds a StageTable directly and needs no player.
 */
#include "engine/base/ContentError.h"
#include "rules/stages/StageDataController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

/// Cycle 1 has two stages, cycle 2 and the endless ones three.
class Stages : public Testing::RulesFixture {
 protected:
  Stages() {
    const StageContentMasterData sample = tables.StageContent.front();
    tables.StageContent.clear();
    // The rows are out of order on purpose of the check: stage 3 of set 2 comes first, so the
    // rules cannot lean on the order of the table. Tests that index StageContent do depend on this
    // list, where [1] is stage 1 of set 1.
    for (const auto& [set, stage] : {std::pair{2, 3}, {1, 1}, {1, 2}, {2, 1}, {2, 2}}) {
      StageContentMasterData& row = tables.StageContent.emplace_back(sample);
      row.StageNumber = set;
      row.Stage = stage;
      row.HitPointRate = row.GoldRate = static_cast<float>(stage);
      row.BossHitPointRate = 5;
      row.NormalGroupList.emplace_back();
    }
    const auto area = [](int cycle, int set) {
      return StageStatusMasterData{{}, cycle, 2, 2, 3, 1, 1, "", 0.5f, 1, 10, 1, set};
    };
    // The row with cycle -1 stands for the endless cycles and shares set 2 with cycle 2.
    tables.StageStatus = {area(1, 1), area(2, 2), area(-1, 2)};
  }

  StageDataController& Stage() { return player->StageDataController(); }
};

// Cycle 1 holds ids 1 and 2, cycle 2 holds 3 to 5, and from 6 on each cycle takes three. For 305,
// (305 - 6) / 3 is 99 with 2 left over, so it is stage 3 of cycle 3 + 99 = 102. The way back must
// give the same id.
TEST_F(Stages, IdsCountEveryStageOfEveryEarlierCycle) {
  Boot();
  for (const auto& [id, cycle, stage] :
       {std::array{1, 1, 1}, {2, 1, 2}, {3, 2, 1}, {5, 2, 3}, {6, 3, 1}, {305, 102, 3}}) {
    const CycleAndStage place = Stage().GetCycleAndStage(id);
    EXPECT_EQ(std::pair(place.Cycle, place.Stage), std::pair(cycle, stage));
    EXPECT_EQ(Stage().GetStageId(cycle, stage), id);
  }
}

TEST_F(Stages, CyclesBuildOnEachOtherAndOnlyBossesAndRewardsGrowWithoutEnd) {
  Boot();
  // Whole cycles multiply hit points by 2 × 2² and 3 × 2³, and gold by 2 × 3² and 3 × 3³.
  for (const auto& [id, hitPoints, boss, gold] : {std::array{2, 8, 8 * 50, 18},
                                                  {3, 8 * 2, 80 * 2 * 50, 18 * 3},
                                                  {5, 192, 1920 * 50, 1458},
                                                  {6, 192, 19200 * 2 * 50, 1458 * 3},
                                                  {9, 192, 19200 * 240 * 2 * 50, 1458 * 81 * 3}}) {
    // Stage 5 is the third of cycle 2, so its hit points are cycle 1's 8 times 3 × 2³, which is
    // 192, and they stay there in endless cycles. Bosses gain a further 10 for each whole cycle
    // behind them, while the 50 of the stage itself is not carried on: 8 × 10 × 24 × 50 for stage
    // 5. Ratios are compared because the numbers grow too large for one absolute tolerance.
    const StageStatusData& stage = Stage().GetStageStatusData(id);
    EXPECT_NEAR(double(stage.HitPointRate) / hitPoints, 1, 1e-6) << id;
    EXPECT_NEAR(double(stage.BossHitPointRate) / boss, 1, 1e-6) << id;
    EXPECT_NEAR(double(stage.Gold) / gold, 1, 1e-6) << id;
  }
  EXPECT_EQ(Stage().GetOfflineRewardData().Gold, 1.0);
}

TEST_F(Stages, AnEndlessCycleOfNoWavesIsFoughtInTheLandOfItsName) {
  tables.StageContent[1].BackgroundFileName = "Meadow";
  // This row has neither waves nor a background, so what stage 6 shows must come from elsewhere;
  // the name "Meadow" is found in set 1 alone.
  tables.StageContent.push_back({.Stage = 1, .StageNumber = 3});
  tables.StageStatus.back().StageNumber = 3;
  Boot();
  ASSERT_EQ(Stage().GetCycleAndStage(6).Cycle, 3);
  EXPECT_EQ(Stage().GetStageStatusData(6).BackgroundFileName(), "Meadow");
  EXPECT_FALSE(Stage().GetStageStatusData(6).NormalGroupList().empty());
}

TEST_F(Stages, ClearsAndDefeatsMoveThePositionAcrossCycles) {
  Boot();
  std::string events;
  Stage().OnChangeMaxStage.Subscribe(&listener, [&] { events += 'M'; });
  Stage().OnChangeStage.Subscribe(&listener, [&] { events += 'S'; });
  Stage().OnStageClear.Subscribe(&listener, [&] { events += 'C'; });
  // Emptying the string at each check means that the letters cover just the calls since the last
  // one.
  const auto expect = [&](int id, int max, bool isLoop, const char* raised) {
    EXPECT_EQ(std::tuple(Stage().StageId(), Stage().MaxStageId(), Stage().IsLoop()), std::tuple(id, max, isLoop));
    EXPECT_EQ(std::exchange(events, ""), raised);
  };

  Stage().StageLoop(true);
  expect(1, 0, true, "S");
  Stage().NextStage();
  Stage().NextStage();
  expect(3, 2, false, "MSCMSC");
  // The argument does not turn the loop off: both values start it. With true the position steps
  // back to the last cleared stage, here from 3 to 2 and so into the earlier cycle, and with false
  // it stays. At stage 1 there is nothing to step back to. Clearing a stage again, as below,
  // raises no new maximum and so no 'M'.
  Stage().StageLoop(false);
  expect(3, 2, true, "");
  Stage().StageLoop(true);
  expect(2, 2, true, "S");
  Stage().NextStage();
  expect(3, 2, false, "SC");
  Stage().StageLoop(true);
  Reload();
  expect(2, 2, true, "S");
}

TEST_F(Stages, BattlesHaveTheWavesOfTheirMode) {
  Boot();
  const auto normal = Stage().GetBattleStageData(1, false, false);
  EXPECT_EQ(normal->GroupList().size(), 3u);
  EXPECT_EQ(normal->GetEnemyIdList(), (std::vector{1, 2}));
  EXPECT_EQ(normal->BossBattleTime(), 25);
  // The first wave is current from the start, so the first GetNext gives the second wave, the next
  // one the boss, and then there is nothing left. A loop has no boss and goes round its two waves
  // instead.
  normal->GetNext();
  EXPECT_TRUE(normal->GetNext()->IsBossField());
  EXPECT_EQ(normal->GetNext(), nullptr);

  const auto loop = Stage().GetBattleStageData(1, true, false);
  for (int wave = 1; wave < 6; ++wave) EXPECT_EQ(loop->GetNext(), &loop->GroupList()[wave % 2]);

  const auto boss = Stage().GetBattleStageData(1, true, true);
  EXPECT_EQ(boss->GroupList().size(), 1u);
  EXPECT_TRUE(boss->IsBoss());
}

// Stage 200 lies beyond the saved maximum of 100 and has boxes when its boss is fought, but none
// in a loop without the boss. Stage 100 has been reached already and has none even in a normal
// battle.
TEST_F(Stages, BoxesComeOnlyFromTheBossOfANewStage) {
  tables.ReincarnationData[1].PreviousDungeonLevelStageId = 500;
  DataStore::Reincarnation::SaveReincarnationCount(1);
  DataStore::Stage::SaveMaxStageId(100);
  Boot();
  EXPECT_FALSE(Stage().GetBattleStageData(200, true, true)->SacredBoxList().empty());
  EXPECT_TRUE(Stage().GetBattleStageData(200, true, false)->SacredBoxList().empty());
  EXPECT_TRUE(Stage().GetBattleStageData(100, false, false)->SacredBoxList().empty());
}

TEST_F(Stages, NormalWavesHitNoHarderThanAtStage700) {
  // Copies of cycle 2 extend the listed cycles to id 2 + 299 × 3 = 899, so stages 700 and 800 both
  // lie before the endless ones. The status still grows between them, which shows that the limit
  // is applied to the battle's waves.
  for (int cycle = 3; cycle <= 300; ++cycle) tables.StageStatus.emplace_back(tables.StageStatus[1]).Cycle = cycle;
  Boot();
  const NumeralEx ceiling = Stage().GetBattleStageStatusData(700).AttackRate;
  EXPECT_GT(Stage().GetBattleStageStatusData(800).AttackRate, ceiling);
  EXPECT_EQ(Stage().GetBattleStageData(800, false, false)->AttackRate(), ceiling);
}

TEST_F(Stages, TablesWithHolesAreRefused) {
  EXPECT_THROW(StageTable({tables.StageStatus[0]}, tables.StageContent), ContentError);
  // The last row is stage 2 of set 2, so the set is left with stages 1 and 3. The table above
  // lacks cycle 2 and the endless cycles.
  tables.StageContent.pop_back();
  EXPECT_THROW(StageTable(tables.StageStatus, tables.StageContent), ContentError);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
