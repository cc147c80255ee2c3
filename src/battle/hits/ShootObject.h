#pragma once

#include "battle/Forward.h"
#include "battle/hits/AttackObjectBase.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Battle {

/// A projectile of a comrade, a guardian or an enemy. It hits the first opponent that it touches, or the ground, and
/// goes back to its pool.
class ShootObject : public AttackObjectBase {
 public:
  enum class OrbitType { Linear, Curve };
  /// How the picture turns: not at all, once or twice a second, or along its way (drawn pointing right, or up).
  enum class BallType { Noraml, Rotate1, Rotate2, Target, Target90 };

  /// How a kind of shooter shoots.
  struct Shot {
    OrbitType orbitType;
    BallType ballType;
    float scale, speed;
    float arcHeight = 0;
  };

  static constexpr float Size = 5;           ///< The hit box's edge, in field units.
  static constexpr float BallSize = 0.288f;  ///< World units.

  void SetSprite(const Sprite* sprite);
  /// Its first clip loops during the flight.
  void SetSkeleton(const SkeletonData* data);
  void SetAllyAttack(bool value) { isAllyAttack = value; }

  void Shoot(const Shot& shot, Vec3 start, Vec3 target);
  /// Straight to the target; from there on it falls.
  void LinearShoot(Vec3 start, Vec3 target, BallType type, float scale, float speed);
  /// In an arc that rises `arcHeight` above the start and comes down on the target.
  void CurveShoot(Vec3 start, Vec3 target, BallType type, float scale, float speed, float arcHeight);
  /// After the launch: draws it that many world units off its course, which it soon joins.
  void SetPictureOffset(Vec2 offset);

  float Gravity() const override { return gravity; }
  void SetSortingOrder(int order) override;
  void ObjectUpdate() override;
  void ClearContent() override;
  void Fields(FieldList& field) override;

  Event<SoldierUnitBase&> OnHitUnit;

 private:
  void Launch(Vec3 start, Vec3 launchVelocity, BallType type, float scale);
  void SetSize(float scale);
  void SetBallType(BallType type);
  void Turn(float deltaTime);
  void PlaceShadow();
  void Hit(SoldierUnitBase& unit);

  SpriteRenderer* shadow = nullptr;
  SortingGroup* shootParent = nullptr;
  SpriteRenderer* spriteRenderer = nullptr;
  BattleSkeletonAnimation* skeletonAnimation = nullptr;
  bool isAllyAttack = false;
  BallType ballType{};
  OrbitType orbitType{};
  float timer = 0;  ///< Seconds until it reaches its target.
  float gravity = 0;
  Vec2 pictureOffset;
};

}  // namespace Vessil::MainGame::Battle
