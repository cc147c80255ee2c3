#pragma once

#include "battle/specialmoves/patterns/SkeletonAttackObject.h"
#include "battle/specialmoves/patterns/TrackedInvocation.h"

namespace Vessil::MainGame::Battle {

/// Drops balls of yarn behind the hero, in the lane of the nearest enemy. The run lasts until all have rolled their
/// way.
class SpunYarnInvocation : public TrackedInvocation {
 public:
  static constexpr float AttackPositionOffsetX = -40;

  using TrackedInvocation::TrackedInvocation;

 private:
  void Action() override { StartLaunches(ShotCount() + (IsReinforce2() ? 1 : 0)); }
  void Launch() override;
  Task<> WaitBetweenLaunches() override;
};

/// A ball bounces to rest as it rolls along, hitting each enemy in its lane once, and fades at the end of its way.
class SpunYarnObject : public SkeletonAttackObject {
 public:
  /// Field units.
  static constexpr float ColliderSize = 20, Height = 20, DefaultSpeed = 20;
  /// World units.
  static constexpr float SkeletonPositionOffset = 0.57f, ShadowSize = 1.3f;

  /// A size rate of 0 or less counts as 1.
  void Attack(Vec3 startPosition, float distance, bool knocksBack, float sizeRate, float moveSpeedRate,
              Action<float> onRate);

  float Gravity() const override { return SkeletonAttackObject::Gravity() * 10; }
  void Initialize() override { defaultShadowAlpha = shadow->GetColor().a; }
  void ObjectUpdate() override;
  void ClearContent() override;

 private:
  void Bounce();
  void StartFade(float from, float to, Action<> onComplete = {});

  float defaultShadowAlpha = 1;
  float startPositionX = 0, attackRange = 0;
  bool isKnockBack = false, isFadeOut = false;
  Action<float> rateCallback;
};

}  // namespace Vessil::MainGame::Battle
