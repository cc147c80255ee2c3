#pragma once

#include "battle/field/FieldManager.h"
#include "battle/specialmoves/patterns/BurstInvocation.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

namespace Vessil::MainGame::Battle {

/// Quillo's doubles drop on the nearest enemy, one after another.
class QuilloAttackInvocation : public BurstInvocation {
 public:
  using BurstInvocation::BurstInvocation;

 private:
  void Action() override;
  void Shoot() override;

  float scale = 1;
};

/// One double. At each bounce it hits a square of ground under where the figure is by then.
class QuilloObject : public SkeletonAttackObject {
 public:
  /// The side of the square at scale 1, in field units.
  static constexpr float CollisionSize = FieldManager::GameFieldSize.x / 6;

  void Attack(Vec3 targetPosition, float sizeRate, bool is2Bound);

  void Initialize() override;
  void ObjectUpdate() override;
  void SetSortingOrder(int) override;

 private:
  void OnAttackEvent() override;
  void PlaceCollision();

  int collisionBone = -1, centerXBone = -1;
  Vec2 collisionOffset;  ///< From the bone, in skeleton units.
  float defaultScale = 0.8f, scale = 1;
  float positionOffsetZ = 0;  ///< From the object to its shadow, in field units.
};

}  // namespace Vessil::MainGame::Battle
