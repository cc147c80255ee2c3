/*
 * Fires single moves through the harness and reads the hits it gathers. The moves here leave
 * objects on the field that grow, queue up, share a performer or wait for a target. Most tests arm
 * a move, place enemies, fire, and then either step a fixed time or run until the field is empty.
 */
#include <gtest/gtest.h>

#include "battle/objects/BattleObjectManager.h"
#include "battle/specialmoves/moves/DestroyMelodyObject.h"
#include "support/MoveHarness.h"

namespace Vessil::MainGame::Battle {

namespace {

using enum SpecialMoveType;

/// The moves whose objects stay on the field, change with what they meet, or wait for one another.
class LingeringMove : public testing::Test, public Testing::MoveHarness {
 protected:
  // The enemies are in place before the move fires, so it can choose its targets from them. Arming
  // again starts a new count of hits.
  void Begin(SpecialMoveType type, const Form& form, int enemyCount, Trigger trigger = Trigger::Equip) {
    Arm(type, form, trigger);
    PlaceEnemies(enemyCount);
    Step(2);
    Fire();
  }

  // The pointers belong to the object manager, so read them before further steps let the objects
  // end.
  template <class T>
  static std::vector<T*> OnField() {
    std::vector<T*> found;
    for (BattleObjectBase* object : BattleUtility::I()->BattleObject().BattleObjectList()) {
      if (T* match = dynamic_cast<T*>(object)) found.push_back(match);
    }
    return found;
  }
};

TEST_F(LingeringMove, EachFlameGrowsWithEveryEnemyItHasBurnt) {
  Begin(DragonBreath, {3, {}, {}, 1}, 3);
  ASSERT_TRUE(RunOut());
  // The hits of two flames are mixed, so they are sorted. Each flame goes 1, 1.9, 2.8 by itself. A
  // shared count would climb to 1 + 5 * 0.9 = 5.5.
  std::ranges::sort(hits, {}, &Hit::rate);
  const double expected[] = {1, 1, 1.9, 1.9, 2.8, 2.8};
  ASSERT_EQ(hits.size(), std::size(expected));
  for (std::size_t i = 0; i < hits.size(); ++i) EXPECT_NEAR(hits[i].rate, expected[i], 0.01);
}

TEST_F(LingeringMove, OnlyTheFirstPunchMakesATigerOfARat) {
  Arm(CatPunch, {3, {}, {}, 40});
  // Begin arms another move into the same member, so the punches are moved out first to stay alive
  // beside the rats.
  const auto punches = std::move(controller);
  Begin(RatsLikeTigers, {3, {}, {}, 8}, 6);
  punches->Reset();
  punches->StartAction();
  ASSERT_TRUE(RunOut());
  // Many punches land, so a rat strengthened by more than one would go beyond 4.1.
  EXPECT_NEAR(std::ranges::max(hits, {}, &Hit::rate).rate, 4.1, 0.01);
}

TEST_F(LingeringMove, OverlappingPacksAllFallSilent) {
  Begin(RatsLikeTigers, Plain, 0);
  Step(25);
  Fire();
  EXPECT_TRUE(RunOut());
}

TEST_F(LingeringMove, ASecondLionWaitsForTheFirst) {
  Begin(Lion, {0, {}, {}, 1}, 1, Trigger::ComradeAttack);
  Fire();
  Step(60);
  // The second lion was fired at once but has not struck after 1.2 seconds.
  EXPECT_EQ(hits.size(), 1u);
  ASSERT_TRUE(RunOut());
  EXPECT_EQ(hits.size(), 2u);
}

TEST_F(LingeringMove, ABurstKeepsItsMoveRunningUntilItHasLanded) {
  for (const Form& form : {Form{0, {}, {}, 1}, Form{0, {}, 1.f, 1}}) {
    Begin(QuilloBurst, form, 1);
    // The loop ends when the move reports that it is done. If it did so before the burst landed,
    // the count below would still be 0.
    for (int step = 0; step < 500 && runningCount > 0; ++step) Step(1);
    EXPECT_EQ(hits.size(), 1u);
  }
}

TEST_F(LingeringMove, FiringsShareOnePerformerWithALimitedStock) {
  Begin(DestroyMelody, {0, {}, {}, 20}, 1, Trigger::Random);
  Fire();
  EXPECT_EQ(OnField<DestroyMelodyObject>().size(), 1u);
  RunOut(30);
  // Both firings ask for 20 notes, but the one performer holds no more than its stock.
  EXPECT_EQ(std::ssize(hits), DestroyMelodyObject::NotoStockMaxCount);
}

TEST_F(LingeringMove, NotesWhoseTargetIsGoneWaitForTheNextAndThenThePerformerLeaves) {
  Begin(DestroyMelody, {0, {}, 1.f, 10}, 1);
  Step(30);
  Enemies().Reflesh();
  // Five seconds pass without a target. All ten notes still have to land on the next enemy.
  Step(250);
  PlaceEnemies(1);
  controller->Reset();
  EXPECT_TRUE(RunOut());
  EXPECT_EQ(hits.size(), 10u);
}

TEST_F(LingeringMove, TheHarpTakesOverFromTheViolinAtTheNextFiring) {
  Begin(DestroyMelody, Plain, 0);
  const Node& performer = OnField<DestroyMelodyObject>().at(0)->GetNode();
  for (const bool isPoet : {true, false}) {
    controller->Knobs()->IsTransform = isPoet;
    // The gauge runs from 0 to 1, so this fills it for the next firing. The cast holds because the
    // move was armed with the Equip trigger.
    static_cast<EquipSpecialMoveActionController&>(*controller).AddCoolTimeAmount(1);
    Fire();
    Step(50);
    EXPECT_EQ(performer.FindDescendant("harpAnimation")->IsActiveSelf(), isPoet);
    EXPECT_EQ(performer.FindDescendant("violinAnimation")->IsActiveSelf(), !isPoet);
  }
}

TEST_F(LingeringMove, StarsWaitInTheSkyForAnEnemy) {
  Begin(GlitteringStars, Plain, 0);
  // With nobody to fall on, the stars are still there when the time is up.
  EXPECT_FALSE(RunOut(3));
  PlaceEnemies(1);
  EXPECT_TRUE(RunOut());
  EXPECT_EQ(hits.size(), 3u);
}

}  // namespace

}  // namespace Vessil::MainGame::Battle
