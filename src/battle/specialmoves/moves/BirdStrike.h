#pragma once

#include "battle/specialmoves/patterns/BurstInvocation.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

namespace Vessil::MainGame::Battle {

/// Sends a flock in from far behind the hero, each bird in the lane of a random enemy in range.
class BirdStrikeInvocation : public BurstInvocation {
 public:
  using BurstInvocation::BurstInvocation;

 private:
  void Action() override;
  void Shoot() override;
  float PickDepth() const;
};

/// A bird flies level until an enemy stands where its fall would end, and then dives. It is spent on the first enemy
/// that it touches, or on the ground; one that finds nothing fades away.
class BirdObject : public SkeletonAttackObject {
 public:
  static constexpr float Speed = 135, Height = 50, GroundOffset = 2, GravityAcc = -400;
  /// Seconds: of flight before it gives up, and of flight that it looks ahead.
  static constexpr float MoveTime = 10, DropTime = 0.5f;
  static constexpr float ShadowAdjustOffset = -0.16f;

  void Attack(Vec3 startPosition, float moveSpeedRate, float moveRangeRate, bool explodes);

  float Gravity() const override { return GravityAcc; }
  void Initialize() override;
  void ObjectUpdate() override;
  void SetSortingOrder(int order) override;
  void ClearContent() override;

 private:
  void Search();
  bool WouldLandOn(const SoldierUnitBase& unit) const;
  void Fly();
  void Pose();
  /// `unit` is null for the ground.
  void Crash(SoldierUnitBase* unit);
  void OnAttackEvent() override;

  float boxSize = 0;    ///< Field units.
  float moveTimer = 0;  ///< Seconds of flight left.
  bool isLeave = false, isAttack = false, isExplosion = false;
  AttackScreenCollision explosionCollision;
};

}  // namespace Vessil::MainGame::Battle
