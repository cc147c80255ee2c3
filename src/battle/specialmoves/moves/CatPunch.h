#pragma once

#include "battle/specialmoves/patterns/BurstInvocation.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

namespace Vessil::MainGame::Battle {

/// An attack object that a cat punch spurs on when it lands on it.
class ICatPunchTarget {
 public:
  virtual void HitCatPunch() = 0;

 protected:
  ~ICatPunchTarget() = default;
};

/// A flurry of paw strikes, each at a random enemy in range.
class CatPunchInvocation : public BurstInvocation {
 public:
  using BurstInvocation::BurstInvocation;

 private:
  void Action() override;
  void Shoot() override;
  Vec3 PickPoint() const;

  float scale = 1;
};

/// One paw strike, which hits whatever is drawn under it.
class CatPunchObject : public SkeletonAttackObject {
 public:
  static constexpr float AnimationScale = 0.7f;
  static constexpr Rect CollisionRect{-0.2f, -0.2f, 0.4f, 0.4f};

  void Attack(Vec3 position, float scale);

  /// The point is picked on the screen, so its depth means nothing: later strikes are simply drawn over the field.
  void SetSortingOrder(int) override {}

 private:
  void OnAttackEvent() override;
};

}  // namespace Vessil::MainGame::Battle
