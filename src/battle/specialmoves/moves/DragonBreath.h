#pragma once

#include "battle/specialmoves/patterns/SkeletonAttackObject.h"
#include "battle/specialmoves/patterns/SummonedShooterInvocation.h"

namespace Vessil::MainGame::Battle {

/// A dragon swoops in behind the hero and breathes flames down the road.
class DragonBreathInvocation : public SummonedShooterInvocation {
 public:
  using SummonedShooterInvocation::SummonedShooterInvocation;

 private:
  void Action() override;
  void Shoot() override;

  float endLineX = 0;  ///< Fixed when the move fires.
};

/// One flame, which hits each enemy that it passes once.
class DragonBreathObject : public SkeletonAttackObject {
 public:
  static constexpr float CollisionSize = 16.6f;  ///< Its height, in field units.
  static constexpr float Speed = 30;
  static constexpr std::string_view AnimationStartName = "FireStrat", AnimationLoopName = "FireRoop",
                                    AnimationEndName = "FireEnd";

  /// Each enemy burnt makes the next hit stronger by `risingRate` of the first.
  void Attack(Vec3 start, float distance, bool isBurn, float risingRate, Action<float> onRate);

  void Initialize() override;
  void ObjectUpdate() override;
  void ClearContent() override;

 private:
  float attackRange = 0, risingDamageRate = 0, startPositionX = 0;
  int hitCount = 0;
  bool isFadeOut = false;
  Action<float> rateCallback;
};

}  // namespace Vessil::MainGame::Battle
