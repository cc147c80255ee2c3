/*
 * Sends up a burst of ghosts that strike when their clip reaches its attack event, not when they
 * are launched. Action fixes the damage rate for the whole burst, and LaunchAt applies it to each
 * ghost. The first reinforcement switches a ghost from striking its own target to striking
 * whatever its collision covers, which also changes its clips and drawing order.
 */
#include "battle/specialmoves/moves/Grudge.h"

#include "engine/field/SortingGroup.h"

namespace Vessil::MainGame::Battle {

void GrudgeInvocation::Action() {
  damageRate = IsReinforce3() && IsEquipped(SpecialMoveType::DestroyMelody) ? 3.1f : 1;
  StartTargetedBurst(ShotCount());
}

void GrudgeInvocation::LaunchAt(SoldierUnitBase* target) {
  // Without a target the ghost rises halfway along the range: a range of 20 puts it 10 from the
  // hero on x.
  const Vec3 point = target ? target->Center() : HeroUnit().Position() + Vec3{AttackRange() * 0.5f, 0, 0};
  auto& ghost = GetAttackObject<GhostObject>(damageRate);
  ghost.Attack(target, point, IsReinforce1(), IsReinforce2(), AddRateList(ghost));
}

void GhostObject::Fields(FieldList& field) {
  TrackedAttackObject::Fields(field);
  field("sortingGroup", sortingGroup);
  field("sideSkeletonAnimation", sideSkeletonAnimation);
}

void GhostObject::Initialize() { SetCollision(AttackScreenCollision(skeletonAnimation->GetCollision("Collision"))); }

void GhostObject::Attack(SoldierUnitBase* target, Vec3 position, bool scope, bool isPanic, Action<float> onRate) {
  if (isPanic) AttackParameter().AddBuff(BuffType::Panic);
  targetUnit = target;
  isScope = scope;
  rateCallback = std::move(onRate);
  SetPosition(position);
  sideSkeletonAnimation->GetNode().SetActive(isScope);
  if (isScope) MoveTools::PlayClip(*sideSkeletonAnimation, AnimationName, false);
  PlayOneShot(isScope ? AttackAnimationName : AnimationName);
  MoveTools::PlaySe(SeDefine::Grudge);
}

void GhostObject::ObjectUpdate() {
  if (isScope) sideSkeletonAnimation->Advance(MoveTools::DeltaTime());
  TrackedAttackObject::ObjectUpdate();
}

void GhostObject::SetSortingOrder(int order) { sortingGroup->SetSortingOrder(isScope ? order + 1 : order - 1); }

void GhostObject::OnAttackEvent() {
  // The target may have died or gone since the launch; outside scope mode the ghost then hits
  // nothing.
  if (isScope) {
    HitAll();
  } else if (targetUnit && targetUnit->IsAlive()) {
    Hit(*targetUnit);
  }
}

}  // namespace Vessil::MainGame::Battle
