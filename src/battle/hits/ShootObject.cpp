/*
 * Flies a pooled shot from launch to impact. LinearShoot and CurveShoot work out velocity, gravity
 * and timer, and Launch applies the motion along with the size, hit box and turn. Each
 * ObjectUpdate then switches a straight shot to falling when its timer ends, removes a shot that
 * has left the field, and otherwise looks for an opponent. Hit delivers the attack, tells the
 * listeners and destroys the shot.
 */
#include "battle/hits/ShootObject.h"

#include "battle/BattleUtility.h"
#include "battle/field/FieldManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/objects/EffectManager.h"
#include "battle/units/SoldierUnitBase.h"
#include "core/Director.h"
#include "core/utility/MathEx.h"
#include "engine/base/Random.h"
#include "engine/field/SortingGroup.h"
#include "engine/field/SpriteRenderer.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Battle {

namespace {

// Four times the default of -9.81.
constexpr float FallGravity = -39.24f;
constexpr float ShortestWay = 1e-5f;
/// How far a shot may stray in front of the field or behind it.
constexpr float DepthMargin = 20;
/// The share of its picture's offset that a shot keeps from one step to the next.
constexpr float OffsetKept = 0.9f;

Vec3 AlongGround(Vec3 way) { return {way.x, 0, way.z}; }

}  // namespace

void ShootObject::Fields(FieldList& field) {
  AttackObjectBase::Fields(field);
  field("shadow", shadow);
  field("shootParent", shootParent);
  field("spriteRenderer", spriteRenderer);
  field("skeletonAnimation", skeletonAnimation);
  field("isAllyAttack", isAllyAttack);
}

void ShootObject::SetSprite(const Sprite* sprite) {
  spriteRenderer->SetSprite(sprite);
  spriteRenderer->GetNode().SetActive(true);
  skeletonAnimation->GetNode().SetActive(false);
}

void ShootObject::SetSkeleton(const SkeletonData* data) {
  spriteRenderer->GetNode().SetActive(false);
  skeletonAnimation->GetNode().SetActive(true);
  skeletonAnimation->SetSkeletonEntry(data);
  skeletonAnimation->SetType(BattleSkeletonAnimation::UpdateType::SelfUpdate);
}

void ShootObject::Shoot(const Shot& shot, Vec3 start, Vec3 target) {
  if (shot.orbitType == OrbitType::Linear) {
    LinearShoot(start, target, shot.ballType, shot.scale, shot.speed);
  } else {
    CurveShoot(start, target, shot.ballType, shot.scale, shot.speed, shot.arcHeight);
  }
}

void ShootObject::LinearShoot(Vec3 start, Vec3 target, BallType type, float scale, float speed) {
  const Vec3 way = target - start;
  orbitType = OrbitType::Linear;
  SetGravity(false);
  gravity = FallGravity;
  timer = AlongGround(way).Length() / speed;
  Launch(start, way.Normalized() * speed, type, scale);
}

void ShootObject::CurveShoot(Vec3 start, Vec3 target, BallType type, float scale, float speed, float arcHeight) {
  const Vec3 way = target - start, ground = AlongGround(way);
  // An arc needs some length and some height; without them the shot just drops, or flies straight.
  if (ground.Length() <= ShortestWay) return LinearShoot(start, start, type, scale, speed);
  // The peak may not lie below the target, or the root of apex - way.y would have no real value.
  const float apex = std::max(arcHeight, way.y);
  if (apex <= 0) return LinearShoot(start, target, type, scale, speed);

  orbitType = OrbitType::Curve;
  SetGravity(true);
  timer = ground.Length() / speed;
  // The time to rise or fall goes with the root of the height, which splits the flight in two. For
  // an apex of 4, a target 3 up and a flight of 1.5 seconds, the rise takes 2 / (2 + 1) of it, 1
  // second; gravity is then -8 and the upward launch speed 8.
  const float riseTime = std::sqrt(apex) / (std::sqrt(apex) + std::sqrt(apex - way.y)) * timer;
  gravity = -2 * apex / (riseTime * riseTime);
  Launch(start, ground.Normalized() * speed + Vec3{0, -riseTime * gravity, 0}, type, scale);
}

void ShootObject::Launch(Vec3 start, Vec3 launchVelocity, BallType type, float scale) {
  // The order matters: the new hit box takes its place only through SetPosition, and SetBallType
  // reads the velocity.
  SetSize(scale);
  SetPosition(start);
  SetVelocity(launchVelocity);
  SetBallType(type);
  PlaceShadow();
  const SkeletonData* data = skeletonAnimation->Data();
  if (data && !data->Clips().empty() && !skeletonAnimation->FirstItem()) {
    skeletonAnimation->State().SetAnimation(data->Clips().front(), true);
  }
}

void ShootObject::SetSize(float scale) {
  shootParent->GetNode().SetScale(scale);
  // Comes after the scale, which it reads, and drops the offset of an earlier flight.
  SetPictureOffset({});
  shadow->SetSize({BallSize * scale, BallSize * scale});
  AttackFieldCollision box(Size * scale, 0, 0, Size * scale, 0);
  box.SetHeightCheck(true);
  SetCollision(box);
}

void ShootObject::SetPictureOffset(Vec2 offset) {
  Node& ball = shootParent->GetNode();
  pictureOffset = offset;
  // Lifts the ball by half its scaled height, 0.144 at scale 1, so that a centred picture rests on
  // the object's point.
  ball.SetPosition(offset + Vec2{0, BallSize * ball.Scale().y / 2});
}

void ShootObject::SetBallType(BallType type) {
  ballType = type;
  Node& ball = shootParent->GetNode();
  const bool isSpinning = type == BallType::Rotate1 || type == BallType::Rotate2;
  // A random start keeps shots fired together from spinning in step; other kinds lose the angle of
  // an earlier flight.
  ball.SetRotation(isSpinning ? Random::Shared().Range(0.f, 360.f) : 0);
  // The comrades of the previous life throw the same arrows and knives the other way.
  if (type == BallType::Noraml && Velocity().x < 0) ball.SetScale(ball.Scale() * Vec2{-1, 1});
  // Aims a Target shot before its first update; with no time passed, a spinning one keeps its
  // angle.
  Turn(0);
}

void ShootObject::Turn(float deltaTime) {
  Node& ball = shootParent->GetNode();
  if (ballType == BallType::Rotate1 || ballType == BallType::Rotate2) {
    const float turn = (ballType == BallType::Rotate1 ? 360.f : 720.f) * deltaTime;
    ball.SetRotation(ball.Rotation() + (Velocity().x >= 0 ? -turn : turn));
  } else if (ballType != BallType::Noraml) {
    const float heading = MathEx::GetAngle(FieldManager::FieldToScreenPositionAdjustOnly(Velocity()));
    ball.SetRotation(ballType == BallType::Target90 ? heading - 90 : heading);
  }
}

void ShootObject::PlaceShadow() {
  // Moves down by the shot's height on screen, which keeps the shadow on the ground below it.
  shadow->GetNode().SetPosition({0, -Position().y * FieldManager::FieldToScreenPositionRate.y});
}

void ShootObject::SetSortingOrder(int order) { shootParent->SetSortingOrder(order); }

void ShootObject::ObjectUpdate() {
  const float deltaTime = BattleUtility::I()->Time().DeltaTime();
  if (orbitType == OrbitType::Linear && !IsGravity()) {
    timer -= deltaTime;
    if (timer <= 0) SetGravity(true);
  }
  AttackObjectBase::ObjectUpdate();
  if (skeletonAnimation->GetNode().IsActiveSelf()) skeletonAnimation->Advance(deltaTime);

  const Vec3 at = Position();
  // Checked before the hit, so a shot already below the ground strikes nobody. There is no limit
  // on x: a shot that misses ends by falling.
  if (at.y < 0 || at.z < -DepthMargin || at.z > FieldManager::GameFieldSize.z + DepthMargin) return Destroy();
  PlaceShadow();
  // An offset of 1 goes to 0.9, then 0.81, and is under a tenth after 22 updates.
  SetPictureOffset(pictureOffset * OffsetKept);
  if (SoldierUnitBase* unit = GetHitUnit()) {
    Hit(*unit);
  } else {
    Turn(deltaTime);
  }
}

void ShootObject::Hit(SoldierUnitBase& unit) {
  // The relay points to this shot's own parameter, so delivery must finish before Destroy.
  unit.ReceaveAttack(AttackRelay(AttackParameter()));
  BattleUtility& battle = *BattleUtility::I();
  battle.Camera().Shake(0.05f, 0.03f);
  if (isAllyAttack) {
    battle.Effect()
        .GetEffect(EffectType::HitEffect, unit.SortingOrder() + 1, unit.SortingLayerName())
        .SetPosition(Position() + Vec3{0, BallSize / 2 * FieldManager::ScreenToFieldPositionRate.y, 0});
  }
  Director::I().Sound().PlayBattleSe(isAllyAttack ? SeDefine::ComradeAttackHit : SeDefine::EnemyAttackHit);
  OnHitUnit.Raise(unit);
  Destroy();
}

void ShootObject::ClearContent() {
  AttackObjectBase::ClearContent();
  // A reused shot must not report to the listeners of its former flight.
  OnHitUnit.Clear();
}

}  // namespace Vessil::MainGame::Battle
