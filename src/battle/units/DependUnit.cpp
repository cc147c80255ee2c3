/*
 * Moves and arms the followers of a leader. Each `ObjectUpdate` first chooses between running and
 * attacking by what the leader does, then puts the follower back in its place, then runs the base
 * step. Derived classes supply the parameter and call `ShootAsComrade` from their attack, which
 * looks up the shot by comrade type and aims it at the leader's target.
 */
#include "battle/units/DependUnit.h"

#include "battle/BattleUtility.h"
#include "battle/hits/ShootObject.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/objects/ShootObjectManager.h"
#include "data/assets/SkeletonDataAssetInstance.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr auto Arched = ShootObject::OrbitType::Curve, Linear = ShootObject::OrbitType::Linear;
using enum ShootObject::BallType;

/// From `ComradeType::Comrade1` on.
constexpr ShootObject::Shot ComradeShots[] = {
    {Arched, Noraml, 1, 120, 7},    // Arrow
    {Arched, Rotate2, 1, 120, 7},   // Magic star
    {Linear, Noraml, 0.8f, 120},    // Throwing knife
    {Arched, Rotate1, 1, 120, 7},   // Frying pan
    {Arched, Rotate1, 1, 80, 30},   // Cannonball
    {Arched, Rotate1, 1, 120, 25},  // Mace
    {Arched, Rotate2, 1, 160, 7},   // Note
    {Arched, Noraml, 1, 95, 13},    // Firework
    {Linear, Target, 1, 150},       // Thorn
    {Linear, Target, 1, 130},       // Sun dart
    {Arched, Rotate2, 1, 120, 7},   // Paper charm
    {Linear, Noraml, 1, 40},        // Plasma orb
};

}  // namespace

void DependUnit::StartFollowing() {
  SoldierUnitBase::Initialize();
  StartAnimation(UnitState::Movement, true, true);
}

void DependUnit::PositionOffset(Vec3 value) {
  positionOffset = value;
  SetPositionAdjust();
}

void DependUnit::SetPositionAdjust() {
  // Only x is mirrored: with the leader at x = 10 and an offset of -2, the follower stands at 8
  // when the direction is 1 and at 12 when it is -1.
  SetPosition(leaderUnit->Body().Position() +
              Vec3{positionOffset.x * MoveDirection(), positionOffset.y, positionOffset.z});
}

void DependUnit::ForceDead() {
  SoldierParameter().SetHitPointRate(0);
  // Calls the base directly because this class overrides `UnitDead` to do nothing.
  SoldierUnitBase::UnitDead();
}

void DependUnit::UpdateSkeletonEntry(const SkeletonData* skeletonData) {
  SkeletonDataAssetInstance::Replace(SkeletonAnimation(), skeletonData);
  BindSkeleton();
  // A dead follower's clip must not loop, or it would fall again and again.
  StartAnimation(State(), State() != UnitState::Dead, true);
}

void DependUnit::ObjectUpdate() {
  if (!IsAlive()) return;
  if (leaderUnit->IsStageMovement()) {
    StartAnimation(UnitState::Movement, true);
  } else if (State() != UnitState::Attack) {
    StartAttack();
  }
  SetPositionAdjust();
  SoldierUnitBase::ObjectUpdate();
}

void DependUnit::ClearContent() {
  SoldierUnitBase::ClearContent();
  SkeletonDataAssetInstance::Replace(SkeletonAnimation(), nullptr);
}

void DependUnit::Destroyed() { SkeletonDataAssetInstance::Destroy(SkeletonAnimation().Data()); }

void DependUnit::StartAttack() {
  SoldierUnitBase::StartAttack();
  Aim();
}

Vec3 DependUnit::Aim() {
  // Without a target the last position stays, so a throw already begun still has somewhere to go.
  if (const SoldierUnitBase* target = leaderUnit->TargetUnit()) targetPosition = target->Center();
  return targetPosition;
}

ShootObject* DependUnit::ShootAsComrade(ComradeType type) {
  const int number = static_cast<int>(type);
  // Types count from 1 and the table from 0: type 3 takes entry 2, the throwing knife, while 0 and
  // 13 give null.
  if (number < 1 || number > std::ssize(ComradeShots)) return nullptr;
  ShootObject& shot = BattleUtility::I()->BattleObject().ShootObjectManager().GetComradeShootObject(
      SoldierParameter(), leaderUnit->OpponentUnitManager(), number);
  // Aims anew at the throw, since the target may have moved since the attack began.
  shot.Shoot(ComradeShots[number - 1], ShootPosition(), Aim());
  ShowAsOwn(shot);
  return &shot;
}

}  // namespace Vessil::MainGame::Battle
