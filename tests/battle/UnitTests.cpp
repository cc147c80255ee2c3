/*
 * Plays out battles between the hero, its allies and summoned enemies, and checks movement, hits,
 * deaths, loot and what is reset between fights. The fixture enters a plain stage; each test then
 * summons enemies at a chosen distance and lets time pass with Step() in battle steps or Wait() in
 * seconds. Damage comes either from the units' own attacks or straight from Strike(), which needs
 * no clip or shot. Callbacks write into counters, and Reflesh() starts the battle afresh where one
 * test runs several rounds.
 */
#include <gtest/gtest.h>

#include "battle/BattleManager.h"
#include "battle/BattleUtility.h"
#include "battle/hits/ShootObject.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/objects/DropItemObject.h"
#include "battle/objects/ShootObjectManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/ComradeUnit.h"
#include "battle/units/EnemyComradeUnit.h"
#include "battle/units/HeroUnit.h"
#include "battle/units/attachments/PreviousLifeEnemyAttachment.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/master/MasterTables.h"
#include "data/save/DataStore.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Atlas.h"
#include "rules/PlayerControllers.h"
#include "support/BattleFixture.h"

namespace Vessil::MainGame::Battle {
namespace {

class Units : public Testing::BattleFixture {
 protected:
  // Boot() has to come before Enter(). A test that writes a save calls this again, so that the new
  // session is built from it.
  void SetUp() override {
    Boot();
    Enter(Testing::TestStage({}));
  }

  // Delivers one attack directly, so the damage and the moment of the hit are exact. The optional
  // buff travels with the same attack.
  static void Strike(SoldierUnitBase& unit, NumeralEx damage, std::optional<BuffType> effect = {}) {
    AttackParameter attack(damage);
    if (effect) attack.AddBuff(*effect);
    unit.ReceaveAttack(AttackRelay(attack));
  }
  /// A count that keeps up with the unit's hits.
  const int& HitsOn(SoldierUnitBase& unit) {
    // Starts at zero. The callback and the caller share this element, so the returned reference
    // always shows the current number; copy it to remember an earlier one.
    int& count = counts.emplace_back();
    unit.OnReceaveDamageCallback.Subscribe(&listener, [&count] { ++count; });
    return count;
  }
  template <class T>
  static std::ptrdiff_t CountOf() {
    return std::ranges::count_if(BattleUtility::I()->BattleObject().BattleObjectList(),
                                 [](BattleObjectBase* object) { return dynamic_cast<T*>(object) != nullptr; });
  }
  ShootObject& Arrow() {
    return BattleUtility::I()->BattleObject().ShootObjectManager().GetComradeShootObject(Hero().HeroParameter(),
                                                                                         Enemies(), 1);
  }

  // A deque, because adding a counter leaves references to the earlier ones valid. A vector could
  // move them and break the callbacks.
  std::deque<int> counts;
};

TEST_F(Units, TheHeroStrikesAtItsAttackSpeedEvenBeyondTheClipsFastest) {
  const int& hits = HitsOn(Summon(DummyId, 25));
  for (const double rate : {1., 3., 25.}) {
    player->HeroStatusController().SetValueRate(HeroStatusType::AttackSpeed, rate);
    const int before = hits;
    // 500 steps are 10 s, hence the factor of 10 below. The tolerance grows with the rate, from
    // 1.25 hits at rate 1 to 7.25 at rate 25.
    Step(500);
    EXPECT_NEAR(hits - before, Hero().HeroParameter().AttackSpeed() * 10, 1 + rate / 4) << rate;
  }
}

TEST_F(Units, AnAllEnemyBlowHitsThoseInRangeAndTheHeroThenWalksOn) {
  Hero().SetAllEnemyAttack(true);
  // The first two have 1 hit point and stand within reach, so the blow that kills the first must
  // kill the second too. The third is far out of range.
  EnemyUnit &first = Summon(DummyId, 20, 1), &second = Summon(DummyId, 25, 1), &distant = Summon(DummyId, 400, 1);
  while (first.IsAlive()) Step();
  EXPECT_FALSE(second.IsAlive());
  EXPECT_TRUE(distant.IsAlive());
  EXPECT_EQ(Hero().State(), UnitState::Attack);
  Step(60);
  EXPECT_TRUE(Hero().IsStageMovement());
}

TEST_F(Units, TheHeroDodgesThenWithstandsThenRevivesInEachBattle) {
  HeroUnit& hero = Hero();
  // Three defences are set, each good for one lethal blow: a dodge, then a withstand that raises
  // attack to 1.5, then a revival at half health.
  hero.SetOneTimeAvoidanceCount(1);
  hero.SetWithstandAndAttackUpList({1.5f});
  hero.SetReviveHitPointRateList({0.5f});
  for (int battleNumber = 0; battleNumber < 2; ++battleNumber) {
    // A blow taken while invincible must not use up any of the three.
    isHeroInvincible = true;
    Strike(hero, 1e30);
    isHeroInvincible = false;
    // The health left after each blow: 1 after the dodge, 0.01 after withstanding, 0.5 after
    // reviving, then 0.
    for (const float left : {1.f, 0.01f, 0.5f, 0.f}) {
      Strike(hero, 1e30);
      EXPECT_EQ(hero.HeroParameter().HitPointRate(), left);
      Step(14);
      Shot(fmt::format("hero-{}", left));
    }
    EXPECT_EQ(hero.State(), UnitState::Dead);
    EXPECT_EQ(hero.UnitConditionAttackRate(), 1.5f);
    // The refresh gives back all three defences, which the second round needs, and ends the attack
    // bonus.
    battle->Reflesh();
    EXPECT_EQ(hero.UnitConditionAttackRate(), 1);
  }
}

TEST_F(Units, ADefeatedHeroFallsThoughTheBattleHasStopped) {
  const int& hits = HitsOn(Hero());
  // Defeated first, then the battle stops. The later strike must not register as a hit, yet the
  // death clip has to play to its end.
  Hero().Defeat();
  isBattle = false;
  Strike(Hero(), 1);
  Wait(3);
  EXPECT_EQ(hits, 0);
  EXPECT_EQ(Hero().SkeletonAnimation().FirstItem()->Name(), "Death");
  EXPECT_TRUE(Hero().SkeletonAnimation().FirstItem()->IsComplete());
}

TEST_F(Units, AWoundedHeroHealsOnceASecond) {
  int heals = 0;
  Hero().OnRecoveryCallback.Subscribe(&listener, [&] { ++heals; });
  Step(100);
  EXPECT_EQ(heals, 0);
  // Health is set close to zero so that a few heals can't fill it, since none came at full health
  // above.
  Hero().HeroParameter().SetHitPointRate(0.001f);
  // 125 steps are 2.5 s. Three heals a second apart span 2 s, so the first comes without a full
  // second's wait.
  Step(125);
  EXPECT_EQ(heals, 3);
}

TEST_F(Units, TheHeroTakesUpTheWeaponThatIsEquipped) {
  WeaponStatusController& weapons = player->WeaponStatusController();
  // The weapon has to be owned before it can be equipped, hence Give() first.
  const int id = weapons.LevelUpItemStatusDataList().back()->Id();
  Give(id);
  weapons.SetEquipmentId(id);
  Step(3);
  engine.runtime.Draw();
  const std::string picture = weapons.EquipmentWeaponData().BattleFileName() + ".png";
  EXPECT_TRUE(std::ranges::any_of(Assets::I().SpriteAtlas().Entries(),
                                  [&](const auto& place) { return place->file.ends_with(picture); }));
}

TEST_F(Units, QuickLevelUpsShareOneEffect) {
  auto& effect = *Hero().GetNode().FindDescendant("reinforceEffect")->GetComponent<BattleSkeletonAnimation>();
  // Eight level-ups come three steps apart. The effect is still in its loop after the last, moves
  // on to its End clip within five more steps, and then switches its node off.
  for (int i = 0; i < 8; ++i) {
    player->HeroStatusController().OnLevelUpCallback.Raise();
    Step(3);
  }
  EXPECT_EQ(effect.FirstItem()->Name(), "Roop");
  Shot("level-up");
  Step(5);
  EXPECT_EQ(effect.FirstItem()->Name(), "End");
  Step(50);
  EXPECT_FALSE(effect.GetNode().IsActiveSelf());
}

TEST_F(Units, EveryKindOfEnemyThatAttacksReachesTheHero) {
  const int& hits = HitsOn(Hero());
  for (const EnemyStatusMasterData& kind : tables.EnemyStatus) {
    if (kind.EnemyAttackType == EnemyAttackType::None) continue;
    // Clears away the previous kind, so that a hit can only come from the enemy summoned next.
    battle->Reflesh();
    const int before = hits;
    const EnemyUnit& enemy = Summon(kind.Id, 45);
    for (int step = 0; step < 400 && hits == before; ++step) Step();
    EXPECT_GT(hits, before) << kind.Id;
    // Slashing enemies must have stopped to strike by now, and the others must not count as
    // standing still.
    EXPECT_EQ(enemy.IsStandStill(), enemy.EnemyParameter().IsSlashAttackType());
    // The hero is on the side of smaller x, so the shooting point may lie at most one unit beyond
    // the enemy's own position.
    EXPECT_LT(enemy.ShootPosition().x, enemy.Position().x + 1) << kind.Id << " faces away";
  }
}

TEST_F(Units, EveryComradeHitsWhatTheHeroFights) {
  for (int type = 1; type <= 12; ++type) Join(ComradeType{type});
  // The new comrades' assets are loaded before the refresh puts them to use.
  Load();
  battle->Reflesh();
  Summon(DummyId, 40);
  std::set<int> hitters;
  for (ComradeUnit* comrade : Allies().ComradeUnitList()) {
    // Each shot is followed from the moment it leaves. The comrade pointer is captured by value
    // because the loop variable is gone by the time the shot lands, and the set counts a comrade
    // once however often it hits.
    comrade->OnShoot.Subscribe(&listener, [&, comrade](ShootObject& shot) {
      shot.OnHitUnit.Subscribe(&listener, [&, comrade] { hitters.insert(comrade->Number()); });
    });
  }
  Step(330);
  Shot("comrades");
  EXPECT_EQ(hitters.size(), 12);
}

TEST_F(Units, EveryGuardianHitsWhatTheHeroFights) {
  for (int index = 0; index < std::ssize(tables.GuardianStatus); ++index) {
    EquipGuardian(index);
    Wait(0.2);
    battle->Reflesh();
    Summon(DummyId, 40);
    int reports = 0;
    // An owner for this round only. It ends together with `reports`, which the callback writes to,
    // so the next guardian starts with a subscription and a count of its own.
    const Object owner;
    Allies().OnComradeAttackUnit.Subscribe(&owner, [&] { ++reports; });
    for (int step = 0; step < 200 && reports == 0; ++step) Step();
    EXPECT_GT(reports, 0) << index;
  }
}

TEST_F(Units, KnockBackPushesEnemiesAwayAndIsNotHandedOnThroughThePool) {
  EnemyUnit& enemy = Summon(DummyId, 500);
  const float start = enemy.Position().x;
  enemy.SetKnockBack(10);
  // The weaker push neither replaces the stronger nor adds to it: one step of 0.02 s at 10 moves
  // the enemy 0.2, where 5 would give 0.1 and 15 would give 0.3.
  enemy.SetKnockBack(5);
  Step();
  EXPECT_NEAR(enemy.Position().x - start, 0.2f, 1e-3);

  Strike(enemy, 1, BuffType::Paralysis);
  Enemies().Reflesh();
  // The rest means something only if the pool hands back the same object, which was pushed and
  // paralysed a moment ago. It must now stay put and run at normal speed.
  ASSERT_EQ(&Summon(DummyId, 500), &enemy);
  const Vec3 restart = enemy.Position();
  Step();
  EXPECT_EQ(enemy.Position(), restart);
  EXPECT_EQ(enemy.BuffManager().GetUnitTimeRate(), 1);
}

TEST_F(Units, TheDeadAreFlungOrCrumbleAndThenDisappear) {
  int gone = 0;
  Enemies().OnDisappearUnit.Subscribe(&listener, [&] { ++gone; });
  EnemyUnit& flung = Summon(DummyId, 90, 10);
  const float ground = flung.WorldOffset().y;
  // Leaves 1 of 10 hit points, so it is the burn that kills and not the blow.
  Strike(flung, 9, BuffType::Burn);
  while (flung.IsAlive()) Step();
  Step(38);
  EXPECT_NEAR(flung.WorldOffset().y - ground, 2, 0.1);
  // Three seconds pass with time stopped, and they must not bring the disappearance any nearer.
  Time::SetScale(0);
  Wait(3);
  Time::SetScale(1);
  // 38 and 34 steps make 72, or 1.44 s, with the body still there; six more make 1.56 s and it is
  // gone. Its rotation must then be back at 0 for the pool's next user.
  Step(34);
  EXPECT_EQ(gone, 0);
  Step(6);
  EXPECT_EQ(gone, 1);
  EXPECT_EQ(flung.SkeletonAnimation().GetNode().Rotation(), 0);

  // The result is used unchecked, so the table must contain a kind that dies without being flung.
  const auto rooted = std::ranges::find(tables.EnemyStatus, EnemyDeadlyMotionType::NoneMove,
                                        &EnemyStatusMasterData::EnemyDeadlyMotionType);
  Strike(Summon(rooted->Id, 90, 1), 100);
  Step(100);
  EXPECT_EQ(gone, 2);
}

TEST_F(Units, AnArchedShotPeaksAtItsHeightAndComesDownOnItsTarget) {
  ShootObject& shot = Arrow();
  // The arch height of 7 is measured from the start: 10 + 7 gives the peak of 17, although the
  // target lies at 14.
  shot.CurveShoot({0, 10, 30}, {60, 14, 30}, ShootObject::BallType::Noraml, 1, 30, 7);
  float peak = 0;
  for (int step = 0; step < 100; ++step) Step(), peak = std::max(peak, shot.Position().y);
  EXPECT_NEAR(peak, 17, 0.3);
  EXPECT_NEAR((shot.Position() - Vec3{60, 14, 30}).Length(), 0, 0.3);
}

TEST_F(Units, ShotsThatMissOrHaveNowhereToGoFallAndEnd) {
  using enum ShootObject::BallType;
  // Three shots with nothing to hit: a straight one, one whose target lies directly below its
  // start, and one between level points with no arch height. All are in flight after 5 steps and
  // gone after 55.
  Arrow().LinearShoot({0, 9, 30}, {12, 9, 30}, Target, 1, 120);
  Arrow().CurveShoot({0, 9, 30}, {0, 5, 30}, Rotate1, 1, 60, 7);
  Arrow().CurveShoot({0, 9, 30}, {9, 9, 30}, Target90, 1, 60, 0);
  Step(5);
  EXPECT_EQ(CountOf<ShootObject>(), 3);
  Step(50);
  EXPECT_EQ(CountOf<ShootObject>(), 0);
}

TEST_F(Units, TheWallTakesItsArmourInHitsOfAnySize) {
  EnemyUnit& wall = Summon(DummyId, 500, 1e12, 1e12, EnemyType::GoldDungeonWall);
  int hits = 0;
  // Each hit takes one piece of armour whatever its damage, so the number of hits equals the
  // armour. The limit of 1000 ends the loop if the wall never falls.
  for (; wall.IsAlive() && hits < 1000; ++hits) Strike(wall, 1e30);
  EXPECT_EQ(hits, DungeonData::GetLevelData(1).GoldDungeonWallArmor);
  // The wall was summoned with a huge attack, which its type must override.
  EXPECT_EQ(wall.EnemyParameter().Attack(), 0);
}

TEST_F(Units, LootIsShedByDamageWithABonusAtTheKill) {
  EnemyUnit& chest = Summon(DummyId, 500, 1000, 1, EnemyType::TreasureDungeonBoss);
  // Each hit takes a tenth of the health and sheds 3 items, so nine give 27. The tenth sheds 3
  // more and a bonus of 18, making 48.
  for (int hit = 0; hit < 9; ++hit) Strike(chest, 100);
  EXPECT_EQ(CountOf<DropItemObject>(), 27);
  Strike(chest, 100);
  EXPECT_EQ(CountOf<DropItemObject>(), 48);
  // One blow far beyond the rock's health sheds all its loot at once, 160 items in total.
  Strike(Summon(DummyId, 500, 1000, 1, EnemyType::GoldDungeonRock), 1e300);
  EXPECT_EQ(CountOf<DropItemObject>(), 48 + 160);
}

TEST_F(Units, TheChallengeBossGainsOneLevelForEachLethalHit) {
  EnemyUnit& boss = Summon(DummyId, 500, 1, 1, EnemyType::Challenge);
  int level = 0;
  boss.OnChallengeLevel.Subscribe(&listener, [&](int reached) { level = reached; });
  NumeralEx spent;
  for (int hit = 1; hit <= 25; ++hit) {
    // Added before the strike, because the strike raises the level and with it the next health
    // bar.
    spent += boss.EnemyParameter().MaxHitPoint();
    Strike(boss, 1e300);
    ASSERT_EQ(level, hit);
    ASSERT_EQ(boss.HitPointRate(), 1);
  }
  const int stage = player->DungeonDataController().GetStatusData(DungeonType::ChallengeDungeon)->GetStageId(25);
  // The 25 bars together must match the boss health rate of the stage that belongs to level 25,
  // within one percent.
  EXPECT_NEAR((spent / player->StageDataController().GetBattleStageStatusData(stage).BossHitPointRate).GetValueD(), 1,
              0.01);
}

TEST_F(Units, ThePreviousLifeSharesItsAttackWithComradesWhoFallWithIt) {
  // Saved before the second SetUp(), which boots again and so picks up the weapon and the three
  // comrades.
  DataStore::Reincarnation::SavePreviousLifeDungeonData(
      PreviousLifeDungeonSaveData{tables.WeaponStatus[20].Id, {{{1, 0}, {3, 2}, {12, 4}}}});
  SetUp();
  const auto kind =
      std::ranges::find(tables.EnemyStatus, EnemyAttackType::HeroSlash, &EnemyStatusMasterData::EnemyAttackType);
  // Searched anew on each call, because the comrades come and go during the test.
  const auto comrades = [&] { return battle->GetNode().GetComponentsInChildren<EnemyComradeUnit>(); };

  EnemyUnit& boss = Summon(kind->Id, 50, 1e12, 8, EnemyType::PreviousLife);
  // Summoned at 8 times the kind's attack, which the boss shares with its three comrades: 8 / 4
  // leaves it 2 times.
  EXPECT_EQ(boss.EnemyParameter().Attack(), 2 * kind->Attack);
  ASSERT_EQ(comrades().size(), 3);
  EXPECT_GT(comrades()[0]->Position().x, boss.Position().x);
  const auto looks = PreviousLifeEnemyAttachment::GetSkeletonFileNameList(
      *player->ReincarnationController().PreviousLifeDungeonSaveData());
  EXPECT_EQ(comrades()[2]->SkeletonAnimation().Data(), Enemies().GetEnemySkeletonData(looks.at(2)));
  // Taken while the looks are worn, to show after the fall that no copy was dropped or added.
  const std::size_t copies = SkeletonDataAssetInstance::Count();
  // Keeps the hero alive while the boss and its comrades shoot.
  isHeroInvincible = true;
  for (int step = 0; step < 200 && CountOf<ShootObject>() == 0; ++step) Step();
  EXPECT_GT(CountOf<ShootObject>(), 0);
  Step(6);
  Shot("previous-life");

  Strike(boss, 1e30);
  // About halfway through the fade; the comrades must be dead as well and have exactly the boss's
  // alpha.
  Step(50);
  EXPECT_NEAR(boss.SkeletonAnimation().GetColor().a, 0.5, 0.1);
  for (const EnemyComradeUnit* comrade : comrades()) {
    EXPECT_EQ(comrade->State(), UnitState::Dead);
    EXPECT_EQ(comrade->SkeletonAnimation().GetColor().a, boss.SkeletonAnimation().GetColor().a);
  }
  Step(100);
  EXPECT_TRUE(comrades().empty());
  EXPECT_EQ(SkeletonDataAssetInstance::Count(), copies) << "the next fight wears them again";

  Summon(kind->Id, 50, 1e12, 8, EnemyType::PreviousLife);
  // This time the boss is still alive, so the refresh itself has to remove the comrades.
  battle->Reflesh();
  Step();
  EXPECT_TRUE(comrades().empty());
  Summon(kind->Id, 50, 1e12, 8, EnemyType::PreviousLife);  // Left for the scene's end to take down.
}

}  // namespace
}  // namespace Vessil::MainGame::Battle
