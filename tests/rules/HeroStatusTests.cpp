/*
 * Tests the hero's status levels: their prices, the hero level drawn from them, the rates applied
 * on top and the locks on single statuses. Levelling a status moves its price and value and can
 * raise the hero level, which in turn can open another status. Reloads show what is kept, and
 * wiping the saved status levels shows what outlasts them.
 */
#include "rules/hero/HeroStatusController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

class HeroStatusTest : public Testing::RulesFixture {
 protected:
  HeroStatusController& Hero() const { return player->HeroStatusController(); }
  HeroLevelUpStatusData& Status(HeroStatusType type) const { return Hero().GetLevelUpData(type); }
};

TEST_F(HeroStatusTest, PricesRoundUpAtEveryStepAndSurviveARestart) {
  Boot();
  // The prices fit a factor of 1.15 with each step rounded up: 11.5, 13.8, 16.1 and 19.55 become
  // 12, 14, 17 and 20. Rounding once at the end would give 18 instead of 20.
  for (const double price : {10, 12, 14, 17}) {
    EXPECT_EQ(Status(HeroStatusType::Attack).Gold().GetValueD(), price);
    Status(HeroStatusType::Attack).LevelUp();
  }
  Reload();
  EXPECT_EQ(Status(HeroStatusType::Attack).Gold().GetValueD(), 20);
  EXPECT_EQ(Status(HeroStatusType::Attack).BaseValue(), 140);
  // The rate is applied to the finished price and rounds down: 20 * 0.49 = 9.8 becomes 9.
  Hero().SetGoldRate(0.49f);
  EXPECT_EQ(Status(HeroStatusType::Attack).Gold().GetValueD(), 9);
}

TEST_F(HeroStatusTest, HeroLevelFollowsTheSquareRootAndItsRecordOutlastsALife) {
  Boot();
  int levelUps = 0;
  Hero().OnHeroLevelUpCallback.Subscribe(&listener, [&] { ++levelUps; });
  // The level is 1 plus the whole root of the level-ups. Three give 2, with 2 of the 3 steps from
  // 1 to 4 done; the fourth gives 3 and starts the next stretch at 0.
  for (int i = 0; i < 3; ++i) Status(HeroStatusType::Attack).LevelUp();
  EXPECT_EQ(Hero().HeroLevel(), 2);
  EXPECT_FLOAT_EQ(Hero().HeroLevelNextRate(), 2.f / 3);
  Status(HeroStatusType::HitPoint).LevelUp();
  EXPECT_EQ(Hero().HeroLevel(), 3);
  EXPECT_EQ(Hero().HeroLevelNextRate(), 0);
  EXPECT_EQ(levelUps, 2);

  Hero().BrillianceAttackLevelUp();
  Hero().BrillianceAttackLevelUp();
  Hero().SaveStatusData();
  // Emptying the saved levels takes the hero back to level 1, while the highest level and the
  // brilliance levels are kept apart and remain.
  DataStore::LevelUpStatus::SaveLevelUpStatusData({});
  Reload();
  EXPECT_EQ(Hero().HeroLevel(), 1);
  EXPECT_EQ(Hero().MaxHeroLevel(), 3);
  EXPECT_NEAR(Hero().BrillianceAttackRate().GetValueD(), 2.25, 1e-7);

  Hero().OpenBrillianceAttack();
  Reload();
  EXPECT_TRUE(Hero().IsBrillianceAttackOpen());
}

TEST_F(HeroStatusTest, RatesMultiplyOrAddAndStopAtTheirFloors) {
  using enum HeroStatusType;
  Boot();
  // Attack multiplies and drops the fraction, 123.9 to 123, while the critical attack adds, 1 +
  // 0.5. Each status has its own floor, and Defence is allowed below 0.
  const std::tuple<HeroStatusType, double, float> cases[] = {
      {Attack, 1.239, 123},        {Attack, 0, 1},          {HitPointRecovery, 0, 0},
      {AttackSpeed, 0.001, 0.01f}, {CriticalRate, 0.1, 10}, {CriticalAttack, 0.5, 1.5f},
      {CriticalAttack, -3, 1},     {MoveSpeed, 1.5, 90},    {AttackRange, 0, 1},
      {BossDamage, 0.5, 1},        {NormalAttack, -1, 0},   {Defence, -1, -1}};
  for (const auto& [type, rate, value] : cases) {
    Hero().SetValueRate(type, rate);
    // Types before NormalAttack are the ones with levels and live in another list, so the order of
    // the enum decides where to look.
    EXPECT_FLOAT_EQ(type < NormalAttack ? Status(type).FloatValue() : Hero().GetNormalData(type).FloatValue(), value)
        << EnumName(type);
  }
}

TEST_F(HeroStatusTest, ALockedStatusShowsItsFirstPriceUntilItsRuleIsMet) {
  tables.LevelUpStatus[1].ReleaseRequestType = ReleaseRequestType::HeroLevel;
  tables.LevelUpStatus[1].ReleaseValue = 3;
  // The saved level 4 already counts for the value while locked, 1300, but the price shown is the
  // first, 10. One attack level makes four level-ups, hence hero level 3, and the fourth price of
  // 17 appears.
  DataStore::LevelUpStatus::SaveLevelUpStatusData({{HeroStatusType::HitPoint, 4}});
  Boot();
  const auto& locked = Status(HeroStatusType::HitPoint);
  EXPECT_FALSE(locked.IsOpen());
  EXPECT_EQ(locked.Gold().GetValueD(), 10);
  EXPECT_EQ(locked.BaseValue(), 1300);
  Status(HeroStatusType::Attack).LevelUp();
  EXPECT_TRUE(locked.IsOpen());
  EXPECT_EQ(locked.Gold().GetValueD(), 17);
}

}  // namespace Vessil::MainGame::Data
