/*
 * Runs an enemy from its summoning to its disappearance. It walks until an opposing leader is in
 * range, stops and repeats its attack cycle while one remains there, and walks on otherwise.
 * `StartAttack` picks the target, and `Attack` later lands the blow or fires the shot. Death leads
 * either through a flight or through the death clip to `UnitDisappear`, which tells the listeners
 * that the unit is done. `ClearContent` undoes all this for the next use.
 */
#include "battle/units/EnemyUnit.h"

#include <limits>

#include "battle/BattleUtility.h"
#include "battle/ISoldierUnitManager.h"
#include "battle/field/Sorting.h"
#include "battle/hits/ShootObject.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/objects/EffectManager.h"
#include "battle/objects/ShootObjectManager.h"
#include "core/Director.h"
#include "core/utility/MathEx.h"
#include "engine/task/Waits.h"
#include "ui/sound/SoundManager.h"

/// Copies of a unit take its parameter along; a template cannot give one.
template <>
struct Engine::FieldCodec<Vessil::MainGame::Battle::EnemyParameter> {
  static void Parse(auto&, std::string_view text, FieldSource&) { RejectField(text, "nothing: code sets this field"); }
};

namespace Vessil::MainGame::Battle {

namespace {

constexpr float FadeSeconds = 0.4f, FallenAlpha = 0.35f;
constexpr float JumpSeconds = 1.5f;
constexpr float JumpArcSeconds = 1.55f;  ///< A little longer, so that the body bursts just above the ground.
constexpr float JumpHeight = 2;          ///< World units.

ShootObject::Shot ShotOf(EnemyAttackType type) {
  using Orbit = ShootObject::OrbitType;
  using Ball = ShootObject::BallType;
  if (type == EnemyAttackType::NormalShoot) return {Orbit::Curve, Ball::Noraml, 1, 60, 7};
  if (type == EnemyAttackType::DragonflyShoot || type == EnemyAttackType::NeedleShoot) {
    return {Orbit::Linear, Ball::Target90, 1.2f, 120};
  }
  // Serves each attack type not tested above.
  return {Orbit::Curve, Ball::Rotate2, 1.2f, 60, 7};
}

void Play(SeDefine sound) { Director::I().Sound().PlayBattleSe(sound); }

}  // namespace

void EnemyUnit::Fields(FieldList& field) {
  SoldierUnitBase::Fields(field);
  field("enemyParameter", enemyParameter);
}

// Must come before the first `ObjectUpdate`, whose range check goes through the opponents. Only a
// pointer to them is kept, so they must outlive the unit's time on the field.
void EnemyUnit::Summon(ISoldierUnitManager& opponents, EnemyGrade enemyGrade, EnemyType enemyType, int summonNumber,
                       NumeralEx hitPointRate, NumeralEx attackRate) {
  opponentUnitManager = &opponents;
  number = summonNumber;
  enemyParameter.Initialize(hitPointRate, attackRate, enemyGrade, enemyType);
  SoldierUnitBase::Initialize();
  StartMovement();
}

void EnemyUnit::ClearContent() {
  SoldierUnitBase::ClearContent();
  OnDisappearCallback.Clear();
  OnDamaged.Clear();
  OnChallengeLevel.Clear();
  isStandStill = false;
  enemyParameter.SetDropItem({}, {});
  // The member is already null while `Clear` runs, so nothing called from there finds the old
  // attachment.
  if (attachment) std::exchange(attachment, nullptr)->Clear();
  // Takes back the shift and turn that `JumpRoutine` leaves on the figure.
  SkeletonAnimation().GetNode().SetPosition({});
  SkeletonAnimation().GetNode().SetRotation(0);
}

void EnemyUnit::StartMovement() {
  SetVelocity({enemyParameter.MoveSpeed(), 0, 0});
  StartAnimation(UnitState::Movement, true, true);
}

void EnemyUnit::ObjectUpdate() {
  if (IsAlive()) {
    // The range is not tested during an attack; `AttackCycleEnded` does that between cycles. A
    // unit with attack type `None` never stops to fight.
    if (State() != UnitState::Attack && enemyParameter.EnemyAttackType() != EnemyAttackType::None &&
        IsOpponentInRange()) {
      SetVelocity({});
      StartAttack();
      if (enemyParameter.IsSlashAttackType()) isStandStill = true;
    }
    SoldierUnitBase::ObjectUpdate();
  } else {
    UpdateShadowPosition();
    // The base step is skipped for the dead, so the clip is advanced here. A unit that is not
    // flung needs this to reach the end of its death clip and disappear.
    SkeletonAnimation().Advance(BattleUtility::I()->Time().DeltaTime());
  }
  if (attachment) attachment->Update();
}

bool EnemyUnit::IsOpponentInRange() const {
  return opponentUnitManager->GetLeaderUnit(*this, enemyParameter.AttackRange()) != nullptr;
}

void EnemyUnit::Retarget() {
  // The unlimited range finds a leader at whatever distance, so the target may be farther off than
  // `AttackRange`.
  targetUnit = opponentUnitManager->GetLeaderUnit(*this, std::numeric_limits<float>::max());
}

void EnemyUnit::StartAttack() {
  SoldierUnitBase::StartAttack();
  Retarget();
  if (targetUnit && enemyParameter.EnemyAttackType() == EnemyAttackType::HeroSlash) SlashEffect(*targetUnit);
}

void EnemyUnit::AttackCycleEnded() {
  // Starting again also picks a new target, so the unit can change over when another leader is the
  // better choice.
  if (IsOpponentInRange()) return StartAttack();
  StartMovement();
  isStandStill = false;
}

void EnemyUnit::Attack() {
  const EnemyAttackType type = enemyParameter.EnemyAttackType();
  if (type == EnemyAttackType::HeroSlash) {
    PlaySlashSound();
  } else {
    Play(type == EnemyAttackType::Slash ? SeDefine::EnemyAttackHit : SeDefine::EnemyAttack);
  }

  // The target was picked when the attack began and may have died since. A slash is then lost,
  // though its sound has played, while a shooter looks for another target and holds fire only if
  // there is none.
  const bool hasTarget = targetUnit && targetUnit->IsAlive();
  if (enemyParameter.IsSlashAttackType()) {
    if (!hasTarget) return;
    targetUnit->ReceaveAttack(AttackRelay(enemyParameter));
    ShakeOnBlow();
  } else if (type != EnemyAttackType::None) {
    if (!hasTarget) Retarget();
    if (!targetUnit) return;
    BattleUtility::I()
        ->BattleObject()
        .ShootObjectManager()
        .GetEnemyShootObject(enemyParameter, *opponentUnitManager, static_cast<int>(type))
        .Shoot(ShotOf(type), ShootPosition(), targetUnit->Center());
  }
}

void EnemyUnit::ReceaveDamageCallback(const AttackRelay& attackRelay) {
  SoldierUnitBase::ReceaveDamageCallback(attackRelay);
  OnDamaged.Raise(attackRelay.Damage());
}

void EnemyUnit::UnitDead() {
  // The base call can run listeners that take this unit off the field. The handle shows that
  // afterwards, before a routine is started on a unit no longer in play.
  const Handle<EnemyUnit> onField = this;
  SoldierUnitBase::UnitDead();
  if (!onField) return;  // A listener has reset the battle.

  if (IsFlungAtDeath()) {
    StartRoutine(JumpRoutine());
    if (enemyParameter.IsBoss()) Play(SeDefine::EnemyBossDead);
  } else if (TrackEntry* death = SkeletonAnimation().FirstItem()) {
    death->OnComplete.Subscribe(this, &EnemyUnit::UnitDisappear);
  }
}

Task<> EnemyUnit::JumpRoutine() {
  const BattleTimeManager& time = BattleUtility::I()->Time();
  Node& figure = SkeletonAnimation().GetNode();
  const Vec2 start = WorldOffset();
  // The party runs on into the fallen, who must not hide it, nor pass for the living.
  SkeletonAnimation().SetLayer(Sorting::Shadow);
  for (float timer = 0, lastRise = 0; timer < JumpSeconds;) {
    // The routine wakes every frame, even while the battle is held. Such frames must not count, or
    // the body would fly on during a stop.
    if (const float step = time.SpeedUpDeltaTime(); step > 0 && !time.IsStop()) {
      timer += step;
      // A parabola from 0 up to 1 and back: at 0.775 s `fromApex` is 0 and the body is 2 units up;
      // at 1.5 s `rise` is about 0.125, which leaves it 0.25 units above its start.
      const float fromApex = timer * 2 / JumpArcSeconds - 1, rise = 1 - fromApex * fromApex;
      // The body turns about its centre to follow its flight, and so comes down on its back.
      const float angle = -90 - MoveDirection() * MathEx::GetAngle({step, rise - lastRise});
      const Vec2 center = start + Vec2{0, JumpHeight * rise};
      figure.SetRotation(angle);
      // The figure turns about its own origin, so the turned offset of the centre bone is
      // subtracted to keep that bone on the arc.
      figure.SetPosition(center - Affine::From({}, angle, {1, 1}) * BoneOffset(CenterBone()));
      SetOffset(center);
      // At 0.1 s the alpha is 0.75, and from 0.26 s on it stays at 0.35. A boss does not fade.
      if (!enemyParameter.IsBoss()) SkeletonAnimation().SetAlpha(std::max(1 - timer / FadeSeconds, FallenAlpha));
      lastRise = rise;
    }
    co_await NextFrame();
  }
  UnitDisappear();
}

void EnemyUnit::UnitDisappear() {
  if (IsFlungAtDeath()) {
    // A boss has had its sound at the start of the flight, in `UnitDead`.
    if (!enemyParameter.IsBoss()) Play(SeDefine::EnemyDead);
    BattleUtility::I()
        ->Effect()
        .GetEffect(EffectType::UnitDeadEffect, SortingOrder(), SortingLayerName())
        .SetPosition(Center());
  }
  // Hidden first: once it is back in its pool, a listener may summon it anew.
  GetNode().SetActive(false);
  OnDisappearCallback.Raise(*this);
}

}  // namespace Vessil::MainGame::Battle
