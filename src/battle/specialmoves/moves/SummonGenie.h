#pragma once

#include "battle/specialmoves/patterns/TrackedAttackObject.h"
#include "battle/specialmoves/patterns/TrackedInvocation.h"

namespace Vessil::MainGame::Battle {

/// A genie leaves its lamp and brings its sword down on the whole field.
class SummonGenieInvocation : public TrackedInvocation {
 public:
  using TrackedInvocation::TrackedInvocation;

 private:
  void Action() override;
  void Launch() override;
  Task<> WaitBetweenLaunches() override;
  void Finished() override;
  void OnHitUnit(int hitCount);

  float recoveryCoolTimeAmount = 0;  ///< Banked by this firing's hits.
};

/// One stroke of the sword, which reaches every enemy wherever it stands.
class SummonGenie : public TrackedAttackObject {
 public:
  static constexpr float ColliderSize = 50;  ///< World units.

  /// `onHits` hears how many units were hit.
  void Attack(Vec3 position, float risingRate, Action<float> onRate, Action<int> onHits);

  void Initialize() override;
  void ObjectUpdate() override;
  void ClearContent() override;

 private:
  void OnAttackEvent() override;

  int bodyBone = -1;
  float risingDamageRate = 0;
  Action<int> onHitAttack;
};

}  // namespace Vessil::MainGame::Battle
