#pragma once

#include <vector>
#include "battle/Forward.h"
#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Battle {

using UnitList = std::vector<SoldierUnitBase*>;

/// One side of the battle, as the other side and the attacks see it. Distances are gaps along x between bodies, and a
/// gap equal to `targetDistance` is within it. Lists given by value stay whole while their units are struck down.
class ISoldierUnitManager {
 public:
  /// Those that can be targeted.
  virtual const UnitList& SoldierUnitList() const = 0;
  /// The nearest unit within the distance, or null.
  virtual SoldierUnitBase* GetLeaderUnit(Vec3 position, float targetDistance) const = 0;
  virtual SoldierUnitBase* GetLeaderUnit(const SoldierUnitBase& soldierUnit, float targetDistance) const = 0;
  virtual UnitList GetRangeUnits(Vec3 position, float targetDistance) const = 0;
  virtual UnitList GetRangeUnits(const SoldierUnitBase& soldierUnit, float targetDistance) const = 0;
  virtual bool IsExistUnit() const = 0;
  virtual UnitList GetStandStillUnitList() const = 0;
  /// Of those that the collision touches, the nearest on the ground, or null.
  virtual SoldierUnitBase* GetHitUnit(const AttackCollision& attackCollision) const = 0;
  virtual UnitList GetHitUnits(const AttackCollision& attackCollision) const = 0;

  Event<SoldierUnitBase&> OnAddUnit;
  /// It has left the living.
  Event<SoldierUnitBase&> OnRemoveUnit;

 protected:
  ~ISoldierUnitManager() = default;
};

}  // namespace Vessil::MainGame::Battle
