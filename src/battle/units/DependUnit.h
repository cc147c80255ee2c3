#pragma once

#include "battle/units/ILeaderUnit.h"
#include "battle/units/SoldierUnitBase.h"
#include "core/define/ComradeType.h"

namespace Vessil::MainGame::Battle {

/// A follower: it keeps its place beside a leader, runs while the leader walks and attacks the leader's target while
/// it stands. Nobody aims at it, and it dies only when told to.
class DependUnit : public SoldierUnitBase {
 public:
  /// Field units from the leader, as if it faced right. Places the follower at once.
  void PositionOffset(Vec3 value);
  void SetPositionAdjust();
  void ForceDead();
  /// Changes the follower's look, and goes on with the clip that was playing.
  void UpdateSkeletonEntry(const SkeletonData* skeletonData);

  float MoveDirection() const override { return leaderUnit ? leaderUnit->Body().MoveDirection() : 1; }
  void ObjectUpdate() override;
  void SetKnockBack(float) override {}
  /// Also gives back the copy of skeleton data that a follower of the player wears.
  void ClearContent() override;
  void Destroyed() override;

 protected:
  ILeaderUnit& LeaderUnit() const { return *leaderUnit; }
  void SetLeaderUnit(ILeaderUnit& leader) { leaderUnit = &leader; }
  /// Sets the unit up and has it run, once it has its leader, parameter and skeleton data.
  void StartFollowing();
  /// Where the leader's target is, or was last seen.
  Vec3 Aim();
  /// Throws what comrades of that type throw; null for an unknown type.
  ShootObject* ShootAsComrade(ComradeType type);

  void StartAttack() override;
  void UnitDead() override {}

 private:
  ILeaderUnit* leaderUnit = nullptr;
  Vec3 positionOffset, targetPosition;
};

}  // namespace Vessil::MainGame::Battle
