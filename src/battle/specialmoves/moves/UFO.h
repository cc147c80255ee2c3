#pragma once

#include "battle/specialmoves/patterns/SkeletonAttackObject.h"
#include "battle/specialmoves/patterns/TargetedBurstInvocation.h"

namespace Vessil::MainGame::Battle {

/// Calls a saucer over each enemy in range, the nearest first. The run ends as the last of them turns to leave.
class UFOInvocation : public TargetedBurstInvocation {
 public:
  using TargetedBurstInvocation::TargetedBurstInvocation;

 private:
  void Action() override;
  void LaunchAt(SoldierUnitBase* target) override;
  void Finished() override;
};

/// A saucer hangs over its target for as long as that lives, lights it up once and flies off.
class UFOObject : public SkeletonAttackObject {
 public:
  void Attack(SoldierUnitBase* target, Vec2 position, bool isSpeedUp, Action<float> onUpdate);

  void ObjectUpdate() override;
  void SetSortingOrder(int order) override { SkeletonAttackObject::SetSortingOrder(order + 1); }
  void ClearContent() override;

 private:
  void LightUp();
  void Leave();

  Handle<SoldierUnitBase> targetUnit;
  std::shared_ptr<SoundData> appearanceSound;
  Action<float> updateCallback;  ///< Empty once it is leaving.
};

}  // namespace Vessil::MainGame::Battle
