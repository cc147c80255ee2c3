/*
 * Fires every special move in three forms and by four triggers, and compares the recorded hits
 * with a table. The other tests break in on a move: they reset the field, halt the battle, or take
 * away the controller and the enemies. `MoveHarness` supplies the field, the recording and the
 * stepping. Leaks are found by counting scheduler tasks before and after, once the field has
 * settled.
 */
#include <gtest/gtest.h>

#include "engine/task/Scheduler.h"
#include "support/MoveHarness.h"

namespace Vessil::MainGame::Battle {

namespace {

using Testing::MoveHarness;
using Trigger = MoveHarness::Trigger;
using enum SpecialMoveType;

/// What one firing with an amount of 3 does to a lone enemy.
struct Outcome {
  int fewestHits, mostHits;
  // The highest rate among the hits, not their sum or average.
  double strongestRate = 1;
};

struct MoveCase {
  const char* name;
  SpecialMoveType type;
  float photoTime;  ///< Seconds into the firing at which it looks its best.
  Outcome plain, reinforced, transformed;
  bool waitsOnField = false;  ///< Something of it stays until it finds a target, or until the reset.
};

// GoogleTest finds this by its name and prints the move's name instead of the raw bytes of the
// row.
void PrintTo(const MoveCase& move, std::ostream* out) { *out << move.name; }

// Each outcome reads fewest hits, most hits, strongest rate. `Thunder` lands 3 plain hits at rate
// 1, but 12 when reinforced, the strongest at 200.
const MoveCase Cases[] = {
    {"CatPunch", CatPunch, 0.3f, {3, 3}, {4, 4}, {3, 3}},
    {"QuilloAttack", QuilloAttack, 0.6f, {3, 3}, {6, 6}, {3, 3}},
    {"Bomb", Bomb, 1.7f, {1, 3}, {1, 3, 9}, {1, 3}},  // The first blast triples both of its categories.
    {"FlySwatter", FlySwatter, 0.2f, {3, 3}, {3, 3}, {3, 3}},
    {"LaserBeam", LaserBeam, 1.5f, {15, 16}, {15, 16, 1.558}, {15, 16, 25}},
    {"Thunder", Thunder, 0.3f, {3, 3}, {12, 12, 200}, {3, 3, 25}},
    {"Koban", Koban, 0.6f, {3, 3}, {3, 3, 2.9}, {3, 3, 4}},
    {"BirdStrike", BirdStrike, 0.8f, {3, 3}, {3, 3, 2.3}, {3, 3}},
    {"HotWind", HotWind, 1.5f, {15, 16}, {30, 31}, {15, 16}},
    {"UFO", UFO, 1, {3, 3}, {3, 3, 2.7}, {3, 3}},
    {"SummonSludge", SummonSludge, 2.56f, {15, 15}, {24, 24}, {360, 360, 20}},
    {"SpunYarn", SpunYarn, 3, {3, 3}, {4, 4}, {3, 3}},
    {"DragonBreath", DragonBreath, 1.6f, {3, 3}, {4, 4}, {3, 3}},
    {"Meteor", Meteor, 1.36f, {0, 3}, {0, 4}, {0, 3}},                 // They fall where they will.
    {"RatsLikeTigers", RatsLikeTigers, 1.8f, {1, 3}, {1, 4}, {1, 3}},  // Some run by in other lanes.
    {"Grudge", Grudge, 0.7f, {3, 3}, {3, 3}, {3, 3}},
    {"Lion", Lion, 0.8f, {3, 3}, {3, 3, 3.4}, {3, 3}},
    {"Tornado", Tornado, 2.8f, {3, 3}, {3, 3}, {3, 3}},
    {"Supernova", Supernova, 0.7f, {3, 3}, {3, 3, 1.6}, {3, 3}},
    {"DestroyMelody", DestroyMelody, 1.0f, {3, 3}, {3, 3}, {3, 3, 7}, true},
    {"SummonGenie", SummonGenie, 1.4f, {3, 3}, {3, 3, 2.5}, {3, 3}},
    {"QuilloBurst", QuilloBurst, 1.9f, {3, 3}, {3, 3}, {3, 3, 12}},
    {"GlitteringStars", GlitteringStars, 0.56f, {3, 3}, {3, 3}, {3, 3}, true},
};
// Relies on the enumerators following `None` without gaps, so a new move without a row stops the
// build.
static_assert(std::size(Cases) == static_cast<int>(LastSpecialMove) - static_cast<int>(None), "a move lacks its row");

struct FormCase {
  const char* name;
  MoveHarness::Form form;
  // Points at a column of `MoveCase`, so one loop over the forms can pick the matching outcome
  // from any row.
  Outcome MoveCase::* outcome;
};

const FormCase Forms[] = {{"Plain", MoveHarness::Plain, &MoveCase::plain},
                          {"Reinforced", MoveHarness::Reinforced, &MoveCase::reinforced},
                          {"Transformed", MoveHarness::Transformed, &MoveCase::transformed}};
constexpr Trigger Triggers[] = {Trigger::Equip, Trigger::Skill, Trigger::ComradeAttack, Trigger::Random};
constexpr int Crowd = 7;

class EveryMove : public testing::TestWithParam<MoveCase>, public MoveHarness {
 protected:
  void Begin(const Form& form, Trigger trigger, int enemyCount) {
    Arm(GetParam().type, form, trigger);
    PlaceEnemies(enemyCount);
    Step(2);
    Fire();
  }

  void ExpectToEnd() {
    if (!GetParam().waitsOnField) {
      EXPECT_TRUE(RunOut()) << runningCount << " running, " << ThingsOnField() << " things left";
      return;
    }
    // The result is ignored, since something of such a move may rightly stay on the field. Only
    // the firing itself must be over.
    RunOut(12);
    EXPECT_EQ(runningCount, 0);
  }

  /// Lets fading sounds, camera shakes and damage numbers finish first.
  std::size_t SettledTaskCount() {
    ResetField();
    engine.Wait(4);
    return Scheduler::I().TaskCount();
  }
};

TEST_P(EveryMove, DealsItsHitsAndLeavesNothingBehind) {
  const std::size_t idleTasks = SettledTaskCount();
  for (const FormCase& form : Forms) {
    const Outcome& expected = GetParam().*form.outcome;
    for (const Trigger trigger : Triggers) {
      for (const int enemyCount : {0, 1, Crowd}) {
        SCOPED_TRACE(fmt::format("{}, {}, {} enemies", form.name, EnumName(trigger), enemyCount));
        Begin(form.form, trigger, enemyCount);
        ExpectToEnd();
        // With nobody to hit, it is enough that the move ends.
        if (enemyCount == 0) continue;

        // A crowd may spread the hits, so one hit is enough there, or none for a move such as
        // `Meteor` whose minimum is 0.
        EXPECT_GE(std::ssize(hits), enemyCount == 1 ? expected.fewestHits : std::min(expected.fewestHits, 1));
        // The upper bound and the rate hold for a lone enemy only, and the maximum below needs at
        // least one hit.
        if (enemyCount > 1 || hits.empty()) continue;
        EXPECT_LE(std::ssize(hits), expected.mostHits);
        // Dividing makes the tolerance proportional: an expected 200 accepts 193 to 207.
        EXPECT_NEAR(std::ranges::max(hits, {}, &Hit::rate).rate / expected.strongestRate, 1, 0.035);
      }
    }
  }
  // Tasks from before may have finished meanwhile, so fewer is fine and only growth is a leak.
  EXPECT_LE(SettledTaskCount(), idleTasks);
}

TEST_P(EveryMove, StopsDeadWhenTheFieldIsResetMidFlight) {
  const std::size_t idleTasks = SettledTaskCount();
  for (const FormCase& form : Forms) {
    for (const Trigger trigger : Triggers) {
      SCOPED_TRACE(fmt::format("{}, {}", form.name, EnumName(trigger)));
      Begin(form.form, trigger, Crowd);
      // Turns the row's seconds into whole steps, so that the reset strikes while the move is in
      // full view.
      Step(RoundToInt(GetParam().photoTime / Time::FixedStep));
      // The picture's name holds move and form but no trigger, so one trigger is enough.
      if (trigger == Trigger::Equip) Shot(fmt::format("{}{}", GetParam().name, form.name));

      ResetField();
      EXPECT_EQ(ThingsOnField(), 0);
      controller->EndAction();  // Or the full gauge would fire it afresh.
      hits.clear();
      // A fresh target, so that anything left over from the reset move would show up as a hit.
      PlaceEnemies(1);
      Step(50);
      EXPECT_EQ(ThingsOnField(), 0);
      EXPECT_TRUE(hits.empty());
    }
  }
  EXPECT_LE(SettledTaskCount(), idleTasks);
}

TEST_P(EveryMove, HitsNobodyWhileTheBattleStandsStill) {
  for (const FormCase& form : Forms) {
    SCOPED_TRACE(form.name);
    Begin(form.form, Trigger::Equip, Crowd);
    const Object watch;
    int damages = 0;
    for (const EnemyUnit* enemy : Enemies().EnemyUnitList()) {
      enemy->OnReceaveDamageCallback.Subscribe(&watch, [&damages](const AttackRelay&) { ++damages; });
    }
    // Halts the battle after every 10 steps, up to 20 times, to catch the move at different
    // stages. Each halt lasts 100 steps, in which the damage count must not change.
    for (int stop = 0; stop < 20 && (runningCount > 0 || ThingsOnField() > 0); ++stop) {
      Step(10);
      isBattle = false;
      const int before = damages;
      Step(100);
      EXPECT_EQ(damages, before) << stop;
      isBattle = true;
    }
    ResetField();
  }
}

TEST_P(EveryMove, OutlivesItsControllerAndItsTargets) {
  Begin(Reinforced, Trigger::ComradeAttack, Crowd);
  // A second firing on top of the one in `Begin`, so the controller goes away with more than one
  // started.
  Fire();
  Step(RoundToInt(GetParam().photoTime / Time::FixedStep));
  controller->Clear();
  controller.reset();
  // `ExpectToEnd` reads this count, and the controller that fired the moves is gone, so it is set
  // to zero by hand.
  runningCount = 0;
  Enemies().Reflesh();
  ExpectToEnd();
}

TEST_P(EveryMove, EndsWithNothingToFire) {
  // A form of zeros and empty values; only the ending is checked, not the hits.
  Begin({0, {}, {}, 0}, Trigger::Equip, 1);
  ExpectToEnd();
}

// The row's name becomes the end of the test's name, so a single move can be picked with a filter.
// Names must therefore be unique and free of spaces.
INSTANTIATE_TEST_SUITE_P(, EveryMove, testing::ValuesIn(Cases),
                         [](const auto& info) { return std::string(info.param.name); });

}  // namespace

}  // namespace Vessil::MainGame::Battle
