#pragma once

#include "battle/specialmoves/patterns/SummonerInvocation.h"

namespace Vessil::MainGame::Battle {

/// A move whose machine fires at each "Attack" event of its clips until its shots are spent, and then leaves. The run
/// lasts until every shot has reported that it is done, which may be before or after that.
class SummonedShooterInvocation : public SummonerInvocation {
 public:
  using SummonerInvocation::SummonerInvocation;

  void SpecialMoveUpdate() override;

 protected:
  struct Shooter {
    UnitType type;
    Vec3 offset;  ///< From the hero.
    SeDefine appearanceSe;
    std::string_view startAnimationName, attackAnimationName, endAnimationName;
  };

  /// With no shots the run ends at once, and nothing is summoned.
  void StartShooter(const Shooter& shooter, int shotCount);
  /// Launches one object from `Muzzle`, with the progress callback from `AddRateList`.
  virtual void Shoot() = 0;

 private:
  void Perform(SpecialMoveSummonUnit& unit, const Shooter& shooter, bool isEntrance);

  int attackCount = 0;  ///< Shots still to fire.
};

}  // namespace Vessil::MainGame::Battle
