/*
 * Has a summoned dragon breathe flames that travel along the road at a fixed speed. Each flame
 * hits the enemies it meets until it has gone its distance, then plays its end clip and is
 * destroyed. At every update it reports its progress through rateCallback.
 */
#include "battle/specialmoves/moves/DragonBreath.h"

#include "battle/field/FieldManager.h"

namespace Vessil::MainGame::Battle {

void DragonBreathInvocation::Action() {
  endLineX = AttackRange() * 1.5f + HeroUnit().Position().x;
  StartShooter({UnitType::Dragon, {-40, 0, -20}, SeDefine::DragonAppearance, "RunAttack", "Attack", "Back"},
               ShotCount() + (IsReinforce2() ? 1 : 0));
}

void DragonBreathInvocation::Shoot() {
  const Vec3 start = Muzzle();
  auto& flame = GetAttackObject<DragonBreathObject>();
  // The flame's distance is twice the way from the muzzle to the end line. With the hero at 0, a
  // range of 100 and the muzzle at -30, that is (150 + 30) * 2 = 360 units, or 12 s at a speed of
  // 30.
  flame.Attack(start, (endLineX - start.x) * 2, IsReinforce1(), IsReinforce3() ? 0.9f : 0, AddRateList(flame));
}

void DragonBreathObject::Initialize() {
  const Rect box = skeletonAnimation->GetCollision("Collision");
  const float scale = CollisionSize / (box.height * FieldManager::ScreenToFieldPositionRate.y);
  SetCollision(AttackScreenCollision(MoveTools::ScaledRect(box, scale)));
  GetNode().SetScale(scale);
}

void DragonBreathObject::Attack(Vec3 start, float distance, bool isBurn, float risingRate, Action<float> onRate) {
  if (isBurn) AttackParameter().AddBuff(BuffType::Burn);
  attackRange = distance;
  risingDamageRate = risingRate;
  rateCallback = std::move(onRate);
  startPositionX = start.x;
  SetPosition(start - Vec3{0, 0, CollisionSize * 0.5f});
  SetVelocity({Speed, 0, 0});
  GroundShadow();
  FitLoops(AnimationStartName, AnimationLoopName, attackRange / Speed);
  Play(AnimationStartName, false, [this] { Play(AnimationLoopName, true); });
  MoveTools::PlaySe(SeDefine::DragonBreathFiring);
}

void DragonBreathObject::ObjectUpdate() {
  Movement(MoveTools::DeltaTime());
  const float travelled = Position().x - startPositionX;
  if (!isFadeOut) {
    isFadeOut = travelled > attackRange;
    if (isFadeOut) Play(AnimationEndName, false, [this] { Destroy(); });
    // The count is raised after use, so a rate of 0.9 gives 1, 1.9, then 2.8 times the damage. The
    // step that starts the fade can still hit; later ones can't.
    for (SoldierUnitBase* unit : TakeNewHitUnits()) Hit(*unit, risingDamageRate * static_cast<float>(hitCount++) + 1);
  }
  AdvanceSkeleton();
  rateCallback(travelled / attackRange);
}

void DragonBreathObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  hitCount = 0;
  isFadeOut = false;
  rateCallback = {};
}

}  // namespace Vessil::MainGame::Battle
