/*
 * Brings in a cannon that fires a counted number of bombs, and takes each bomb from its launch to
 * its blast. An event of the arrival animation fires the first shot, and then CannonAttack calls
 * itself through the end of each attack animation until the count is used up. A bomb runs on its
 * own: ObjectUpdate burns the fuse and rolls it, while AnimationRoutine reads the same fuse to
 * time the throbs. Explode stops the routines, hits the enemies and calls back into the
 * invocation.
 */
#include "battle/specialmoves/moves/Bomb.h"

#include "battle/field/FieldManager.h"
#include "core/utility/MathEx.h"
#include "core/utility/Vector3Extension.h"
#include "engine/base/Random.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

using Vector3Extension::ParallelDistance;

void BombInvocation::Action() {
  // At least one shot, because ShootBomb divides by attackCount. With four shots, the amount shown
  // after the first is 3 / 4.
  remainingAttackCount = attackCount = std::max(ShotCount(), 1);
  MoveTools::PlaySe(SeDefine::CannonAppearance);
  const auto fire = [this](const std::string& event) {
    if (event == "Attack") ShootBomb();
  };
  Summon(UnitType::Cannon, HeroUnit().Position() + Vec3{-20, 0, -20})
      .SetAnimation("RunAttack", false, true, ForThisRun([this] { CannonAttack(); }), ForThisRun(fire));
}

// With three bombs and one fired during the arrival, the first two calls fire the others and the
// third sends the cannon off.
void BombInvocation::CannonAttack() {
  if (remainingAttackCount > 0) {
    ShootBomb();
    Machine()->SetAnimation("Attack", false, false, ForThisRun([this] { CannonAttack(); }));
  } else {
    MoveTools::PlaySe(SeDefine::CannonExit);
    Dismiss("End");
    EndAction();
  }
}

void BombInvocation::ShootBomb() {
  const float fuse = IsReinforce3() ? ExplosionTime * 0.25f : ExplosionTime;
  const Vec3 cannon = Machine()->Position(), start = Muzzle();
  const SoldierUnitBase* target = OpponentUnitManager().GetLeaderUnit(cannon, AttackRange());
  // Without a target the bomb is aimed at the far end of the range, so the shot still takes place
  // and is counted.
  const float targetX = target ? target->Center().x : cannon.x + AttackRange();

  const Vec2 aim = MathEx::GetVector(ShootAngle);
  // The fuse sets the speed, so that the bomb is near the target when it goes off. For 60 units
  // and 3 s this gives 60 / 3 / 0.951 = 21 along the road and, by the tangent of 18 degrees, 6.8
  // upwards. A quarter of the fuse makes both four times as large.
  const float speedX = (targetX - start.x) / fuse / aim.x;
  const Vec3 velocity{speedX, speedX * aim.y / aim.x, Random::Shared().Range(-20.f, 20.f)};
  GetAttackObject<BombObject>().Attack(start, velocity, fuse, IsReinforce1() ? 1.5f : 1, IsReinforce2(),
                                       Keep([this] { ReinforceHero(); }));

  --remainingAttackCount;
  SetAttackAmount(static_cast<float>(remainingAttackCount) / static_cast<float>(attackCount));
  MoveTools::PlaySe(SeDefine::CannonFiring);
}

// Runs once for each blast, however many enemies it hits, even none.
void BombInvocation::ReinforceHero() const {
  if (!IsReinforce4()) return;
  for (const auto category : {SpecialMoveCategory::Wisdom, SpecialMoveCategory::Fire}) {
    HeroUnit().BuffManager().StartBuff(category, static_cast<int>(SpecialMoveType()), Reinforce4Value() / 100, 5);
  }
}

void BombObject::Initialize() {
  Node& ball = skeletonAnimation->GetNode();
  rotateRate = ball.Position().y * 2 * Pi / FieldManager::FieldToScreenPositionRate.x;
  // Scales the ball so that its collision box is drawn as wide as CollisionRect, then lifts it by
  // its scaled radius. The object's own position is thus the ball's lowest point, and y 0 means
  // that it rests on the ground.
  const float scale = CollisionRect.width / skeletonAnimation->GetCollision("Collision").width;
  ball.SetScale(scale);
  ball.SetPosition({0, scale * DefaultOffset});
}

// The fields come first for a reason: Swell divides by bombScale, and AnimationRoutine takes its
// first threshold from explosionTime.
void BombObject::Attack(Vec3 startPosition, Vec3 velocity, float fuse, float scale, bool knocksBack,
                        Action<> onExplosion) {
  startPositionX = startPosition.x;
  addAngle = Random::Shared().Range(0.f, 360.f);
  explosionTime = fuse;
  bombScale = scale;
  isKnockback = knocksBack;
  onExplotion = std::move(onExplosion);

  SetCollision(AttackScreenCollision(MoveTools::ScaledRect(CollisionRect, bombScale)));
  Swell(bombScale);
  SetPosition(startPosition);
  SetVelocity(velocity);
  GroundShadow();
  Play(AnimationNameWait, true);
  StartRoutine(AnimationRoutine());
}

void BombObject::ObjectUpdate() {
  AttackObjectBase::ObjectUpdate();
  explosionTime -= MoveTools::DeltaTime();
  if (!isExplosion) {
    Roll();
    if (explosionTime <= 0) return Explode();
    GroundShadow();
  }
  AdvanceSkeleton();
}

void BombObject::Roll() {
  skeletonAnimation->GetNode().SetRotation(addAngle - (Position().x - startPositionX) * rotateRate);
  // Only a falling bomb bounces; one that is still below 0 but already rising must not be turned
  // round again. Each bounce keeps two thirds of the speed, so 9 becomes 6, then 4. Below 0.05 the
  // bomb settles: gravity goes off and from then on it rolls.
  if (Velocity().y < 0 && Position().y <= 0) {
    if (Velocity().y > -0.05f) {
      SetGravity(false);
      SetPositionY(0);
      SetVelocityY(0);
    } else {
      SetVelocityY(Velocity().y * -2 / 3);
    }
    Deceleration(0.98f);
  }
  // A rate so close to 1 hardly slows the roll. What counts is the cut-off in Deceleration, which
  // stops a bomb slower than 0.1.
  if (!IsGravity()) Deceleration(0.9999999f);
}

void BombObject::Deceleration(float rate) {
  if (ParallelDistance(Velocity()) < 0.1f) rate = 0;
  SetVelocityXZ(Velocity().x * rate, Velocity().z * rate);
}

void BombObject::Explode() {
  MoveTools::PlaySe(SeDefine::BombExplosion);
  isExplosion = true;
  SetGravity(false);
  SetVelocity({});
  // A throb left running would go on changing the scale and the flash; Swell then puts both back
  // to their resting values.
  StopAllRoutines();
  Swell(bombScale);
  shadow->GetNode().SetActive(false);
  skeletonAnimation->GetNode().SetRotation(0);
  skeletonAnimation->SetSortingOrder(MoveTools::FrontOrder);
  PlayOneShot(AnimationNameAttack);

  const float blastWidth = CollisionRect.width * bombScale * FieldManager::ScreenToFieldPositionRate.x;
  // The push weakens with distance but never falls below 0.5. With a blast 8 wide, an enemy 2 away
  // gets (8 - 2) / 2 = 3, and one 7.5 away gets 1 / 2.
  for (SoldierUnitBase* unit : HitAll()) {
    if (isKnockback)
      unit->SetKnockBack(std::max(blastWidth - ParallelDistance(unit->Position() - Position()), 1.f) / 2);
  }
  MoveTools::Shake(0.1f, 0.06f);
  onExplotion();
}

void BombObject::Swell(float scale) {
  GetNode().SetScale(scale);
  const float share = Clamp01((scale / bombScale - 1) / (AnimationScale - 1));
  skeletonAnimation->SetFlash(Color::White().WithAlpha(AnimationFlash * share));
}

Task<> BombObject::AnimationRoutine() {
  // It throbs when half of the fuse is left, then a quarter, and so on until the explosion stops this.
  for (float flashTime = explosionTime / 2;; co_await NextFrame()) {
    // `continue` still goes through the co_await in the loop header, so this waits a frame. A fuse
    // of 3 s throbs at about 1.5, 0.75 and 0.375 s left.
    if (explosionTime > flashTime) continue;
    flashRoutine.Stop();
    flashRoutine = StartRoutine(FlashRoutine());
    flashTime = explosionTime / 2;
  }
}

// Starts from the present scale, so a throb that replaces an unfinished one does not jump. At
// bombScale 1 it swells in 0.3 / 5 = 0.06 s and shrinks in 0.1 s.
Task<> BombObject::FlashRoutine() {
  const float peak = bombScale * AnimationScale;
  for (float scale = GetNode().Scale().x; scale < peak; co_await NextFrame()) {
    scale = std::min(scale + MoveTools::SpeedUpDeltaTime() * 5, peak);
    Swell(scale);
  }
  for (float t = 0; t < 1; co_await NextFrame()) {
    t += MoveTools::SpeedUpDeltaTime() * 10;
    Swell(Lerp(peak, bombScale, t * t));
  }
}

void BombObject::SetSortingOrder(int order) {
  if (!isExplosion) SkeletonAttackObject::SetSortingOrder(order);
}

void BombObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  // Unlike a bird, a bomb falls from the moment of launch, and the one before may have turned
  // gravity off by settling or exploding.
  SetGravity(true);
  isExplosion = false;
  onExplotion = {};
}

}  // namespace Vessil::MainGame::Battle
