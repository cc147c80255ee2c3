#pragma once

#include "battle/field/FieldManager.h"
#include "battle/specialmoves/patterns/BurstInvocation.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

namespace Vessil::MainGame::Battle {

/// Rains meteors on random points ahead of the hero, wherever the enemies may be.
class MeteorInvocation : public BurstInvocation {
 public:
  static constexpr float ZRandomRangeMin = FieldManager::GameFieldSize.z / 8;
  static constexpr float ZRandomRangeMax = FieldManager::GameFieldSize.z * 7 / 8;

  using BurstInvocation::BurstInvocation;

 private:
  void Action() override;
  void Shoot() override;

  float xRandomRangeMax = 0;
};

/// A meteor falls in a straight line for one second, and hits all that stand where it lands.
class MeteorObject : public SkeletonAttackObject {
 public:
  /// The side of the blast, in field units.
  static constexpr float AttackRange = 15;
  static constexpr float SpeedX = 30, SpeedY = -90;

  void Attack(Vec3 targetPosition, float explosionRangeRate);

  void Initialize() override;
  void ObjectUpdate() override;
  void ClearContent() override;

 private:
  void Explode();

  float defaultScale = 1;
  bool isExplosion = false;
};

}  // namespace Vessil::MainGame::Battle
