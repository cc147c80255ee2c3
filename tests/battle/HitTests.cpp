/*
 * Checks the arithmetic of a hit without booting a battle: damage and its factors, hit points,
 * lasting effects with their ticks and tints, and the boxes that decide whether an attack lands.
 * The fixture holds one enemy and one set of effects. Effects advance in steps of 0.02 seconds,
 * and each tick they raise is resolved against that enemy and noted in a list.
 */
#include <gtest/gtest.h>

#include "battle/hits/AttackFieldCollision.h"
#include "battle/hits/AttackScreenCollision.h"
#include "battle/hits/buffs/BuffManager.h"
#include "battle/units/UnitCollision.h"
#include "battle/units/parameters/EnemyParameter.h"

namespace Vessil::MainGame::Battle {
namespace {

constexpr float StepSeconds = 0.02f;

// The factors 2, 3 and 1.5 are fixed and distinct, so a result shows which of them took part.
// Rates of 0 or 1 leave nothing to chance.
struct Attacker : IAttackParameter {
  NumeralEx Attack() const override { return attack; }
  float CriticalRate() const override { return critical; }
  NumeralEx CriticalAttack() const override { return 2; }
  float SuperCriticalRate() const override { return superCritical; }
  NumeralEx SuperCriticalAttack() const override { return 3; }
  NumeralEx BossDamageRate() const override { return 1.5; }

  NumeralEx attack;
  float critical = 0, superCritical = 0;
};

class Hits : public testing::Test {
 protected:
  Hits() {
    Make(1e6);
    // The tick is resolved while the effects are as they stand at that moment, so a Panic that
    // came after the Burn still raises its later ticks.
    effects.Initialize([this](AttackRelay tick) { ticks.push_back(tick.GetDamage(enemy, effects).GetValueD()); });
  }
  void Make(NumeralEx hitPoints, EnemyGrade grade = EnemyGrade::Normal) {
    enemy.Initialize(hitPoints, 1, grade, EnemyType::Normal);
  }
  void Inflict(BuffType type, double damage = 0) { effects.StartBuff(std::array{type}, damage); }
  void Pass(float seconds) {
    for (int step = RoundToInt(seconds / StepSeconds); step > 0; --step) effects.Update(StepSeconds);
  }

  // With 1 in the row, the number given to Make is the enemy's full hit points.
  EnemyStatusMasterData row{.MaxHitPoint = 1, .Attack = 1};
  EnemyParameter enemy{row};
  BuffManager effects;
  std::vector<double> ticks;
};

TEST_F(Hits, DamageMultipliesItsFactorsAndIsAtLeastOne) {
  const struct {
    double attack;
    float critical, superCritical, defence;
    bool isBoss, isPanicked;
    // First case: 1000 * 2 * 3 * 0.75 = 4500. In the third the super critical counts for nothing
    // without a critical, leaving 750. In the fourth 1001 * 0.5 * 1.5 * 2 = 1501.5 loses its
    // fraction.
    int damage;
  } cases[] = {
      {1000, 1, 1, 0.25f, false, false, 4500}, {1000, 1, 0, 0, false, false, 2000},
      {1000, 0, 1, 0.25f, false, false, 750},  {1001, 0, 0, 0.5f, true, true, 1501},
      {1e30, 1, 1, 1, true, true, 1},          {0, 0, 0, 0, false, false, 1},
  };
  for (const auto& each : cases) {
    Attacker attacker;
    attacker.attack = each.attack, attacker.critical = each.critical, attacker.superCritical = each.superCritical;
    Make(1, each.isBoss ? EnemyGrade::Boss : EnemyGrade::Normal);
    enemy.SetDefenceRate(each.defence);
    // Without this the Panic of one case would double the damage of the next.
    effects.Clear();
    if (each.isPanicked) Inflict(BuffType::Panic);

    AttackRelay hit(attacker);
    EXPECT_EQ(hit.GetDamage(enemy, effects).GetValueD(), each.damage);
    EXPECT_EQ(hit.IsSuperCritical(), each.critical + each.superCritical == 2) << each.damage;
  }
}

TEST_F(Hits, HitPointsStayWithinTheirRangeAndAnyHitWounds) {
  Make(1e30);
  // Taking 1 from 1e30 does not change a floating point number, yet the enemy has to count as
  // wounded.
  enemy.Damage(1);
  EXPECT_FALSE(enemy.IsMaxHitPoint());
  enemy.Recovery(1e31);
  EXPECT_EQ(enemy.HitPointRate(), 1);
  enemy.Damage(1e31);
  EXPECT_EQ(enemy.HitPointRate(), 0);
}

TEST_F(Hits, RoundingNeverCostsAnExtraHit) {
  for (int hitPoints = 1; hitPoints <= 300; ++hitPoints) {
    Make(hitPoints);
    int hits = 0;
    // A remainder left by rounding would keep the enemy alive for one hit more than its hit
    // points.
    for (; enemy.IsAlive(); ++hits) enemy.Damage(1);
    ASSERT_EQ(hits, hitPoints);
  }
}

TEST_F(Hits, StopsRestartAndMultiply) {
  Inflict(BuffType::Paralysis);
  Pass(0.8f);
  Inflict(BuffType::Paralysis);
  Inflict(BuffType::Fright);
  Pass(0.9f);
  // This is 1.7 seconds in. A Paralysis that had not restarted would be over and leave the 0.5 of
  // Fright, while 0 * 0.5 is 0.
  EXPECT_EQ(effects.GetUnitTimeRate(), 0);
  Pass(0.2f);
  EXPECT_EQ(effects.GetUnitTimeRate(), 0.5f);
  Pass(0.5f);
  EXPECT_EQ(effects.GetUnitTimeRate(), 1);
}

TEST_F(Hits, TicksAreFullHitsAndRestartOnTheNewDamage) {
  Inflict(BuffType::Burn, 1000);
  Pass(1.2f);
  Inflict(BuffType::Panic);
  Pass(3);
  // A Burn ticks for a tenth of its damage, here 100, and Panic doubles the last three. The
  // exchange empties the list for the Poison.
  EXPECT_EQ(std::exchange(ticks, {}), (std::vector<double>{100, 100, 200, 200, 200}));

  Inflict(BuffType::Poison, 1000);
  Pass(1.5f);
  Inflict(BuffType::Poison, 50);
  Pass(8);
  // Poison ticks for 0.4 of its damage. The second one replaces the first after a single tick of
  // 400 and runs for five of its own, 50 * 0.4 = 20.
  EXPECT_EQ(ticks, (std::vector<double>{400, 20, 20, 20, 20, 20}));
}

TEST_F(Hits, TheLatestEffectTintsAndHandsBack) {
  Inflict(BuffType::Poison);
  Inflict(BuffType::Panic);
  EXPECT_EQ(effects.GetBuffColor(), (Color{1, 0.5f, 1}));
  EXPECT_FLOAT_EQ(effects.GetBuffColorAmount(), 0.6f);
  Pass(2.1f);
  EXPECT_EQ(effects.GetBuffColor(), (Color{0, 1, 0}));
  effects.Clear();
  EXPECT_EQ(effects.GetBuffColorAmount(), 0);
}

TEST_F(Hits, ReinforcementsMultiplyBySourceAndExpire) {
  using enum SpecialMoveCategory;
  const auto rate = [&] { return effects.GetRate(std::array{Fire, Wisdom}).GetValueD(); };
  effects.StartBuff(Fire, 1, 0.5, 5);
  effects.StartBuff(Fire, 2, 0.2, 2147483648.f);
  effects.StartBuff(Sky, 2, 9, 5);
  // Different sources multiply, 1.5 * 1.2 = 1.8, and Sky is not among the categories asked for.
  // The same source replaces its own value, so the next result is 1.3 * 1.2 = 1.56.
  EXPECT_NEAR(rate(), 1.8, 1e-6);
  effects.StartBuff(Fire, 1, 0.3, 5);
  EXPECT_NEAR(rate(), 1.56, 1e-6);
  Pass(5.1f);
  EXPECT_NEAR(rate(), 1.2, 1e-6);
  effects.EndBuff(Fire, 2);
  EXPECT_EQ(rate(), 1);
}

TEST(AttackCollisions, BoxesNeedOverlapAndHeedFlipAndHeight) {
  UnitCollision flyer;
  flyer.Initialize({-0.3f, 0.6f, 0.6f, 0.6f}, false, true);  // 10 wide, from 10 to 20 high.
  flyer.SetPosition({20, 0, 30});

  AttackFieldCollision box(5, 2, 0, 5, 0);
  const auto hitsFrom = [&](Vec3 position) {
    box.SetPosition(position);
    return box.IsCollision(flyer);
  };
  // The flyer spans 15 to 25 and the box reaches 5 ahead. From 10 it ends at 15, where touching
  // edges do not count, while from 11 it overlaps by 1.
  EXPECT_FALSE(hitsFrom({10, 0, 30}));
  EXPECT_TRUE(hitsFrom({11, 0, 30}));
  EXPECT_FALSE(hitsFrom({11, 0, 40}));
  box.SetHeightCheck(true);
  EXPECT_FALSE(hitsFrom({11, 0, 30}));
  EXPECT_TRUE(hitsFrom({11, 6, 30}));
  box.SetFlip(true);
  EXPECT_FALSE(hitsFrom({11, 6, 30}));
  EXPECT_TRUE(box.IsZCollision(flyer));

  AttackScreenCollision beam({1, 0, 2, 1});
  beam.SetPosition({50, 0, 30});
  EXPECT_FALSE(beam.IsCollision(flyer));
  beam.SetFlip(true);
  beam.SetPosition({50, 0, 30});
  // Flipped, the beam covers -3 to -1 on the screen, and the flyer stands at about -2.1 to -1.5.
  EXPECT_TRUE(beam.IsCollision(flyer));
}

}  // namespace
}  // namespace Vessil::MainGame::Battle
