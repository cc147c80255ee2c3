/*
 * Brings in a summoned shooter that lobs gas shells, and runs each shell from throw to cloud.
 * Shoot turns the reinforcements into Cloud settings and hands them to GasObject::Attack, which
 * sets size, tick count and velocity for the flight. ObjectUpdate moves the shell until it reaches
 * the ground, where Burst ends the flight and starts GasAttackRoutine. That routine deals the
 * damage and reports the progress that the run waits for.
 */
#include "battle/specialmoves/moves/SummonSludge.h"

#include "battle/clock/BattleWaits.h"
#include "core/utility/Vector3Extension.h"

namespace Vessil::MainGame::Battle {

void SummonSludgeInvocation::Action() {
  constexpr Vec3 offset{-20, 0, -20};
  constexpr Shooter plain{UnitType::Sludge, offset, SeDefine::SludgeAppearance, "Start", "Attack", "End"};
  constexpr Shooter king{UnitType::Sludge, offset, SeDefine::SludgeAppearance, "Start2", "Attack2", "End2"};
  StartShooter(IsTransform() ? king : plain, ShotCount());
}

void SummonSludgeInvocation::Shoot() {
  MoveTools::PlaySe(SeDefine::SludgeFiring);
  const SoldierUnitBase* leader = GetLeaderUnit();
  const Vec3 sludge = Machine()->Position();
  const Vec3 target = leader ? leader->Center() : Vec3{sludge.x + AttackRange(), HeroUnit().Center().y, sludge.z};

  GasObject::Cloud cloud{IsReinforce1() ? 1.5f : 1, IsReinforce2(), IsReinforce3() ? 1.6f : 1};
  float damageRate = 1;
  if (IsTransform()) {
    damageRate = TransValueRate() * 20;
    cloud.attackRangeRate *= 2;
    cloud.gasDamageCountRate *= 3;
    cloud.attackSpanRate = TransValueRate() * 4;
  }
  auto& shell = GetAttackObject<GasObject>(damageRate);
  shell.Attack(Muzzle(), target, cloud, AddRateList(shell));
  // The second shell aims 20 units lower in x and gets no progress callback, so the first one's
  // cloud alone counts towards the end of the run.
  if (IsTransform()) GetAttackObject<GasObject>(damageRate).Attack(Muzzle(), target - Vec3{20, 0, 0}, cloud);
}

void GasObject::Initialize() {
  defaultScale = CollisionRect.width / skeletonAnimation->GetCollision("Collision").width;
}

void GasObject::Attack(Vec3 startPosition, Vec3 targetPosition, const Cloud& cloud, Action<float> onRate) {
  rateCallback = std::move(onRate);
  attackSpanRate = cloud.attackSpanRate;
  // The span rate multiplies the ticks here and divides the wait between them, so the cloud lasts
  // as long either way. A count rate of 3 and a span rate of 4 give 5 * 3 * 4 = 60 ticks, 0.125 s
  // apart: 7.5 s, the same as 15 ticks at 0.5 s.
  gasDamageCount = SaturatingCast<int>(GasDamageCount * cloud.gasDamageCountRate * attackSpanRate);
  if (cloud.isPoison) AttackParameter().AddBuff(BuffType::Poison);
  SetCollision(AttackScreenCollision(MoveTools::ScaledRect(CollisionRect, cloud.attackRangeRate)));
  GetNode().SetScale(defaultScale * cloud.attackRangeRate);

  const Vec3 way = targetPosition - startPosition;
  SetPosition(startPosition);
  SetVelocity(way.Normalized() * (Vector3Extension::ParallelDistance(way) / FlightTime));
  // Replaces the vertical part of the velocity set above. The height gained after t seconds is
  // then Gravity() * t * (t - FlightTime) / 2, which is back to zero at 2.5 s.
  SetVelocityY(Gravity() * -FlightTime * 0.5f);
  GroundShadow();
  Play(AnimationBulletName, true);
}

void GasObject::ObjectUpdate() {
  if (!isExplosion) {
    AttackObjectBase::ObjectUpdate();
    GroundShadow(-0.01f);
    if (Position().y <= 0) Burst();
  }
  AdvanceSkeleton();
}

void GasObject::Burst() {
  MoveTools::PlaySe(SeDefine::GasExplosion);
  isExplosion = true;
  SetPositionY(0);
  shadow->GetNode().SetActive(false);
  skeletonAnimation->SetSortingOrder(MoveTools::FrontOrder);
  // A span rate of 0 also leaves no ticks, and the division below would then be 0 / 0.
  if (gasDamageCount > 0) {
    FitLoops(AnimationStartName, AnimationLoopName, AttackSpan * static_cast<float>(gasDamageCount) / attackSpanRate);
  }
  Play(AnimationStartName, false, [this] { Play(AnimationLoopName, true); });
  StartRoutine(GasAttackRoutine());
}

Task<> GasObject::GasAttackRoutine() {
  for (int tick = 1; tick <= gasDamageCount; ++tick) {
    HitAll();
    rateCallback(static_cast<float>(tick) / static_cast<float>(gasDamageCount));
    co_await WaitForBattleUpdate::Wait(AttackSpan / attackSpanRate);
  }
  // With no ticks this is the one report that the shell makes, and the run waits for it.
  rateCallback(1);
  PlayOneShot(AnimationEndName);
}

void GasObject::SetSortingOrder(int order) {
  if (!isExplosion) SkeletonAttackObject::SetSortingOrder(order);
}

void GasObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  SetGravity(true);
  isExplosion = false;
  rateCallback = {};
}

}  // namespace Vessil::MainGame::Battle
