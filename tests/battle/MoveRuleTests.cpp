/*
 * Checks rules that belong to single moves: cool time given back, partners that strengthen each
 * other, order of targets, reach, limits and clean endings. A move is armed alone through the
 * harness, or its partners are put into the player's slots so that their effect shows in the rate
 * or number of hits. Some tests skip the move and launch one of its objects directly.
 */
#include <gtest/gtest.h>

#include <map>

#include "battle/specialmoves/moves/Koban.h"
#include "battle/specialmoves/moves/Meteor.h"
#include "battle/specialmoves/moves/RatsLikeTigers.h"
#include "support/MoveHarness.h"

namespace Vessil::MainGame::Battle {

namespace {

using enum SpecialMoveType;

/// The rules that single moves have to themselves.
class MoveRuleTest : public testing::Test, public Testing::MoveHarness {
 protected:
  /// Into the slots in this order. None of them fires by itself.
  void Equip(std::initializer_list<SpecialMoveType> types) {
    SpecialMoveStatusController& statuses = player->SpecialMoveStatusController();
    statuses.SetAuto(false);
    // The items pay for the levels. AllLevelUp and the loop after it then spend them, the loop
    // going on until no further level is to be had.
    for (const auto* item : statuses.LevelUpItemStatusDataList()) Give(item->Id(), 5000);
    statuses.AllLevelUp();
    while (statuses.ItemPointLevelUp()) continue;
    int slot = 0;
    for (const SpecialMoveType type : types) statuses.AddEquipmentId(static_cast<int>(type), slot++);
    // A failed ASSERT leaves this helper alone, and the calling test goes on.
    ASSERT_EQ(Moves().EquipSpecialMoveActionControllerList().size(), types.size());
  }
  // The type must be among those equipped, since the result of the search is dereferenced as it
  // is.
  EquipSpecialMoveActionController& Equipped(SpecialMoveType type) {
    return **std::ranges::find(Moves().EquipSpecialMoveActionControllerList(), type,
                               [](const auto& equipped) { return equipped->SpecialMoveType(); });
  }

  /// Seconds of its cool time that are behind it.
  float Cooled(SpecialMoveType type) { return Equipped(type).CoolTimeGaugeAmount() * Equipped(type).CoolTime(); }
  /// That of the armed move.
  float Gauge() const { return static_cast<EquipSpecialMoveActionController&>(*controller).CoolTimeGaugeAmount(); }

  void Begin(SpecialMoveType type, const Form& form, int enemyCount) {
    Arm(type, form);
    PlaceEnemies(enemyCount);
    Step(2);
    Fire();
  }
  // Leaves the hits of a finished move to be read, and fails if objects are still about when the
  // time is up.
  void Play(SpecialMoveType type, const Form& form, int enemyCount) {
    Begin(type, form, enemyCount);
    ASSERT_TRUE(RunOut());
  }
  // An enemy that was not hit has no entry, so the size is the number of enemies struck.
  std::map<int, int> HitsByUnit() const {
    std::map<int, int> counts;
    for (const Hit& hit : hits) ++counts[hit.unitNumber];
    return counts;
  }
  // The huge rate sets the hits of this object apart from the hero's ordinary ones, which a test
  // can then leave out by a threshold.
  template <class T>
  T& Take() {
    T& object = BattleUtility::I()->BattleObject().GetAttackObject<T>(Hero().SoldierParameter(), Enemies());
    object.DamageRate(1e9);
    return object;
  }
};

TEST_F(MoveRuleTest, SwatsHurryTheNextCoolingMoveRoundTheSlots) {
  Equip({Bomb, FlySwatter, Thunder});
  const auto swatOnce = [this](bool isThunderReady) {
    Begin(FlySwatter, {0, 2.f, {}, 1}, 1);
    // Ending an action starts its cool time from zero, so Cooled tells what was gained since.
    Equipped(Bomb).EndAction();
    if (!isThunderReady) Equipped(Thunder).EndAction();
    Step(25);
  };
  swatOnce(false);
  // Half a second has passed by itself and the swat adds 2. Thunder gets it because its slot comes
  // after the swatter's. When Thunder is ready, the search goes on round to Bomb in the first
  // slot.
  EXPECT_NEAR(Cooled(Thunder), 2.5, 0.05);
  EXPECT_NEAR(Cooled(Bomb), 0.5, 0.05);
  swatOnce(true);
  EXPECT_NEAR(Cooled(Bomb), 2.5, 0.05);
}

TEST_F(MoveRuleTest, SwatsAreFourTimesAsHardOnFlyers) {
  const auto flyer = std::ranges::find(tables.EnemyStatus, true, &EnemyStatusMasterData::IsFly);
  Arm(FlySwatter, {3, {}, {}, 1});
  // The hit points are so high that the swat cannot kill, which leaves the enemy there to show its
  // Paralysis.
  EnemyUnit& enemy = Summon(flyer->Id, 25, 1e30);
  NumeralEx damage;
  enemy.OnReceaveDamageCallback.Subscribe(&listener, [&](const AttackRelay& hit) { damage = hit.Damage(); });
  Step(2);
  Fire();
  Step(10);
  // The hero's attack times the rate of the move is what a walker would take, so the quotient
  // below is the factor for flyers alone.
  const NumeralEx plain = Hero().SoldierParameter().Attack() * controller->Knobs()->DamageRate;
  EXPECT_NEAR(static_cast<double>(damage / plain), 4, 0.15);
  EXPECT_TRUE(enemy.BuffManager().IsActive(BuffType::Paralysis));
}

TEST_F(MoveRuleTest, BoltsAndSaucersGoRoundTheEnemiesBeforeRepeating) {
  for (const SpecialMoveType type : {Thunder, UFO}) {
    Play(type, {0, {}, {}, 7}, 3);
    ASSERT_EQ(HitsByUnit().size(), 3);
    // Seven hits over three enemies make 3, 2 and 2 if nobody is struck again before the others
    // have had their turn.
    for (const auto& [unit, count] : HitsByUnit()) EXPECT_TRUE(count == 2 || count == 3);
  }
}

TEST_F(MoveRuleTest, PartnerMovesStrengthenThunderAndTheSaucers) {
  Equip({Tornado, Supernova, Meteor});
  Play(Thunder, {2, {}, {}, 1}, 1);
  EXPECT_NEAR(hits.at(0).rate, 3.5, 0.12);
  Play(Thunder, {2, {}, 0.5f, 1}, 1);
  EXPECT_NEAR(hits.at(0).rate, 100, 3.5);
  Play(UFO, {1, -25.f, {}, 1}, 1);
  EXPECT_EQ(hits.size(), 3);
  EXPECT_NEAR(Gauge(), 0.25, 0.001);

  Begin(Meteor, {3, {}, {}, 2}, 0);
  // 45 steps are 0.9 seconds, and a meteor takes about one second to land, so those sent off at
  // the start are still in the air.
  Step(45);
  EXPECT_EQ(ThingsOnField(), 8);
}

TEST_F(MoveRuleTest, TheLateMovesNeedTheirPartnersToo) {
  constexpr Form one{3, {}, {}, 1};
  // The round without partners has to come first, since nothing takes them out of the slots again.
  for (const bool hasPartners : {false, true}) {
    SCOPED_TRACE(hasPartners);
    if (hasPartners) Equip({DestroyMelody, Thunder, UFO, Grudge});
    Play(Grudge, one, 1);
    EXPECT_NEAR(hits.at(0).rate, hasPartners ? 3.1 : 1, 0.1);
    Play(Tornado, one, 1);
    EXPECT_NEAR(hits.at(0).rate, hasPartners ? 3.5 : 1, 0.12);
    Play(Supernova, one, 1);
    EXPECT_NEAR(Gauge(), hasPartners ? 0.2 : 0, 0.001);
    Begin(DestroyMelody, one, 1);
    RunOut(10);
    EXPECT_EQ(hits.size(), hasPartners ? 8 : 1);
  }
}

TEST_F(MoveRuleTest, NotesThatHitGiveCoolTimeBack) {
  Equip({DestroyMelody, Lion});
  Begin(DestroyMelody, {2, {}, 1.f, 4}, 1);
  EXPECT_NEAR(Gauge(), 0.2, 1e-5);
  Equipped(DestroyMelody).EndAction();
  Equipped(Lion).EndAction();
  Step(200);
  ASSERT_EQ(hits.size(), 4);
  // 200 steps are 4 seconds, and each of the four notes adds 0.4, which makes 5.6. The melody gets
  // nothing from its own notes, so it stays at 4.
  EXPECT_NEAR(Cooled(Lion), 4 + 4 * 0.4, 0.05);
  EXPECT_NEAR(Cooled(DestroyMelody), 4, 0.05);
}

TEST_F(MoveRuleTest, TheGenieHealsAndBanksCoolTimeForEachEnemyHit) {
  Begin(SummonGenie, {2, {}, {}, 2}, 3);
  // Near full health the heal would be cut short, and its size could not be measured.
  Hero().SoldierParameter().SetHitPointRate(0.1f);
  NumeralEx healed;
  // Keeps the largest single recovery, so smaller ones do not disturb the result.
  Hero().OnRecoveryCallback.Subscribe(&listener, [&](const NumeralEx& amount) { healed = std::max(healed, amount); });
  ASSERT_TRUE(RunOut());
  EXPECT_NEAR(static_cast<double>(healed / Hero().SoldierParameter().MaxHitPoint()), 0.3, 0.01);
  // Two strikes on three enemies at 0.05 each give 0.3.
  EXPECT_NEAR(Gauge(), 2 * 3 * 0.05, 0.001);
}

TEST_F(MoveRuleTest, FlyersAreAboveRatsAndWithinReachOfBeams) {
  // The loop walks a copy, so kind stays valid whatever happens to the table during the fight.
  for (const EnemyStatusMasterData& kind : std::vector(tables.EnemyStatus)) {
    if (!kind.IsFly) continue;
    SCOPED_TRACE(kind.FileName);
    int hitCount = 0;
    const auto place = [&](float distance) {
      EnemyUnit& flyer = Summon(kind.Id, distance, 1e100);
      flyer.OnReceaveDamageCallback.Subscribe(&listener, [&](const AttackRelay& hit) {
        // The objects under test hit far above this line, and the hero's own attacks stay below
        // it.
        if (hit.Damage() > Hero().SoldierParameter().Attack() * 1e6) ++hitCount;
      });
      Enemies().SetMoveSpeedRate(0);
      return flyer.Position();
    };
    for (const bool isTrained : {false, true}) {
      Arm(RatsLikeTigers);
      const Vec3 flyer = place(90);
      hitCount = 0;
      // The rat starts 25 short of the flyer and has a range of 60, so it passes right under it.
      // What decides is whether it may jump.
      Take<RatObject>().Attack({flyer.x - 25, 0, flyer.z}, {.attackRange = 60, .isPossibleJump = isTrained}, nullptr);
      Step(60);
      EXPECT_EQ(hitCount, isTrained ? 1 : 0);
    }
    Arm(LaserBeam);
    place(60);
    hitCount = 0;
    Fire();
    Step(60);
    EXPECT_GT(hitCount, 0);
  }
}

TEST_F(MoveRuleTest, ACloudWithNoTicksStillEndsItsMove) {
  // Play itself asserts that the field empties, which is the point here. A cloud that counted on a
  // tick to finish would stay.
  Play(SummonSludge, {0, {}, 0.f, 1}, 1);
  EXPECT_TRUE(hits.empty());
}

TEST_F(MoveRuleTest, WealthAddsCoinsUpToACap) {
  Give(ItemType::Gold, 2e6);
  Play(Koban, Reinforced, 1);
  EXPECT_EQ(hits.size(), 3 + 2);
  // The purse is not emptied between firings. Three coins are the base, and even this fortune adds
  // no more than 26, or 33 in the stronger form.
  Give(ItemType::Gold, 1e200);
  Play(Koban, Reinforced, 1);
  EXPECT_EQ(hits.size(), 3 + 26);
  Play(Koban, {3, {}, 0.5f, 3}, 1);
  EXPECT_EQ(hits.size(), 3 + 33);
}

TEST_F(MoveRuleTest, ACoinWithNowhereToFlyEndsAtOnce) {
  auto& coin = Take<KobanObject>();
  // Start and goal differ in height alone, so there is no direction along the ground to fly in.
  // The coin has to end where it is instead of falling.
  coin.Attack({0, 20, 0}, {0, 5, 0}, false, 1, false);
  Step(2);
  EXPECT_EQ(coin.Position().y, 20);
  EXPECT_TRUE(RunOut(1));
}

TEST_F(MoveRuleTest, YarnOfNoSizeRollsOverEachEnemyOnce) {
  Play(SpunYarn, {0, 0.f, {}, 1}, 7);
  EXPECT_EQ(hits.size(), 7);
  // Seven hits on seven different enemies leave room for exactly one each.
  EXPECT_EQ(HitsByUnit().size(), 7);
}

TEST_F(MoveRuleTest, AMeteorHitsWhereItLandsASecondLater) {
  Arm(Meteor);
  PlaceEnemies(1);
  const Vec3 enemy = Enemies().EnemyUnitList()[0]->Position();
  Take<MeteorObject>().Attack(enemy, 1);
  // The second one comes down 30 further on and must not reach the enemy, so the final count is 1
  // and not 2.
  Take<MeteorObject>().Attack(enemy + Vec3{30, 0, 0}, 1);
  Step(48);
  EXPECT_TRUE(hits.empty());
  Step(4);
  EXPECT_EQ(hits.size(), 1);
}

TEST_F(MoveRuleTest, HotWindReinforcesFireOnlyWhileItBlows) {
  const auto fireRate = [this] {
    return static_cast<double>(Hero().BuffManager().GetRate(std::array{SpecialMoveCategory::Fire}));
  };
  Begin(HotWind, Reinforced, 1);
  EXPECT_DOUBLE_EQ(fireRate(), 3);
  ASSERT_TRUE(RunOut());
  EXPECT_DOUBLE_EQ(fireRate(), 1);

  Begin(HotWind, Reinforced, 1);
  // Clearing cuts the move off while it still blows, and the reinforcement has to go with it at
  // once.
  controller->Clear();
  EXPECT_DOUBLE_EQ(fireRate(), 1);
}

}  // namespace

}  // namespace Vessil::MainGame::Battle
