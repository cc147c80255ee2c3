#pragma once

#include "battle/specialmoves/patterns/TrackedInvocation.h"

namespace Vessil::MainGame::Battle {

/// A tracked move that deals its objects out over the enemies in range, a tenth of a second apart: the nearest first,
/// and each once before any gets a second.
class TargetedBurstInvocation : public TrackedInvocation {
 public:
  using TrackedInvocation::TrackedInvocation;

 protected:
  void StartTargetedBurst(int count);
  /// `target` is null with no enemy in range.
  virtual void LaunchAt(SoldierUnitBase* target) = 0;

 private:
  void Launch() final { LaunchAt(PickTarget()); }
  Task<> WaitBetweenLaunches() final;
  SoldierUnitBase* PickTarget();

  std::vector<int> targetUnitNumberList;
};

}  // namespace Vessil::MainGame::Battle
