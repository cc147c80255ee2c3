#pragma once

#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

namespace Vessil::MainGame::Battle {

/// An attack object that tells its move, every battle step, how far its clip has played.
class TrackedAttackObject : public SkeletonAttackObject {
 public:
  void ObjectUpdate() override {
    SkeletonAttackObject::ObjectUpdate();
    rateCallback(ClipProgress());
  }
  void ClearContent() override {
    SkeletonAttackObject::ClearContent();
    rateCallback = {};
  }

 protected:
  /// Hits every unit in contact, each the harder for every one of them, and gives their number. The gain stays.
  int HitCrowd(float risingDamageRate) {
    const UnitList units = GetHitUnits();
    AttackParameter().AddAttackRate(1 + risingDamageRate * static_cast<float>(units.size()));
    for (SoldierUnitBase* unit : units) Hit(*unit);
    return static_cast<int>(units.size());
  }

  Action<float> rateCallback;
};

}  // namespace Vessil::MainGame::Battle
