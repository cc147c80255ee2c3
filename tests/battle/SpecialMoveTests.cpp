/*
 * Drives special moves through a simulated battle and checks when they fire, what they summon and
 * what is left afterwards. The fixture adds two ways of getting a controller: Equip() puts a move
 * in slot 0 and returns its controller, while Armed() reads the harness's own one after Arm().
 * Some tests build counting or random controllers by hand and call their updates themselves, so
 * that one firing can be told from the next. Results are read from cooldown gauges, from callbacks
 * and from MachineCount(), the number of summoned units still listed.
 */
#include <gtest/gtest.h>

#include "battle/specialmoves/SpecialMoveInvocationBase.h"
#include "battle/specialmoves/controllers/ComradeAttackSpecialMoveActionController.h"
#include "battle/specialmoves/controllers/RandomSpecialMoveActionController.h"
#include "battle/specialmoves/summons/SpecialMoveEffect.h"
#include "engine/assets/Assets.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "rules/skills/SkillManager.h"
#include "support/MoveHarness.h"

namespace Vessil::MainGame::Battle {

namespace {

using enum SpecialMoveType;
using UnitType = SpecialMoveSummonUnit::UnitType;

struct Charm : ISkillParent {
  int Id() const override { return 1; }
  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(rows); }
  // The rows must be filled in before this call. The skill data is registered first, then its id
  // is equipped, and only then is the total worked out.
  void Wear(SkillManager& skills) {
    skills.SetSkillData(*this);
    skills.AddSkillEquip(Id());
    skills.SkillUpdate();
  }

  std::vector<Testing::TestSkill> rows;
};

class SpecialMoveTest : public testing::Test, public Testing::MoveHarness {
 protected:
  SpecialMoveStatusController& Statuses() const { return player->SpecialMoveStatusController(); }
  // The cast is unchecked, so call this only after Arm() has set the harness's controller.
  EquipSpecialMoveActionController& Armed() const {
    return static_cast<EquipSpecialMoveActionController&>(*controller);
  }
  std::size_t MachineCount() const { return Summons().SpecialMoveSummonUnitList().size(); }

  // Gives the move before equipping it, always in slot 0, so a second call replaces the first
  // move. The new controller is taken from the back of the list. References from earlier calls
  // should not be used after a replacement.
  EquipSpecialMoveActionController& Equip(SpecialMoveType type) {
    Give(static_cast<int>(type));
    Statuses().AddEquipmentId(static_cast<int>(type), 0);
    return *Moves().EquipSpecialMoveActionControllerList().back();
  }
  // Gives up after 2000 steps instead of hanging. A failed ASSERT here leaves only this helper, so
  // the calling test carries on with its next line.
  void StepUntil(auto isDone) {
    for (int i = 0; i < 2000 && !isDone(); ++i) Step();
    ASSERT_TRUE(isDone());
  }
};

TEST_F(SpecialMoveTest, EquippedMoveCoolsThenWaitsForAnEnemyAndTheAutoSwitch) {
  auto& punch = Equip(CatPunch);
  EXPECT_FALSE(punch.StartAction());
  // Turns half the cooldown from seconds into steps. With a step of 0.02 s, a cooldown of 10 s
  // would give 250 steps.
  Step(RoundToInt(punch.CoolTime() / 2 / Time::FixedStep));
  EXPECT_NEAR(punch.CoolTimeGaugeAmount(), 0.5, 0.01);
  // Supplies the second half plus 0.1 s, so that rounding to whole steps above can't leave the
  // gauge just short of full.
  punch.AddCoolTime(punch.CoolTime() / 2 + 0.1f);
  Step(5);
  EXPECT_TRUE(punch.IsPossibleAction());

  // The switch goes off before the enemy arrives. The move is then ready and has a target, so the
  // switch alone holds it back, and one step after it returns the move runs.
  Statuses().SetAuto(false);
  PlaceEnemies(1);
  Step(5);
  EXPECT_FALSE(punch.IsAction());
  Statuses().SetAuto(true);
  Step();
  EXPECT_TRUE(Moves().IsEquipAction(punch.SpecialMoveStatusData()));

  StepUntil([&] { return !punch.IsAction(); });
  EXPECT_LT(punch.CoolTimeGaugeAmount(), 0.01);
  // The gauge was just seen near zero, so readiness here comes from the refresh and not from
  // waiting.
  battle->Reflesh();
  EXPECT_TRUE(punch.IsPossibleAction());
}

TEST_F(SpecialMoveTest, ReplacingARunningMoveEndsItAndTellsTheButtons) {
  int changes = 0;
  auto& bomb = Equip(Bomb);
  // Subscribed after the first Equip(), so that equipping Bomb can't be what satisfies the count
  // at the end.
  Moves().OnChangeEquipSpecialMoveOperator.Subscribe(&listener, [&] { ++changes; });
  battle->Reflesh();
  ASSERT_TRUE(bomb.StartAction());
  EXPECT_EQ(MachineCount(), 1);

  // Slot 0 is taken over while Bomb is running. Its machine must be gone without a step in
  // between, and `bomb` is not touched from here on.
  EXPECT_EQ(Equip(LaserBeam).SpecialMoveType(), LaserBeam);
  EXPECT_EQ(Moves().EquipSpecialMoveActionControllerList().size(), 1);
  EXPECT_EQ(MachineCount(), 0);
  EXPECT_GT(changes, 0);
}

TEST_F(SpecialMoveTest, AnEquippedMoveFollowsTheOtherSlotsAndTheHerosStatuses) {
  // The second slot opens at a saved level, so the save has to be written before Boot() for slot 1
  // to be usable below.
  DataStore::SpecialMove::SaveSmashLevel(SpecialMoveStatusController::SlotOpenLevelList[1]);
  Boot();
  Charm charm;
  charm.rows = {{static_cast<int>(SkillType::SpecialMoveCategoryCount2AttackUp), 100}};
  SkillManager skills(player->MainSkillManager());
  charm.Wear(skills);

  const auto& punch = Equip(CatPunch);
  // The rate with one move equipped. The skill's 100 is a percentage that needs two equipped
  // moves, so Koban in slot 1 makes it alone * 2 and removing Koban brings it back. The same
  // controller is read throughout, with no step and no new Equip().
  const NumeralEx alone = punch.Knobs()->DamageRate;
  Give(static_cast<int>(Koban));
  Statuses().AddEquipmentId(static_cast<int>(Koban), 1);
  EXPECT_EQ(punch.Knobs()->DamageRate, alone * 2);
  Statuses().RemoveEquipmentId(static_cast<int>(Koban));
  EXPECT_EQ(punch.Knobs()->DamageRate, alone);

  // As a can does.
  const float coolTime = punch.CoolTime();
  player->HeroStatusController().SetValueRate(HeroStatusType::SpecialMoveCoolTime, 0.5f);
  EXPECT_FLOAT_EQ(punch.CoolTime(), coolTime / 2);
}

TEST_F(SpecialMoveTest, AHitMayDropTheControllerThatDealtIt) {
  Equip(LaserBeam);
  battle->Reflesh();
  PlaceEnemies(1);
  // The removal runs inside the damage callback, while the laser's own hit is still being dealt.
  // Whatever deals the hit therefore can't count on the controller still being there when the
  // callback returns.
  Enemies().EnemyUnitList()[0]->OnReceaveDamageCallback.Subscribe(&listener, [this] {
    if (ThingsOnField() > 1) Statuses().RemoveEquipmentId(static_cast<int>(LaserBeam));
  });
  StepUntil([&] { return Moves().EquipSpecialMoveActionControllerList().empty(); });
  EXPECT_TRUE(RunOut());
}

TEST_F(SpecialMoveTest, ComradeAttacksCarryTheirRemainderAndArePaidOneAStep) {
  // 2.5 is the number of comrade attacks that one firing costs. The counter is never equipped, so
  // it advances only when this test calls Update().
  const Testing::TestSkill skill(SkillKey(SkillType::SpecialMoveComradeAttackInvocation, CatPunch).Id, 2.5f);
  ComradeAttackSpecialMoveActionController counter(std::make_shared<SkillContent>(skill, 0),
                                                   *Statuses().SpecialMoveStatusDataList()[0], RarityType::Common);
  counter.Initialize(Moves().Context());
  std::vector<int> firedAt;
  int attack = 0;
  counter.OnStartAction.Subscribe(&listener, [&] { firedAt.push_back(attack); });
  for (attack = 1; attack <= 10; ++attack) {
    Allies().OnComradeAttackUnit.Raise(Hero());
    counter.Update();
  }
  // Firings fall due at 2.5, 5, 7.5 and 10 attacks, which whole attacks reach at 3, 5, 8 and 10.
  // Dropping the half left over after the third attack would move the second firing to 6.
  EXPECT_EQ(firedAt, (std::vector{3, 5, 8, 10}));

  // Five attacks at once owe two firings. One Update() pays for one, so another is still possible.
  for (int i = 0; i < 5; ++i) Allies().OnComradeAttackUnit.Raise(Hero());
  counter.Update();
  EXPECT_TRUE(counter.IsPossibleAction());
  // Clear() drops the firing still owed and stops the counting too: the five attacks that follow
  // would otherwise be enough for two more.
  counter.Clear();
  for (int i = 0; i < 5; ++i) Allies().OnComradeAttackUnit.Raise(Hero());
  EXPECT_FALSE(counter.IsPossibleAction());
}

TEST_F(SpecialMoveTest, RandomSkillStaysDueUntilAMoveIsOwned) {
  // An interval of 0.001 s is far shorter than a step, so the skill is due at each update and only
  // ownership decides whether it fires.
  const Testing::TestSkill skill(static_cast<int>(SkillType::CommonSpecialMoveRandomInvocation), 0.001f);
  const SpecialMoveStatusData& status = *Statuses().SpecialMoveStatusDataList()[2];
  RandomSpecialMoveActionController::ControllerList list;
  auto& bomb = *list.emplace_back(std::make_unique<SkillRandomSpecialMoveActionController>(status));
  // Initialized before the list is moved into the random controller. The reference is to the
  // controller itself, not to the list's pointer, so moving the list doesn't disturb it.
  bomb.Initialize(Moves().Context());
  RandomSpecialMoveActionController random(player->MainSkillManager(), std::make_shared<SkillContent>(skill, 0),
                                           std::move(list));
  Step();
  random.SpecialMoveUpdate();
  EXPECT_EQ(MachineCount(), 0);

  Give(status.Id());
  random.SpecialMoveUpdate();
  random.SpecialMoveUpdate();
  EXPECT_EQ(MachineCount(), 2);
  random.Clear();
  EXPECT_EQ(MachineCount(), 0);
}

TEST_F(SpecialMoveTest, PassiveSkillsFireMovesForAsLongAsTheyAreHeld) {
  Charm charm;
  // The laser fires each 0.5 s, the transform row turns its machine into a railgun, and a cost of
  // 1 makes each comrade attack fire Bomb.
  charm.rows = {{SkillKey(SkillType::SpecialMoveCoolTimeInvocation, LaserBeam).Id, 0.5f},
                {SkillKey(SkillType::SpecialMoveTransform, LaserBeam).Id, 100},
                {SkillKey(SkillType::SpecialMoveComradeAttackInvocation, Bomb).Id, 1}};
  SkillManager skills(player->MainSkillManager());
  charm.Wear(skills);
  // Auto is off to show that these skills fire without it.
  Statuses().SetAuto(false);
  PlaceEnemies(1);

  Allies().OnComradeAttackUnit.Raise(Hero());
  // 30 steps are 0.6 s: time for one laser but not for a second at 1 s. The cannon comes first in
  // the list because the attack was raised before the interval had passed.
  Step(30);
  ASSERT_EQ(MachineCount(), 2);
  EXPECT_EQ(Summons().SpecialMoveSummonUnitList()[0]->Type(), UnitType::Cannon);
  EXPECT_EQ(Summons().SpecialMoveSummonUnitList()[1]->Type(), UnitType::RailgunMachine);

  // Taking the skills off must remove the machines already out, and neither a new attack nor
  // another 0.6 s may bring any back.
  skills.ClearSkillEquip();
  skills.SkillUpdate();
  Allies().OnComradeAttackUnit.Raise(Hero());
  Step(30);
  EXPECT_EQ(MachineCount(), 0);
}

TEST_F(SpecialMoveTest, ARandomSkillDrawsOnlyOwnedMovesOfItsRarity) {
  Charm charm;
  charm.rows = {{static_cast<int>(SkillType::CommonSpecialMoveRandomInvocation), 0.5f}};
  Give(static_cast<int>(Bomb));
  Give(static_cast<int>(LaserBeam));
  Statuses().SetAuto(false);
  SkillManager skills(player->MainSkillManager());
  charm.Wear(skills);
  // 80 steps are 1.6 s, so the 0.5 s interval comes round at 0.5, 1 and 1.5 s. LaserBeam is owned
  // as well, to show that the Common draw passes it over.
  Step(80);
  ASSERT_EQ(MachineCount(), 3);
  for (const auto* machine : Summons().SpecialMoveSummonUnitList()) EXPECT_EQ(machine->Type(), UnitType::Cannon);
}

TEST_F(SpecialMoveTest, BurstsKeepToBattleTime) {
  // A burst of four, each blow taking a quarter off AttackAmount(). Outside battle only the first
  // falls, leaving 0.75 even after 50 steps; once battle resumes, the second follows within 7
  // steps and leaves 0.5.
  Arm(CatPunch, {0, {}, {}, 4});
  isBattle = false;
  Fire();
  Step(50);
  EXPECT_FLOAT_EQ(Armed().AttackAmount(), 0.75f);
  isBattle = true;
  Step(7);
  EXPECT_FLOAT_EQ(Armed().AttackAmount(), 0.5f);
}

TEST_F(SpecialMoveTest, ALeavingCannonDoesNotTakeTheNextFiringsWithIt) {
  Arm(Bomb);
  Fire();
  StepUntil([&] { return !Armed().IsAction(); });
  // An amount of 1 fills the whole gauge. The second firing thus starts while the first cannon,
  // whose action is over, is still leaving, which is why two are listed.
  Armed().AddCoolTimeAmount(1);
  Fire();
  EXPECT_EQ(MachineCount(), 2);
  // The first cannon's departure must not end the action that now belongs to the second.
  StepUntil([&] { return MachineCount() == 1; });
  EXPECT_TRUE(Armed().IsAction());
  EXPECT_TRUE(RunOut());
}

TEST_F(SpecialMoveTest, ResetUnlistsALeavingMachine) {
  Arm(LaserBeam, Reinforced);
  Fire();
  StepUntil([&] { return !Armed().IsAction(); });
  EXPECT_NEAR(Armed().CoolTimeGaugeAmount(), 0.2, 0.001);
  ASSERT_EQ(MachineCount(), 1);
  ResetField();
  // Asks for the same type again after the reset. If the leaving machine were still listed, the
  // count would be 2.
  Summons().GetUnit(UnitType::LaserBeamMachine);
  EXPECT_EQ(MachineCount(), 1);
}

TEST_F(SpecialMoveTest, ScreenEffectIsSharedAndFadesAfterItsLastHolder) {
  Arm(CatPunch);
  // The invocations serve as the effect's holders, so two different ones are needed to show
  // sharing.
  const auto& first = Armed().Invocation();
  const auto& second = Equip(Bomb).Invocation();
  SpecialMoveEffect& haze = Summons().HotWindEffect();
  // Only the alpha and the node's active state are read, so a skeleton that belongs to another
  // unit will do.
  haze.EffectAnimation().SetData(Assets::I().Get<SkeletonData>("Skeletons/LaserBeamMachine.json"));

  int settled = 0;
  haze.SetActive(first, true, [&] { ++settled; });
  haze.SetActive(second, true, [&] { ++settled; });
  // The first holder lets go while the second still holds on, so the effect stays fully opaque,
  // and only one of the two callbacks has run.
  haze.SetActive(first, false);
  Wait(2);
  EXPECT_EQ(settled, 1);
  EXPECT_EQ(haze.EffectAnimation().GetColor().a, 1);

  // The last holder leaves and the fade takes about a second: alpha is near 0.5 halfway. Taking
  // hold again in mid-fade brings it back to 1, and only an undisturbed fade switches the node
  // off.
  haze.SetActive(second, false);
  Wait(0.5);
  EXPECT_NEAR(haze.EffectAnimation().GetColor().a, 0.5, 0.05);
  haze.SetActive(first, true);
  Wait(1);
  EXPECT_EQ(haze.EffectAnimation().GetColor().a, 1);
  haze.SetActive(first, false);
  Wait(1.1);
  EXPECT_FALSE(haze.GetNode().IsActiveSelf());
}

TEST_F(SpecialMoveTest, AHeldLionRoarsAgainWithFreshCallbacks) {
  Arm(CatPunch);
  SpecialMoveEffect& lion = Summons().LionEffect();
  lion.EffectAnimation().SetData(Assets::I().Get<SkeletonData>("Skeletons/LaserBeamMachine.json"));
  // The same holder activates the lion twice without releasing it. `events` and `isOver` belong to
  // one round, so a callback kept from the first would refer to variables that no longer exist,
  // and the second round would never see its own end.
  for (int roar = 0; roar < 2; ++roar) {
    int events = 0;
    bool isOver = false;
    lion.SetActive(Armed().Invocation(), true, [&] { isOver = true; }, [&](const std::string&) { ++events; });
    StepUntil([&] { return isOver; });
    EXPECT_EQ(events, 1);
  }
}

}  // namespace

}  // namespace Vessil::MainGame::Battle
