/*
 * Runs whole fights and watches both sides: how waves are placed and paid for, how guardians and
 * comrades appear and wear their looks, and what gauges, chests and damage numbers show. Stages
 * are built by hand where exact numbers matter. Events are counted through callbacks, and what is
 * visible is read from the node tree. The last tests run long or paired fights to show that the
 * pools settle and that drawing does not change the outcome.
 */
#include "battle/field/FieldManager.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/objects/SacredTreasureBoxObjectManager.h"
#include "battle/overlay/DamageUI.h"
#include "battle/overlay/HitPointGauge.h"
#include "battle/units/ComradeUnit.h"
#include "battle/units/GuardianUnit.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "engine/widgets/Image.h"
#include "support/BattleFixture.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::Battle {
namespace {

using Testing::TestStage;

struct Sides : Testing::BattleFixture {
  Sides() { Boot(); }

  void Fight(const BattleStageData& stage) {
    Enter(stage);
    battle->SetEnemyGroup(stage, *stage.GetNow());
  }
  void Strike(SoldierUnitBase& unit) { unit.ReceaveAttack(AttackRelay(Hero().HeroParameter())); }
  // A hit does at least 1 damage, so half a hit point makes any strike deadly, whatever the
  // enemy's defence.
  void Kill(EnemyUnit& enemy) {
    enemy.EnemyParameter().SetNowHitPoint(0.5);
    Strike(enemy);
  }
  // Ended objects stay in the tree for reuse, so the inactive ones are filtered out. What is left
  // keeps the order of the tree.
  template <class T>
  std::vector<T*> Shown() const {
    std::vector<T*> all = battle->GetNode().GetComponentsInChildren<T>();
    std::erase_if(all, [](T* each) { return !each->IsActiveAndEnabled(); });
    return all;
  }
  void JoinAll() {
    for (int type = 1; type <= 12; ++type) Join(ComradeType{type});
    EquipGuardian(1);
  }
};

TEST_F(Sides, AWaveStandsAheadOfTheHeroWithTheRatesOfItsKinds) {
  const auto boss = std::ranges::find(tables.EnemyStatus, true, &EnemyStatusMasterData::IsBoss);
  // Three dummies stand 40 ahead and a boss kind 60 ahead. The rates multiply hit points by 7 for
  // ordinary kinds and by 100 for boss kinds, while the final false gives the wave itself no boss
  // grade.
  const TestStage stage({{{{DummyId, 3, 40, 0}, {boss->Id, 1, 60, 10}}, EnemyType::Normal, false}}, {7, 1, 100, 1});
  Enter(stage);
  // The hero walks on for a second, so the distances below are measured from where he is and not
  // from his start.
  Wait(1);
  // This has to come before the wave, which must stand still from its first step.
  player->HeroStatusController().GetNormalData(HeroStatusType::EnemyMoveSpeed).SetValueRate(0);
  battle->SetEnemyGroup(stage, *stage.GetNow());

  const auto& enemies = Enemies().EnemyUnitList();
  ASSERT_EQ(enemies.size(), 4u);
  EXPECT_EQ(enemies[0]->Number(), 101);
  EXPECT_NEAR(enemies[2]->Position().x, Hero().Position().x + 40, 0.01);
  EXPECT_NE(enemies[0]->Position().z, enemies[1]->Position().z);
  EXPECT_EQ(enemies[0]->EnemyParameter().MaxHitPoint(), 7);
  EXPECT_NEAR(enemies[3]->EnemyParameter().MaxHitPoint().GetValueD(), boss->MaxHitPoint * 100, 1);
  EXPECT_FALSE(enemies[3]->EnemyParameter().IsBoss()) << "the grade is the wave's";

  EXPECT_EQ(Enemies().GetLeaderUnit(Hero(), 100), enemies[0]) << "the first wins a tie";
  const float gap = Hero().GetDistance(*enemies[0]);
  // The range includes its own edge: at exactly the gap all three dummies count, and at 0.1 less
  // nobody does.
  EXPECT_EQ(Enemies().GetRangeUnits(Hero(), gap).size(), 3u);
  EXPECT_EQ(Enemies().GetLeaderUnit(Hero(), gap - 0.1f), nullptr);

  const float start = enemies[3]->Position().x;
  Wait(0.2);
  EXPECT_EQ(enemies[3]->Position().x, start) << "slowed from the start";
}

TEST_F(Sides, TheFallenPayAtOnceAndOnce) {
  const TestStage stage({{{{DummyId, 2, 500, 0}}, EnemyType::Normal, false}}, {1, 1, 1, 1, 11, 3});
  Fight(stage);
  std::string events;
  Enemies().OnRemoveUnit.Subscribe(&listener, [&] { events += "dead "; });
  Enemies().OnAllDeadCallback.Subscribe(&listener, [&] { events += "won "; });
  Enemies().OnDisappearUnit.Subscribe(&listener, [&] { events += "gone "; });
  // 11 gold at 1.5 is 16.5, paid as 17 for each enemy, so two bring 34. A sum rounded at the end
  // would give 33. For matatabi it is 3 * 2 * 2 = 12.
  player->HeroStatusController().GetNormalData(HeroStatusType::DropGold).SetValueRate(1.5);
  player->HeroStatusController().GetNormalData(HeroStatusType::DropMatatabi).SetValueRate(2);
  const double gold = Count(ItemType::Gold), matatabi = Count(ItemType::Matatabi);

  // The loop runs over a copy, because a kill may change the list.
  for (EnemyUnit* enemy : std::vector(Enemies().EnemyUnitList())) Kill(*enemy);
  // No time has passed since the kills, so the gold cannot depend on the bodies disappearing.
  EXPECT_NEAR(Count(ItemType::Gold), gold + 34, 1e-6);
  EXPECT_EQ(Enemies().GetLeaderUnit(Hero(), 1000), nullptr);
  Wait(2);
  // The win is announced when the last enemy falls, before either body has gone.
  EXPECT_EQ(events, "dead dead won gone gone ");
  EXPECT_EQ(Count(ItemType::Matatabi), matatabi + 12);

  Fight(stage);
  Kill(*Enemies().EnemyUnitList().front());
  events.clear();
  // One enemy is dead but not yet gone and one is alive. Clearing the field must raise no events
  // and pay for neither.
  battle->Reflesh();
  Wait(2);
  EXPECT_EQ(events, "");
  EXPECT_NEAR(Count(ItemType::Gold), gold + 51, 1e-6) << "the living pay nothing, and the fallen only once";
  EXPECT_TRUE(Shown<EnemyUnit>().empty());
}

TEST_F(Sides, AFullSkeletonCacheDropsWhatTheStageDoesNotNeed) {
  const auto fightKind = [&](int row) {
    Fight(TestStage({{{{tables.EnemyStatus[row].Id, 1, 500, 0}}, EnemyType::Normal, false}}));
  };
  const auto isCached = [&](int row) {
    return Enemies().GetEnemySkeletonData(tables.EnemyStatus[row].FolderFileName());
  };
  // Nine kinds fill the cache, and the first is still in it.
  for (int row = 0; row < 9; ++row) fightKind(row);
  EXPECT_TRUE(isCached(0));
  fightKind(9);
  // The tenth kind empties the cache of the newest entry as well as the oldest, since the stage
  // needs neither.
  EXPECT_FALSE(isCached(0) || isCached(8));
  fightKind(8);
  // The eighth kind is loaded afresh, and the enemy has to wear the entry that is in the cache
  // now.
  EXPECT_EQ(Enemies().EnemyUnitList().at(0)->SkeletonAnimation().Data(), isCached(8));
}

TEST_F(Sides, OnlyTheLatestGuardianAppearsAndOnlyOnce) {
  int added = 0;
  Allies().OnAddUnit.Subscribe(&listener, [&] { ++added; });
  // The three changes come without a step between them. The guardian appears a little later, so
  // the passing choices are not put on the field and a single one is added.
  for (const int index : {0, 1, 0}) EquipGuardian(index);
  EXPECT_TRUE(Shown<GuardianUnit>().empty());
  Wait(0.2);
  GuardianStatusController& guardians = player->GuardianStatusController();
  ASSERT_EQ(Shown<GuardianUnit>().size(), 1u);
  EXPECT_EQ(Allies().GuardianUnit()->Number(), guardians.MainGuardian()->Id());
  EXPECT_EQ(added, 1);

  guardians.RemoveEquipmentId(guardians.MainGuardian()->Id());
  EXPECT_TRUE(Shown<GuardianUnit>().empty());
}

TEST_F(Sides, EachFollowerWearsACopyOfItsOwnUntilItsLookChangesOrItLeaves) {
  JoinAll();
  Wait(0.2);
  // Counted after the party has its copies, so a later rise means that a new copy was made without
  // an old one being released.
  const std::size_t count = SkeletonDataAssetInstance::Count();
  ComradeUnit& comrade = *Allies().ComradeUnitList().front();
  ComradeStatusData& status = *player->ComradeStatusController().GetComrade(comrade.Number());
  const auto look = [&] { return comrade.SkeletonAnimation().Data(); };
  const SkeletonData* copy = look();
  EXPECT_NE(copy, status.SkeletonEntry());
  Allies().Reflesh();
  EXPECT_EQ(look(), copy) << "the look is the same";

  // Each change of guardian brings a copy and has to give up the one before.
  for (const int index : {0, 1}) EquipGuardian(index), Wait(0.2);
  EXPECT_EQ(SkeletonDataAssetInstance::Count(), count);
  for (int evolution = 0; evolution < 2; ++evolution) status.Evolution(), Load();
  // The copy follows the new look by its key but is still not the shared entry itself.
  EXPECT_EQ(look()->key, status.SkeletonEntry()->key);
  EXPECT_NE(look(), status.SkeletonEntry());
  EXPECT_EQ(SkeletonDataAssetInstance::Count(), count + 1) << "the comrade's own";
}

TEST_F(Sides, OnlyTheLatestKindsOfEnemyKeepTheirLooks) {
  std::map<SkeletonName, int> kinds;
  // Several enemies may share a look. The map keeps one id for each look, so every round of the
  // loop brings in a new one.
  for (const EnemyStatusMasterData& row : tables.EnemyStatus) kinds.emplace(row.FolderFileName(), row.Id);
  // With fewer looks than this the limit of nine would hardly be put to the test.
  ASSERT_GT(kinds.size(), 12u);
  const std::size_t others = SkeletonDataAssetInstance::Count();
  for (const auto& [name, id] : kinds) {
    Enter(TestStage({{{{id, 1, 40, 0}}, EnemyType::Normal, false}}));
    EXPECT_TRUE(Enemies().GetEnemySkeletonData(name));
    // The sizes are unsigned, so a count below the starting one would wrap round and fail here
    // too.
    EXPECT_LE(SkeletonDataAssetInstance::Count() - others, 9u);
  }
}

TEST_F(Sides, ABossGuardsAChestForEachTreasure) {
  std::vector<int> treasures;
  for (const RarityType rarity : {RarityType::Epic, RarityType::Rare, RarityType::Epic, RarityType::God}) {
    for (const auto& each : player->SacredTreasureStatusController().SacredTreasureStatusDataList()) {
      if (each->Rarity() != rarity) continue;
      // The first treasure of the rarity is taken, so Epic gives the same id twice. Both entries
      // must still get a chest of their own, which is why two points are expected below.
      treasures.push_back(each->Id());
      break;
    }
  }
  const NormalBattleStageData stage(player->StageDataController().GetStageStatusData(10), StageDataType::BossOnly,
                                    treasures, 25);
  Fight(stage);
  battle->FieldManager().StartBossBackgroundFade(true);
  // The hero has to live through the wait and the seconds of fighting after it.
  isHeroInvincible = true;
  const EnemyUnit& boss = *Enemies().EnemyUnitList().at(0);
  ASSERT_TRUE(engine.WaitUntil([&] { return Hero().State() == UnitState::Attack; }));
  Wait(2.4);
  Shot("Boss");
  for (const SacredTreasureBoxObject* box : Shown<SacredTreasureBoxObject>()) {
    EXPECT_LT(box->Position().z, boss.Position().z);
    EXPECT_NEAR(box->Position().x, Hero().Position().x, 40);
  }

  // The call hands back where the chests stood, grouped by rarity, and hides them in the same go.
  auto points = battle->SacredTreasureBoxObjectManager().DisappearSacredBox();
  EXPECT_EQ(points[RarityType::Epic].size(), 2u);
  EXPECT_TRUE((Rect{0, 540, 640, 300}.Contains(points[RarityType::Rare].at(0))));
  EXPECT_TRUE(Shown<SacredTreasureBoxObject>().empty());
}

TEST_F(Sides, GaugesBelongToTheMortalAndNumbersToEveryone) {
  Join(ComradeType::Comrade1);
  EnemyUnit& bug = Summon(DummyId, 500, 1000);
  EnemyUnit& immortal = Summon(DummyId, 500, 1000, 1, EnemyType::Immortal);
  Summon(DummyId, 500, 1000, 1, EnemyType::Normal, EnemyGrade::Boss);
  const auto fills = [&] {
    // A multiset, since two bars may be equally full and their order in the tree does not matter.
    std::multiset<float> visible;
    for (const HitPointGauge* gauge : Shown<HitPointGauge>()) {
      const Node& bar = *gauge->GetNode().FindDescendant("hitPointGauge");
      if (bar.IsActiveInHierarchy()) visible.insert(bar.GetComponent<Image>()->FillAmount());
    }
    return visible;
  };
  EXPECT_EQ(fills(), (std::multiset{1.f, 1.f}));
  Strike(bug);
  Strike(immortal);
  // An ordinary enemy's bar appears once it is wounded, so two bars become three. The immortal was
  // struck as well and adds none.
  EXPECT_EQ(fills(), (std::multiset{bug.HitPointRate(), 1.f, 1.f}));
  Kill(bug);
  EXPECT_EQ(fills().size(), 2u);

  // The next strike is dodged, which gives a number reading Miss. With the three strikes before it
  // that makes four.
  Hero().SetOneTimeAvoidanceCount(1);
  Strike(Hero());
  ASSERT_EQ(Shown<DamageUI>().size(), 4u);
  EXPECT_EQ(Shown<TextEx>().back()->PlainText(), "Miss");
  Wait(1.25);
  EXPECT_TRUE(Shown<DamageUI>().empty());

  Strike(Hero());
  battle->Reflesh();
  // The enemies' bars go with them, and the one that is left is full although the hero has just
  // been struck.
  EXPECT_EQ(fills(), std::multiset{1.f});
  EXPECT_TRUE(Shown<DamageUI>().empty());
}

TEST_F(Sides, OlderNumbersGiveWayToTheNewest) {
  for (int hit = 0; hit < 40; ++hit) {
    // Dodging keeps the hero unhurt through all forty strikes, so the numbers can pile up 0.04
    // seconds apart.
    Hero().SetOneTimeAvoidanceCount(hit + 1);
    Strike(Hero());
    Wait(0.04);
    const auto numbers = Shown<DamageUI>();
    // Old numbers may be removed to make room, but from the second hit on at least two have to
    // remain.
    ASSERT_GE(std::ssize(numbers), std::min(hit + 1, 2));
    for (const DamageUI* newer : numbers) {
      for (const DamageUI* older : numbers) {
        // Stops at the number itself, so each pair is compared once, with the one that comes first
        // in the tree as the older.
        if (older == newer) break;
        const Vec2 apart = older->GetNode().Position() - newer->GetNode().Position();
        // Two numbers may share a height if they are more than 0.3 apart sideways. Otherwise they
        // need nearly a full line between them.
        EXPECT_TRUE(std::abs(apart.x) > 0.3f || std::abs(apart.y) > 0.99f * DamageUI::TextScale) << hit;
      }
    }
  }
}

TEST_F(Sides, ShowingANumberDrawsNothingFromTheFightsGenerator) {
  EnemyUnit& bug = Summon(DummyId, 500, 1000);
  // A copy taken before the hit. If showing the number drew even one value, the shared generator
  // would be ahead of it and the next values would differ.
  Random untouched = Random::Shared();
  bug.ReceaveAttack(AttackRelay(AttackParameter(1)));
  ASSERT_EQ(Shown<DamageUI>().size(), 1u);
  EXPECT_EQ(Random::Shared().Value(), untouched.Value());
}

TEST_F(Sides, SteadyPlayMakesNoNodes) {
  JoinAll();
  isHeroInvincible = true;
  const auto stage = player->StageDataController().GetBattleStageData(1, true, false);
  int waves = 0, comradeHits = 0;
  Allies().OnComradeAttackUnit.Subscribe(&listener, [&] { ++comradeHits; });
  // A win starts the next wave from within the callback, so the fight goes on for as long as the
  // steps do.
  Enemies().OnAllDeadCallback.Subscribe(&listener, [&] { ++waves, battle->SetEnemyGroup(*stage, *stage->GetNext()); });
  Fight(*stage);
  const auto objects = [&] { return battle->GetNode().GetComponentsInChildren<Component>().size(); };
  // Two minutes of fighting let the pools reach their size. The minute after that may add less
  // than a tenth.
  Step(6000);
  const std::size_t warm = objects();
  Step(3000);
  Shot("Party");
  // Without these two counts a fight that had come to a halt would pass as steady.
  EXPECT_GT(waves, 20);
  EXPECT_GT(comradeHits, 20);
  EXPECT_LT(objects(), warm * 11 / 10);
}

TEST(Battle, GoesTheSameWayWhetherOrNotItIsWatched) {
  const auto play = [](bool isWatched) {
    Testing::BattleHarness game;
    game.Boot();
    for (int type = 1; type <= 5; ++type) game.Join(ComradeType{type});
    const TestStage stage({{{{1, 3, 70, 30}, {2, 3, 80, 30}}, EnemyType::Normal, false}}, {20, 0.1, 1, 1});
    game.Enter(stage);
    game.battle->SetEnemyGroup(stage, *stage.GetNow());
    for (int i = 0; i < 40; ++i) {
      game.Step(4);
      // Drawing is the sole difference between the two games. Were it to move a unit or draw a
      // random number, the results would part.
      if (isWatched) game.engine.runtime.Draw();
    }
    std::vector<float> outcome{game.Hero().Position().x, game.Hero().HeroParameter().HitPointRate()};
    for (const EnemyUnit* enemy : game.Enemies().EnemyUnitList()) outcome.push_back(enemy->HitPointRate());
    // The next random value is compared too, which shows a stray draw even if no unit was affected
    // yet.
    return std::pair(outcome, Random::Shared().Next());
  };
  EXPECT_EQ(play(true), play(false));
}

}  // namespace
}  // namespace Vessil::MainGame::Battle
