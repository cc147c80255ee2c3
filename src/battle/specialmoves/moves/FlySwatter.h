#pragma once

#include "battle/specialmoves/patterns/BurstInvocation.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

namespace Vessil::MainGame::Battle {

/// Swats the nearest enemy again and again. At its best, each enemy hit hurries another equipped move along.
class FlySwatterInvocation : public BurstInvocation {
 public:
  using BurstInvocation::BurstInvocation;

 private:
  void Action() override { StartBurst(ShotCount(), 0.2f); }
  void Shoot() override;
  /// To the first move that is cooling, going round the slots from the swatter's own.
  void GiveCoolTime() const;
};

/// One swat, which hits whatever is drawn under it.
class FlySwatterObject : public SkeletonAttackObject {
 public:
  /// The width of a swat, in world units.
  static constexpr float SizeX = 1.2f;

  void Attack(Vec3 position, float scale, bool isParalysis, int flyRate, Action<const UnitList&> onHit);

  void Initialize() override;
  void SetSortingOrder(int) override {}
  void ClearContent() override;

 private:
  void OnAttackEvent() override;

  Rect attackRect;  ///< Skeleton units.
  float defaultScale = 1;
  int flyKillerRate = 1;
  Action<const UnitList&> onHitUnit;
};

}  // namespace Vessil::MainGame::Battle
