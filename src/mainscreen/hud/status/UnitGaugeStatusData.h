#pragma once

#include "battle/Forward.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/Action.h"
#include "engine/base/Object.h"

namespace Vessil::MainGame::UI {

/// One of the enemies that a timed stage will send. Until that enemy has been summoned it counts as alive and unhurt.
class UnitGaugeStatusData : public Object {
 public:
  UnitGaugeStatusData(int id, NumeralEx maxHitPoint) : id(id), maxHitPoint(maxHitPoint) {}

  int Id() const { return id; }
  const NumeralEx& MaxHitPoint() const { return maxHitPoint; }
  float Rate() const { return rate; }
  bool IsAlive() const { return isAlive; }
  /// It still waits for its enemy.
  bool IsNoneData() const { return isAlive && !isBound; }

  /// Follows the unit's hit points until it dies.
  void SetUnit(EnemyUnit& unit, Action<> onUpdate);

 private:
  int id;
  NumeralEx maxHitPoint;
  float rate = 1;
  bool isAlive = true, isBound = false;
};

}  // namespace Vessil::MainGame::UI
