/*
 * Fires one special move in a running battle and records its hits as multiples of the move's plain
 * attack. `Arm` clears the field and builds a controller, which a routine on the battle updates at
 * each fixed step. `PlaceEnemies` sends the dummies' damage to `Record`, and `Fire` and `RunOut`
 * start the move and step until it is over. That is judged from `runningCount`, kept by the
 * controller's start and end events, together with `ThingsOnField`.
 */
#include "support/MoveHarness.h"

#include "battle/hits/AttackObjectBase.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/specialmoves/controllers/ComradeAttackSpecialMoveActionController.h"
#include "battle/specialmoves/controllers/SkillRandomSpecialMoveActionController.h"
#include "battle/specialmoves/controllers/SkillSpecialMoveActionController.h"
#include "battle/specialmoves/summons/SpecialMoveEffect.h"
#include "engine/task/Waits.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundPlayer.h"

namespace Testing {

using namespace Vessil;
using namespace Vessil::MainGame;
using namespace Vessil::MainGame::Battle;

namespace {

/// Sets the move's hits apart from the hero's own.
constexpr double MoveStrength = 1e9;

}  // namespace

// Held by pointer in `moveData`, so addresses stay fixed as that vector grows. `status` is built
// once `master` is filled in, and `skill` stays empty for triggers that need none.
struct MoveHarness::MoveData {
  SpecialMoveStatusMasterData master;
  std::optional<SpecialMoveStatusData> status;
  std::optional<TestSkill> skill;
};

MoveHarness::MoveHarness() {
  Boot();
  SoundManager& sound = Director::I().Sound();
  for (const SeDefine loop :
       {SeDefine::LaserBeamLoop, SeDefine::HotWindStart, SeDefine::HotWindLoop, SeDefine::RatsLikeTigers}) {
    sound.RegisterSe(loop);
  }
  sound.StartLoadSound();
  Enter(TestStage({}));
  battle->StartRoutine(StepController());
}

MoveHarness::~MoveHarness() {
  ResetField();
  // The members are destroyed before the base destructor clears the world, so the routine that
  // uses `controller` has to stop here.
  battle->StopAllRoutines();
}

Task<> MoveHarness::StepController() {
  for (;;) {
    co_await NextFixedStep();
    if (isBattle && controller) controller->Update();
  }
}

void MoveHarness::Arm(SpecialMoveType type, const Form& form, Trigger newTrigger) {
  if (controller) controller->Clear();
  battle->Reflesh();
  // A fixed seed makes each armed move meet the same random numbers.
  Random::Shared() = Random(2);
  hits.clear();
  runningCount = 0;
  trigger = newTrigger;

  const int id = static_cast<int>(type);
  MoveData& data = *moveData.emplace_back(std::make_unique<MoveData>());
  data.master = *std::ranges::find(tables.SpecialMoveStatus, id, &SpecialMoveStatusMasterData::Id);
  data.master.AttackRate = 1;
  data.master.Common1 = form.amount;
  data.master.AssistAttackRange = AssistRange;
  data.master.CoolTime = 1e6;
  SpecialMoveStatusSaveData save;
  save.Id = id;
  save.Level = 1;
  save.ResearchLevel = form.researchLevel;
  SpecialMoveStatusData& status = data.status.emplace(data.master, save, nullptr);

  const auto content = [&](SkillType skillType, float value) {
    return std::make_shared<SkillContent>(data.skill.emplace(SkillKey(skillType, type).Id, value), 0);
  };
  if (trigger == Trigger::Equip) {
    controller = std::make_unique<EquipSpecialMoveActionController>(status, Reference<bool>());
  } else if (trigger == Trigger::Skill) {
    controller = std::make_unique<SkillSpecialMoveActionController>(
        content(SkillType::SpecialMoveCoolTimeInvocation, 1e6), status, status.Rarity());
  } else if (trigger == Trigger::ComradeAttack) {
    controller = std::make_unique<ComradeAttackSpecialMoveActionController>(
        content(SkillType::SpecialMoveComradeAttackInvocation, 1), status, status.Rarity());
  } else {
    controller = std::make_unique<SkillRandomSpecialMoveActionController>(status);
  }
  controller->Initialize(Moves().Context());
  controller->OnStartAction.Subscribe(&listener, [this] { ++runningCount; });
  // Clamped because an end may arrive after the count was zeroed; a negative count would keep
  // `RunOut` from seeing 0.
  controller->OnEndAction.Subscribe(&listener, [this] { runningCount = std::max(runningCount - 1, 0); });

  SpecialMoveKnobs& knobs = *controller->Knobs();
  knobs.DamageRate = MoveStrength;
  knobs.IsReinforce4 = form.reinforce4.has_value();
  knobs.Reinforce4Value = form.reinforce4.value_or(0);
  knobs.IsTransform = form.transform.has_value();
  knobs.TransValueRate = form.transform.value_or(0);
}

void MoveHarness::PlaceEnemies(int count) {
  enemyWatch.emplace();
  afflicted.clear();
  for (int i = 0; i < count; ++i) {
    auto& enemy = Summon(DummyId, 0, 1e100);
    const float reach = Hero().SoldierParameter().AttackRange() + Hero().Collision().HalfBodySizeX();
    // The first stands at the hero's reach and depth, and each later one 4 further away. Depth
    // offsets cycle: 0 for the second, 14 for the third, -14 for the fourth, 0 again for the
    // fifth.
    const Vec3 place{reach + static_cast<float>(i) * 4, 0, i == 0 ? 0 : static_cast<float>(i % 3 - 1) * 14};
    enemy.SetPosition(Hero().Position() + place);
    enemy.OnReceaveDamageCallback.Subscribe(&*enemyWatch,
                                            [this, &enemy](const AttackRelay& hit) { Record(enemy, hit); });
  }
}

void MoveHarness::Record(const SoldierUnitBase& unit, const AttackRelay& hit) {
  // The last tick comes when the effect is already over, so the unit cannot be asked.
  for (const BuffType buff : hit.BuffTypeList()) {
    if (buff == BuffType::Burn || buff == BuffType::Poison) afflicted.insert(unit.Number());
  }
  // Once a unit has been burnt or poisoned, its hits without any buff are taken for ticks and
  // dropped.
  if (afflicted.contains(unit.Number()) && hit.BuffTypeList().empty()) return;

  const SoldierParameterBase& hero = Hero().SoldierParameter();
  // Divides out everything but the move's own multiple. A hit of 2.5 times the hero's attack times
  // 1e9 gives 2.5, while a plain blow of the hero gives about 1e-9 and falls below the threshold.
  // Criticals are divided out too, so chance does not alter the rate.
  NumeralEx rate = hit.Damage() / hero.Attack() / MoveStrength / unit.BuffManager().GetSuffDamageRate();
  if (hit.IsCritical()) rate /= hero.CriticalAttack();
  if (hit.IsSuperCritical()) rate /= hero.SuperCriticalAttack();
  if (rate > 1e-3) hits.push_back({unit.Number(), static_cast<double>(rate)});
}

void MoveHarness::Fire() {
  if (trigger == Trigger::ComradeAttack) {
    Allies().OnComradeAttackUnit.Raise(Hero());
  } else if (!controller->IsPossibleAction()) {
    controller->Reset();  // Fills the gauge.
  }
  controller->StartAction();
}

bool MoveHarness::RunOut(float seconds) {
  const auto isOver = [this] { return runningCount == 0 && ThingsOnField() == 0; };
  // Each round of five steps counts as 0.1 seconds, so the default 40 allows about 400 rounds.
  for (float time = 0; time < seconds && !isOver(); time += 0.1f) Step(5);
  return isOver();
}

void MoveHarness::ResetField() {
  if (controller) controller->Reset();
  battle->Reflesh();
  // Zeroed last, so that events raised by the two calls above cannot leave a count behind.
  runningCount = 0;
}

int MoveHarness::ThingsOnField() const {
  int count = static_cast<int>(Summons().SpecialMoveSummonUnitList().size());
  for (BattleObjectBase* object : BattleUtility::I()->BattleObject().BattleObjectList()) {
    count += dynamic_cast<AttackObjectBase*>(object) != nullptr;
  }
  for (const auto* effect : {&Summons().HotWindEffect(), &Summons().LionEffect(), &Summons().TornadoEffect()}) {
    count += effect->GetNode().IsActiveSelf();
  }
  // Only loops count; a one-shot sound may ring on after the move without holding up `RunOut`.
  for (const auto& sound : Director::I().Sound().SeSoundPlayers()) count += sound->IsPlaying() && sound->IsLoop();
  return count;
}

}  // namespace Testing
