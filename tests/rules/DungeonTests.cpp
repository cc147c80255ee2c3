/*
 * Tests dungeon progress, rewards and battles without running a real fight. A battle test asks the
 * controller for a stage, summons Target objects into its waves and strikes them; the stage
 * gathers reward, blow and damage figures from their events, and DungeonBattleClear() turns these
 * into progress. The other tests prepare saved data, tables or items and then read floors,
 * selections and rewards.
 */
#include "engine/base/Random.h"
#include "rules/PlayerControllers.h"
#include "rules/dungeons/DungeonBattleStageData.h"
#include "rules/stages/ISummonedEnemy.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

using enum DungeonType;

struct Target : Object, ISummonedEnemy {
  explicit Target(const EnemyGroupData& wave) { wave.OnSummonEnemy(*this); }
  Handle<Object> Presence() override { return this; }
  float HitPointRate() const override { return left; }
  // The rate is set before the event is raised, because a listener that reads HitPointRate() must
  // see the state after the blow.
  void Hit(NumeralEx damage, float rateLeft) {
    left = rateLeft;
    OnDamaged.Raise(damage);
  }
  float left = 1;
};

class DungeonTest : public Testing::RulesFixture {
 protected:
  DungeonDataController& Dungeons() { return player->DungeonDataController(); }
  DungeonData& Dungeon(DungeonType type) { return *Dungeons().GetStatusData(type); }
};

TEST_F(DungeonTest, OnlyTheChallengeIsSelectedBeyondTheFrontier) {
  Boot();
  EXPECT_FALSE(Dungeon(GoldDungeon).IsOpen());
  EXPECT_TRUE(Dungeon(PreviousLifeDungeon).IsOpen());
  // Clearing floor 1 puts the frontier at 2, where the selection of 50 ends up. The challenge can
  // be selected far ahead of its progress and stops at 100.
  Dungeon(GoldDungeon).DungeonClear(1);
  Dungeon(GoldDungeon).SetSelection(50);
  Dungeon(GoldDungeon).UseRemainingAdCount();
  Dungeon(ChallengeDungeon).SetSelection(500);
  Reload();
  EXPECT_EQ(Dungeon(GoldDungeon).SelectLevel(), 2);
  EXPECT_EQ(Dungeon(GoldDungeon).RemainingAdCount(), 1);
  EXPECT_EQ(Dungeon(ChallengeDungeon).SelectLevel(), 100);
  NextDay();
  EXPECT_EQ(Dungeon(GoldDungeon).RemainingAdCount(), 2);
  EXPECT_TRUE(Dungeons().IsDungeonNotice());
}

TEST_F(DungeonTest, AnOldSaveKeepsTheFloorsThatItsBestStageHasEarned) {
  // With a best stage of 250, the floors at stages 100 and 200 are earned and the one at 300 is
  // not, so a saved 31 falls to 2. The treasure dungeon keeps its 31.
  tables.DungeonLevel = {{.Level = -1}, {1, 100}, {2, 200}, {3, 300}, {4, 400}};
  DataStore::Stage::SaveMaxStageId(250);
  const auto floorAfterLoading = [&](int cleared) {
    DataStore::Stage::SaveDungeonDataList(
        {{.Type = GoldDungeon, .ClearMaxLevel = cleared, .SelectLevel = cleared + 1}, {TreasureDungeon, 31}});
    Boot();
    EXPECT_EQ(Dungeon(TreasureDungeon).ClearMaxLevel(), 31);
    return Dungeon(GoldDungeon).ClearMaxLevel();
  };
  EXPECT_EQ(floorAfterLoading(31), 2);
  EXPECT_EQ(Dungeon(GoldDungeon).SelectLevel(), 1);
  EXPECT_TRUE(player->TutorialDataController().IsTutorialComplete(TutorialType::BossTutorial));
  // By now it is no old save, and whoever wins a floor ahead of their stage has it for good.
  EXPECT_EQ(floorAfterLoading(4), 4);
}

TEST_F(DungeonTest, LevelsBeyondTheTableStepOnAndRunsArePaidAgainstKeys) {
  Boot();
  EXPECT_EQ(Dungeon(TreasureDungeon).GetStageId(7), 7);
  EXPECT_EQ(Dungeons().GetRewardValue(GoldDungeon, 7),
            player->StageDataController().GetBattleStageStatusData(7).Gold * 10);
  Give(SpecialStatusType::DungeonRewardUp);

  ItemStatusData& key = *player->ItemStatusController().GetItemStatusData(Dungeon(TreasureDungeon).ConsumItemId());
  key.Set(2);
  // Three runs against two keys fail as a whole and use up no key, since the next call still finds
  // both. Two runs then pay 400 * 1.5 each, 1200 in all.
  EXPECT_FALSE(Dungeons().GetDungeonReward(*player, 0, true, TreasureDungeon, 5, 3, true));
  EXPECT_TRUE(Dungeons().GetDungeonReward(*player, 0, true, TreasureDungeon, 5, 2, true));
  EXPECT_EQ(Count(ItemType::HiddenTreasureFragment), 400 * 1.5 * 2);
  EXPECT_FALSE(Item(ItemType::HiddenTreasureFragment).Has());
  EXPECT_FALSE(key.Has());
}

TEST_F(DungeonTest, ChallengeDrawsRepeatFromTheSavedSeedAndPayEveryBandInFull) {
  tables.ChallengeDungeonRewardRate[1].ItemCountRate = 3;
  tables.MissionData[0].MissionType = MissionType::WeaponArmorSummon;  // Gear is then open from the start.
  DataStore::Stage::SaveChallengeLotSeed(7);
  Boot();
  const auto draw = [&] {
    std::map<int, int> counts;
    // One entry per item id is assumed here; a repeated id would overwrite the earlier count and
    // make the total below too small.
    for (const AddItemData& item : Dungeons().GetChallengeDungeonReward(*player, 14, 2))
      counts[item.Id] = item.IntCount();
    return counts;
  };
  draw();
  Reload();
  const Random shared = Random::Shared();
  const auto counts = draw();
  // The draw must run on its own seed and leave the shared generator as it was.
  EXPECT_EQ(Random::Shared(), shared);
  int total = 0;
  for (const auto& [id, count] : counts) total += count;
  // Floors 1 to 10 pay one item each and floors 11 to 14 three each: 22 a run, 44 for two runs.
  EXPECT_EQ(total, 2 * (10 + 4 * 3));

  // After the crash the seed is back where the reload found it, so the same draw comes again, and
  // the one after it differs.
  Crash();
  EXPECT_EQ(draw(), counts);
  EXPECT_NE(draw(), counts);
}

TEST_F(DungeonTest, TheLiveRewardFollowsTheHitPointsTaken) {
  Boot();
  const auto stage = Dungeons().GetBattleStageData(TreasureDungeon, 11);  // Worth 1000.
  Target guard(stage->GroupList()[0]), boss(stage->GroupList()[1]);
  guard.Hit(40, -3);
  EXPECT_EQ(stage->RewardValue(), 15);
  // Half of the boss's hit points are worth 135 and all of them 270. The reward follows the rate
  // that is left, not the number or size of the blows.
  boss.Hit(9, 0.5f);
  EXPECT_EQ(stage->RewardValue(), 15 + 135);
  EXPECT_TRUE(stage->IsSingleBlow());
  boss.Hit(9, 0);
  EXPECT_EQ(stage->RewardValue(), 15 + 270);
  EXPECT_FALSE(stage->IsSingleBlow());
  EXPECT_EQ(stage->MaxDamage(), 40);
}

TEST_F(DungeonTest, SingleBlowsAtTheFrontierJumpAsFarAsTheLargestHitReaches) {
  Boot();
  const auto win = [&](int level, NumeralEx damage) {
    Dungeon(GoldDungeon).SetSelection(level);
    const auto stage = Dungeons().GetBattleStageData(GoldDungeon, level);
    Target wall(stage->GroupList()[0]), rock(stage->GroupList()[1]);
    // Two blows on the first group do not spoil a single blow on the second: the jumps below still
    // happen.
    wall.Hit(1, 0.5f);
    wall.Hit(1, 0);
    rock.Hit(damage, 0);
    Dungeons().DungeonBattleClear(*stage);
    return Dungeon(GoldDungeon).ClearMaxLevel();
  };
  // Without the jump status a win gains one floor. With it, repeating floor 1 behind the frontier
  // gains nothing, a hit equal to the boss of stage 4 carries floor 2 on to 4, and even 1e30 goes
  // no further than four floors past 5.
  EXPECT_EQ(win(1, 1e30), 1);
  Give(SpecialStatusType::DungeonJump);
  EXPECT_EQ(win(1, 1e30), 1);
  EXPECT_EQ(win(2, player->StageDataController().GetBattleStageStatusData(4).BossHitPointRate), 4);
  EXPECT_EQ(win(5, 1e30), 9);
}

TEST_F(DungeonTest, TheChallengeSelectionFollowsItsFirstBoss) {
  Boot();
  Dungeon(ChallengeDungeon).SetSelection(9);
  const auto stage = Dungeons().GetBattleStageData(ChallengeDungeon, 1);
  Target boss(stage->GroupList().back());
  EXPECT_EQ(Dungeon(ChallengeDungeon).SelectLevel(), 1);
  boss.OnChallengeLevel.Raise(4);
  // The first boss pulled the selection from 9 to the stage's level 1, and beating level 4 moves
  // it to 5. A second boss must not set it back.
  Target second(stage->GroupList().back());
  EXPECT_EQ(Dungeon(ChallengeDungeon).SelectLevel(), 5);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
