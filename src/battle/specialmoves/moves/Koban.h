#pragma once

#include "battle/specialmoves/patterns/BurstInvocation.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

namespace Vessil::MainGame::Battle {

/// Throws gold coins at the nearest enemy; with research, the richer the player the more of them.
class KobanInvocation : public BurstInvocation {
 public:
  using BurstInvocation::BurstInvocation;

  float AttackRange() const override { return BurstInvocation::AttackRange() * (IsReinforce2() ? 1.5f : 1); }

 private:
  void Action() override;
  void Shoot() override;
  int WealthBonus() const;
  Vec3 PickPoint() const;
};

/// A coin ends at the first enemy that it meets. A big one, an ooban, passes through and hits each once.
class KobanObject : public SkeletonAttackObject {
 public:
  /// Field units a second: on an arc, and thrown straight.
  static constexpr float Speed = 30, LinearSpeed = 100;
  static constexpr float CollisionSize = 2.5f;

  void Attack(Vec3 startPosition, Vec3 targetPosition, bool isSpeedUp, float scale, bool isBig);

  float Gravity() const override { return SkeletonAttackObject::Gravity() * 10; }
  void ObjectUpdate() override;

 private:
  void Fly();
  void Pierce();
  void Finish();

  float destroyPosition = 0;  ///< The x at which it ends.
  bool isOoban = false, isDestroy = false;
};

}  // namespace Vessil::MainGame::Battle
