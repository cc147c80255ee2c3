#pragma once

#include "battle/specialmoves/SpecialMoveInvocationBase.h"

namespace Vessil::MainGame::Battle {

/// A move that launches a number of objects and lasts until all of them have reported that they are done.
class TrackedInvocation : public SpecialMoveInvocationBase {
 public:
  using SpecialMoveInvocationBase::SpecialMoveInvocationBase;

 protected:
  /// `delay` is the seconds of battle time before the first. With nothing to launch the run ends at once.
  void StartLaunches(int count, float delay = 0) { StartAttackRoutine(AttackRoutine(count, delay)); }
  /// Launches one object, with the progress callback from `AddRateList`.
  virtual void Launch() = 0;
  virtual Task<> WaitBetweenLaunches() = 0;
  /// After `EndAction`, unless the run was reset.
  virtual void Finished() {}

 private:
  Task<> AttackRoutine(int count, float delay);
};

}  // namespace Vessil::MainGame::Battle
