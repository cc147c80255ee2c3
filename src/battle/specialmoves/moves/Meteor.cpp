/*
 * Turns one firing into a burst of meteors that fall at a slant and blow up on the ground. Action
 * settles the count and the reach before it starts the burst, because Shoot draws its random
 * points from xRandomRangeMax. A meteor then moves with its velocity until its height is 0 or
 * less, where ObjectUpdate hands over to Explode. The isExplosion flag splits the two halves of
 * its life, and ClearContent lowers it again.
 */
#include "battle/specialmoves/moves/Meteor.h"

#include "core/utility/MathEx.h"
#include "engine/base/Random.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr float ShadowOffset = -0.117f;

}  // namespace

void MeteorInvocation::Action() {
  int meteorCount = ShotCount() + (IsReinforce2() && IsEquipped(SpecialMoveType::Supernova) ? 4 : 0);
  // The extra four are multiplied too: 6 shots become 10, then 13.5 before the cast to int.
  if (IsReinforce3()) meteorCount = SaturatingCast<int>(static_cast<float>(meteorCount) * 1.35f);
  xRandomRangeMax = AttackRange();
  StartBurst(meteorCount, IsReinforce3() ? 0.1f : 0.25f);
}

void MeteorInvocation::Shoot() {
  const Vec3 target{HeroUnit().Position().x + Random::Shared().Range(xRandomRangeMax / 10, xRandomRangeMax), 0,
                    Random::Shared().Range(ZRandomRangeMin, ZRandomRangeMax)};
  GetAttackObject<MeteorObject>().Attack(target, IsReinforce1() ? 1.5f : 1);
}

void MeteorObject::Initialize() {
  // Only the heart of the drawn blast hits.
  const float width = skeletonAnimation->GetCollision("Collision").width / 2;
  // Dividing by half the box makes the whole box 30 field units wide at a rate of 1, twice
  // AttackRange.
  defaultScale = AttackRange / (width * FieldManager::ScreenToFieldPositionRate.x);
}

void MeteorObject::Attack(Vec3 targetPosition, float explosionRangeRate) {
  const float scale = defaultScale * explosionRangeRate;
  GetNode().SetScale(scale);
  SetCollision(AttackFieldCollision(scale * AttackRange, 0, 0, std::numeric_limits<float>::infinity(), 0));
  SetVelocity({SpeedX, SpeedY, 0});
  // Needs the velocity set above: starting one second of flight back puts the meteor 30 short of
  // the target and 90 up.
  SetPosition(targetPosition - Velocity());
  GroundShadow(ShadowOffset);
  skeletonAnimation->GetNode().SetRotation(MathEx::GetAngle({SpeedX, SpeedY}) + 90);
  Play("Roop", true);
  StartRoutine(Fade(0, 1, 0.2f, [this](float alpha) { skeletonAnimation->SetAlpha(alpha); }));
  MoveTools::PlaySe(SeDefine::MeteorAppearance);
}

void MeteorObject::ObjectUpdate() {
  // Explode leaves the velocity as it is, so skipping the base update keeps the blast where it
  // landed and stops a second Explode.
  if (!isExplosion) {
    AttackObjectBase::ObjectUpdate();
    GroundShadow(ShadowOffset);
    if (Position().y <= 0) Explode();
  }
  AdvanceSkeleton();
}

void MeteorObject::Explode() {
  isExplosion = true;
  skeletonAnimation->GetNode().SetRotation(0);
  shadow->GetNode().SetActive(false);
  PlayOneShot("Attack");
  HitAll();
  MoveTools::Shake(0.1f, 0.1f);
  MoveTools::PlaySe(SeDefine::MeteorExplosion);
}

void MeteorObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  isExplosion = false;
}

}  // namespace Vessil::MainGame::Battle
