/*
 * Drives one comrade through levels, evolutions, cleared stages and chosen knowledges, and reads
 * prices, attack, skill totals and Kizuna points back from the player's controllers. Table edits
 * come before Boot() or Reload(), so that the player is built on them. A reload midway checks that
 * the same state comes back from the save.
 */
#include "rules/PlayerControllers.h"
#include "rules/comrades/ComradeEvolutionBattleStageData.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

class ComradeTest : public Testing::RulesFixture {
 protected:
  ComradeStatusController& Comrades() { return player->ComradeStatusController(); }
  ComradeStatusData& First() { return *Comrades().GetComrade(1); }
  KizunaBoostController& Tree() { return player->KizunaBoostController(); }
  // Counts calls, not levels gained: LevelUp() can be refused at the end of a band, and a loop
  // that waited for the level itself would then never finish.
  void LevelUpTo(int level) {
    for (int each = First().Level(); each < level; ++each) First().LevelUp();
  }
  void ClearStages(int count) {
    while (count-- > 0) player->StageDataController().NextStage();
  }
  int Working(KnowledgeType type) { return Comrades().KnowleadgeCountList().at(type); }
};

TEST_F(ComradeTest, PassedBandsAddToThePriceLevelAndTheLastRowRepeats) {
  auto& row = tables.ComradeStatus[0];
  row.LevelDataList = {{2, 0}, {4, 3}, {.LevelLimit = 2, .RequestValue = 10}};
  row.BaseMatatabi = 1;
  row.RisingMatatabiRate = 2;
  Boot();
  struct Case {
    int level, limit, requestValue, doublings;
  };
  // With a base of 1 and a rate of 2 the price is a power of two, so its exponent shows the price
  // level. At level 5 that is 4 levels gained plus the 3 of the passed band, 7 in all; at level 7
  // it is 6 + 3 + 3 = 12, as the repeated row has been passed too. The limit steps on by 2 and the
  // request value by 10.
  for (const Case& each : {Case{2, 2, 0, 1}, {3, 4, 0, 2}, {5, 6, 10, 7}, {6, 6, 10, 8}, {7, 8, 20, 12}}) {
    LevelUpTo(each.level);
    for (int pass = 0; pass < 2; ++pass, Reload()) {
      EXPECT_EQ(First().NowLevelData().LevelLimit, each.limit);
      EXPECT_EQ(First().NowLevelData().RequestValue, each.requestValue);
      EXPECT_EQ(First().Matatabi(), 1 << each.doublings) << "level " << each.level;
    }
  }
}

TEST_F(ComradeTest, PriceAndAttackKeepMovingAfterAnAdjustmentOfOne) {
  tables.ComradeStatus[0].LevelDataList = {{1, 1}, {50, 0}, {50}};
  tables.ComradeStatus[0].RisingMatatabiRate = 2;
  Boot();
  LevelUpTo(2);
  const NumeralEx attack = First().Attack();
  LevelUpTo(3);
  EXPECT_EQ(First().Matatabi(), 80);
  EXPECT_GT(First().Attack(), attack);
}

TEST_F(ComradeTest, AttackIsTheHerosAtTheSamePrice) {
  tables.LevelUpStatus[0].RisingGold = 2;  // 10, 20, 40, 80
  tables.ComradeStatus[0].BaseMatatabi = 50;
  // The price of 50 lies between the hero's third and fourth prices, 40 and 80, and the hero's
  // attack at the fourth is 130. The row for level 1 triples it; the 100 for level 2 must not
  // count yet.
  tables.ComradeStatus[0].ComradeLevelAttackDataList = {{1, 3}, {2, 100}};
  Boot();
  First().SetAttackRate(2);
  EXPECT_EQ(First().Attack(), 130 * 3 * 2);
  EXPECT_EQ(First().NextAttack(), 130 * 3 * 2 * 2);
  First().SetAttackRate(0);
  EXPECT_EQ(First().Attack(), 1);

  for (int times = 0; times < 5; ++times) First().Evolution();
  EXPECT_EQ(First().EvolutionCount(), 4);
  EXPECT_EQ(First().NextAttack(), First().Attack());
  First().SetAttackSpeedRate(2);
  EXPECT_FLOAT_EQ(First().AttackSpeed(), 2.8f);
}

TEST_F(ComradeTest, StagesAndEvolutionsUnlockTheComradeAndItsBands) {
  // A row's condition guards the step past its band: the first holds the level at 2 until one more
  // stage is cleared than the unlock took, the second holds it at 4 until there has been an
  // evolution.
  tables.ComradeStatus[0].LevelDataList = {{2, 0, 0, ReleaseRequestType::StageProgress, 11}, {4, 0, 1}, {10}};
  tables.ComradeStatus[0].EvolutionDataList[0].RequestLevel = 4;
  Boot();
  EXPECT_TRUE(First().IsLock());
  ClearStages(10);
  EXPECT_FALSE(First().IsLock());
  LevelUpTo(9);
  EXPECT_EQ(First().Level(), 2);
  ClearStages(1);
  LevelUpTo(9);
  EXPECT_EQ(First().Level(), 4);
  EXPECT_TRUE(First().IsPossibleEvolution());
  First().Evolution();
  LevelUpTo(9);
  EXPECT_EQ(First().Level(), 9);
}

TEST_F(ComradeTest, TwoKnowledgesAreSelectedAndInnocenceNeedsNoSlot) {
  Boot();
  EXPECT_EQ(Working(KnowledgeType::Innocence), 0);
  First().Open();
  EXPECT_EQ(Working(KnowledgeType::Innocence), 1);
  EXPECT_TRUE(First().IsMaxSelect());

  for (int times = 0; times < 3; ++times) First().Evolution();
  EXPECT_TRUE(First().IsKnowledgeNoticeFlag());
  // Index 0 is refused because innocence works without being chosen, and 3 is refused further down
  // because 2 and 1 fill both slots.
  EXPECT_FALSE(First().AddKnowledgeIndex(0));
  EXPECT_TRUE(First().AddKnowledgeIndex(2));
  EXPECT_FALSE(First().AddKnowledgeIndex(2));
  EXPECT_TRUE(First().AddKnowledgeIndex(1));
  EXPECT_FALSE(First().AddKnowledgeIndex(3));
  EXPECT_FALSE(First().IsKnowledgeNoticeFlag());

  First().RemoveKnowledgeIndex(2);
  Reload();
  EXPECT_EQ(First().EquipKnowledgeIndexList(), (std::vector{-1, 1}));
  EXPECT_EQ(Working(KnowledgeType::Fire), 1);
  EXPECT_EQ(Working(KnowledgeType::Water), 0);
  EXPECT_FLOAT_EQ(player->MainSkillManager().GetValue(SkillType::ComradeAttackUp), 20);
}

TEST_F(ComradeTest, ASelectionCanBeReplacedByItselfOrByNothing) {
  Boot();
  First().Open();
  First().Evolution();
  First().AddKnowledgeIndex(1);
  // If the getter hands out the list that the setter replaces, clearing that list before reading
  // the argument would lose the selection.
  First().SetKnowledgeIndex(First().EquipKnowledgeIndexList());
  EXPECT_EQ(First().EquipKnowledgeIndexList(), (std::vector{1, -1}));

  Reload();
  First().SetKnowledgeIndex({});
  EXPECT_EQ(Working(KnowledgeType::Fire), 0);
  Reload();
  EXPECT_TRUE(First().SelectKnowledgeStatusDataList().empty());
}

TEST_F(ComradeTest, TheEvolutionBattleBorrowsAStagesStrengthButNotItsDrops) {
  Boot();
  const auto stage = Comrades().GetEvolutionQuestBattleStageData(First().Type());
  ASSERT_EQ(stage->GroupList().size(), 2u);
  EXPECT_FALSE(stage->GroupList()[0].IsBoss());
  EXPECT_TRUE(stage->GroupList()[1].IsBoss());
  EXPECT_EQ(stage->BossAttackRate(), player->StageDataController().GetBattleStageStatusData(5).BossAttackRate);
  EXPECT_EQ(stage->Gold(), 0);
}

TEST_F(ComradeTest, KizunaPointsFollowLevelsAndANodeWaitsForItsSources) {
  Boot();
  EXPECT_EQ(Tree().KizunaPoint(), 0);
  First().Open();
  LevelUpTo(3);
  EXPECT_EQ(Tree().KizunaPoint(), 7);

  KizunaBoostData &dependant = *Tree().KizunaBoostDataList()[0], &source = *Tree().KizunaBoostDataList()[1];
  int opened = 0;
  dependant.OnOpen.Subscribe(&listener, [&] { ++opened; });
  dependant.LevelUp();
  EXPECT_FLOAT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 0);
  // The dependant's own LevelUp() left the skill total at 0; it counts once the source has risen.
  // Of the 7 points 4 are then spent, which leaves 3.
  for (int times = 0; times < 4; ++times) source.LevelUp();
  EXPECT_EQ(opened, 1);
  EXPECT_FLOAT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 10);
  EXPECT_EQ(Tree().KizunaPoint(), 3);

  // A lower maximum in the tables cuts a saved level on loading and gives its point back: 3 levels
  // remain, and 7 - 3 = 4.
  tables.KizunaBoost[1].MaxLevel = 2;
  Reload();
  EXPECT_EQ(Tree().TotalLevel(), 3);
  EXPECT_EQ(Tree().KizunaPoint(), 4);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
