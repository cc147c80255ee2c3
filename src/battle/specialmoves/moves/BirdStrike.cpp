/*
 * Sends birds off one by one from 90 units behind the hero and steers each to an enemy, the ground
 * or a fade. The invocation picks the lane and the reinforced values, and Attack stores them in
 * the bird. From then on ObjectUpdate drives it: Search may turn gravity on or start the fade, Fly
 * looks for the end of the dive, and Crash plays the ending. Gravity doubles as the mark of a
 * diving bird, so it must be off at launch, which ClearContent sees to.
 */
#include "battle/specialmoves/moves/BirdStrike.h"

#include "battle/field/FieldManager.h"
#include "core/utility/MathEx.h"
#include "core/utility/RandomEx.h"

namespace Vessil::MainGame::Battle {

void BirdStrikeInvocation::Action() {
  MoveTools::PlaySe(SeDefine::BirdStrikeStart);
  StartBurst(ShotCount(), 0.05f);
}

void BirdStrikeInvocation::Shoot() {
  const Vec3 start{HeroUnit().Position().x - 90, HeroUnit().Position().y, PickDepth()};
  GetAttackObject<BirdObject>(IsReinforce3() ? 2.3f : 1)
      .Attack(start, IsReinforce1() ? 1.3f : 1, IsReinforce2() ? 1.5f : 1, IsReinforce3());
}

float BirdStrikeInvocation::PickDepth() const {
  const UnitList candidates = GetAttackRangeUnitList();
  if (candidates.empty()) return HeroUnit().Position().z + static_cast<float>(Random::Shared().Range(-20, 20));
  const UnitCollision& body = RandomEx::Select(candidates)->Collision();
  return body.CollisionPosition().z + Random::Shared().Range(-body.HalfBodySizeZ(), body.HalfBodySizeZ());
}

void BirdObject::Initialize() {
  boxSize = skeletonAnimation->GetCollision("Collision2").width * FieldManager::ScreenToFieldPositionRate.x;
  explosionCollision.Initialize(MoveTools::CenteredRect(skeletonAnimation->GetCollision("Collision").Size()));
}

void BirdObject::Attack(Vec3 startPosition, float moveSpeedRate, float moveRangeRate, bool explodes) {
  isExplosion = explodes;
  moveTimer = MoveTime * moveRangeRate;
  AttackFieldCollision birdCollision(boxSize, 0, 0, boxSize, -boxSize / 2);
  birdCollision.SetHeightCheck(true);
  SetCollision(birdCollision);
  SetPosition({startPosition.x, Height, startPosition.z});
  SetVelocity({Speed * moveSpeedRate, 0, 0});
  Pose();
  Play(isExplosion ? "Run2" : "Run", true);
}

void BirdObject::ObjectUpdate() {
  if (!isAttack) {
    // A diving or fading bird must not search again. The timer stops with the search, so a dive is
    // never cut short by a fade, and one fade is not started anew each step.
    if (!IsGravity() && !isLeave) Search();
    Fly();
  }
  AdvanceSkeleton();
}

void BirdObject::Search() {
  // Falling from Height 50 to 0 takes sqrt(2 * 50 / 400) = 0.5 s, which is DropTime. At a speed of
  // 135 the radius is therefore 67.5 units, the reach of such a dive.
  const UnitList near = OpponentUnitManager().GetRangeUnits(Position(), Velocity().x * DropTime);
  if (std::ranges::any_of(near, [this](const auto* unit) { return WouldLandOn(*unit); })) return SetGravity(true);

  moveTimer -= MoveTools::SpeedUpDeltaTime();
  if (moveTimer > 0) return;
  isLeave = true;
  StartRoutine(Fade(1, 0, 1.f / 3, [this](float alpha) { skeletonAnimation->SetAlpha(alpha); }, [this] { Destroy(); }));
}

// Compares the gap along the road with the way flown during the fall. For a centre at y 18 the
// bird drops 32 units in sqrt(64 / 400) = 0.4 s and covers 54 units at a speed of 135. The max
// keeps the root defined for a centre above Height. In depth, the two half sizes must reach each
// other.
bool BirdObject::WouldLandOn(const SoldierUnitBase& unit) const {
  const float fallTime = std::sqrt(2 * std::max(Height - unit.Center().y, 0.f) / -GravityAcc);
  const UnitCollision& body = unit.Collision();
  return std::abs(Position().x - unit.Center().x) <= Velocity().x * fallTime &&
         std::abs(Position().z - body.CollisionPosition().z) <= body.HalfBodySizeZ() + boxSize / 2;
}

void BirdObject::Fly() {
  AttackObjectBase::ObjectUpdate();
  // An enemy is tested before the ground, so a bird that meets both in one step still hits the
  // enemy.
  if (SoldierUnitBase* unit = GetHitUnit()) return Crash(unit);
  // Level flight stays at 50, so only a falling bird gets past this line, and the division by its
  // vertical speed is never by zero. At y -2 and a speed of -200, the bird is moved by (2 + 2) /
  // -200 = -0.02 s of flight.
  if (Position().y > GroundOffset) return Pose();
  // It falls several units a step, so it goes back to where it met the ground.
  SetPosition(Position() + Velocity() * ((GroundOffset - Position().y) / Velocity().y));
  Crash(nullptr);
}

// The shadow is placed within the bird's turned frame, so the bird's angle is taken off again. In
// a dive at -45 degrees the local direction is -90 + 45 = -45, which ends up straight down on the
// screen.
void BirdObject::Pose() {
  const float angle = MathEx::GetAngle(Velocity().XY());
  const float drop = Position().y * FieldManager::FieldToScreenPositionRate.y + ShadowAdjustOffset;
  GetNode().SetRotation(angle);
  shadow->GetNode().SetPosition(MathEx::GetVector(-90 - angle) * drop);
  shadow->GetNode().SetRotation(-angle);
}

void BirdObject::Crash(SoldierUnitBase* unit) {
  isAttack = true;
  shadow->GetNode().SetActive(false);
  // An exploding bird deals nothing to `unit` here; its damage comes from OnAttackEvent, which
  // strikes everything in the blast.
  if (isExplosion) {
    MoveTools::PlaySe(SeDefine::BirdStrikeExplosion);
    skeletonAnimation->SetSortingOrder(MoveTools::FrontOrder);
    return PlayOneShot("Attack2");
  }
  if (unit) {
    Hit(*unit);
    MoveTools::Shake(0.05f, 0.03f);
  }
  MoveTools::PlaySe(SeDefine::BirdStrikeHit);
  Play("Attack", false, [this] { Destroy(); });
}

void BirdObject::OnAttackEvent() {
  // The flight box has to give way to the blast area, at the place of the crash, before HitAll
  // looks for enemies.
  SetCollision(explosionCollision);
  SetColliderPosition(Position());
  HitAll();
  MoveTools::Shake(0.1f, 0.06f);
}

void BirdObject::SetSortingOrder(int order) {
  // After a crash the order stays as it is, so an explosion keeps the FrontOrder that Crash gave
  // it.
  if (!isAttack) SkeletonAttackObject::SetSortingOrder(order);
}

void BirdObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  SetGravity(false);
  isLeave = isAttack = false;
}

}  // namespace Vessil::MainGame::Battle
