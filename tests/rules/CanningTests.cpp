/*
 * Checks the timed buffs that cans give and the benefit tiers earned by watching ads, including
 * what survives a restart. Cans and ads can be used early, but the rates they feed stay at 1 until
 * ReachTheCans has moved the player eleven stages on.
 */
#include "rules/PlayerControllers.h"
#include "services/ads/AdManager.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

class CanningTest : public Testing::RulesFixture {
 protected:
  void SetUp() override { Boot(); }
  CanningController& Cans() { return player->CanningController(); }
  CanningData& AttackCan() { return Cans().GetCanningData(CanningType::AttackUp); }
  BastetBenefitsController& Benefits() { return player->BastetBenefitsController(); }
  void ReachTheCans() {
    for (int stage = 0; stage < 11; ++stage) player->StageDataController().NextStage();
  }
};

TEST_F(CanningTest, ACanRunsForTwentyMinutesAcrossARestart) {
  AttackCan().StartBuff();
  AttackCan().StartBuff();
  // Starts every can, AttackUp for the third time. A start while the can is running is not
  // counted, so its Count stays at 1.
  for (const auto& [type, can] : Cans().CanningDataList()) can->StartBuff();
  EXPECT_EQ(AttackCan().Count(), 1);
  EXPECT_FALSE(AttackCan().IsFree());
  EXPECT_FLOAT_EQ(Cans().GetAttackRate(), 1);

  const auto yield = [this] {
    return player->HeroStatusController().GetNormalData(HeroStatusType::DropGold).FloatValue();
  };
  EXPECT_FLOAT_EQ(yield(), 1);
  ReachTheCans();
  EXPECT_FLOAT_EQ(yield(), Cans().GetGoldMatatabiRate());
  EXPECT_GT(yield(), 1);
  Reload(600);
  Cans().SetBuffRate(1, 1.5f, 2);
  EXPECT_FLOAT_EQ(Cans().GetAttackRate(), 2);
  EXPECT_FLOAT_EQ(Cans().GetSpecialMoveCoolTimeRate(), 0.925f);
  EXPECT_FLOAT_EQ(Cans().GetGoldMatatabiRate(), 3);
  int changes = 0;
  Cans().OnAttackRateChange.Subscribe(&listener, [&] { ++changes; });
  // With the 600 seconds spent away this makes the full twenty minutes. The end is announced once,
  // and the extra second must not announce it again.
  Skip(600);
  Skip(1);
  EXPECT_EQ(changes, 1);
  EXPECT_FLOAT_EQ(Cans().GetAttackRate(), 1);
}

TEST_F(CanningTest, TheBoostRestartsACanAndEachStartIsAUse) {
  Give(SpecialStatusType::CanningAutoUpdate);
  Skip(CanningController::BuffTime);
  EXPECT_TRUE(AttackCan().IsValidity());
  EXPECT_FLOAT_EQ(AttackCan().Value(), 110);
  Reload(10 * CanningController::BuffTime);
  // One start when the boost is given, one after the first BuffTime and one on the return. Ten
  // lengths spent away count as a single use.
  EXPECT_EQ(AttackCan().Count(), 3);
}

TEST_F(CanningTest, WatchedAdsClimbTheBenefitTiers) {
  int rises = 0;
  Benefits().OnChangeBuffRate.Subscribe(&listener, [&] { ++rises; });
  // Ten finished videos together bring a single rise in tier, not one for each.
  for (int ad = 0; ad < 10; ++ad) Director::I().Ad().OnCompletedAdVideo.Raise();
  EXPECT_EQ(rises, 1);
  EXPECT_FLOAT_EQ(Benefits().AttackRate(), 1);

  ReachTheCans();
  Reload();
  Benefits().SetBuffRate(0.1f);
  EXPECT_FLOAT_EQ(Benefits().HpRate(), 1.15f);
  EXPECT_FLOAT_EQ(Benefits().AttackRate(), 1.2f);
  EXPECT_FLOAT_EQ(Benefits().GetBuffValue(20).AttackRate, 3.1f);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
