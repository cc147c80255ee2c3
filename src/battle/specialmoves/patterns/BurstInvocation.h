#pragma once

#include "battle/specialmoves/SpecialMoveInvocationBase.h"

namespace Vessil::MainGame::Battle {

/// A move that throws a number of shots at an even pace, the first at once, and is over as soon as the last has left.
class BurstInvocation : public SpecialMoveInvocationBase {
 public:
  using SpecialMoveInvocationBase::SpecialMoveInvocationBase;

 protected:
  /// `interval` is in seconds of battle time. With no shots the run ends at once.
  void StartBurst(int shotCount, float interval);
  virtual void Shoot() = 0;

  /// Within `Shoot`, the present shot included.
  int RemainingCount() const { return count; }
  /// Makes the burst one shot longer.
  void AddShot() { ++count, ++firstCount; }

 private:
  Task<> AttackRoutine(float interval);

  int count = 0, firstCount = 0;
};

}  // namespace Vessil::MainGame::Battle
