#pragma once

#include "battle/field/FieldManager.h"
#include "battle/specialmoves/patterns/TrackedAttackObject.h"
#include "battle/specialmoves/patterns/TrackedInvocation.h"

namespace Vessil::MainGame::Battle {

/// Stars collapse and burst on the nearest enemy, each as soon as the one before has struck.
class SupernovaInvocation : public TrackedInvocation {
 public:
  using TrackedInvocation::TrackedInvocation;

  void Reset() override;

 private:
  void Action() override { StartLaunches(ShotCount()); }
  void Launch() override;
  Task<> WaitBetweenLaunches() override;
  void Finished() override;

  float nextSizeRate = 1;  ///< Carried from one firing to the next.
  bool isAttackEnd = false;
};

/// One blast, which hits everything under a square of the screen.
class SupernovaObject : public TrackedAttackObject {
 public:
  static constexpr std::string_view AnimationName = "animation";
  static constexpr float CollisionSize = FieldManager::ScreenFieldSize.x / 3;

  /// `onHits` hears how many units were hit.
  void Attack(Vec3 position, float sizeRate, float risingRate, Action<int> onHits, Action<float> onRate);

  void ClearContent() override;

 private:
  void OnAttackEvent() override;

  float risingDamageRate = 0;
  Action<int> hitCountCallback;
};

}  // namespace Vessil::MainGame::Battle
