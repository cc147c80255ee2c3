/*
 * Ties a roster entry to its summoned enemy, with one handler for damage, recovery and death.
 */
#include "mainscreen/hud/status/UnitGaugeStatusData.h"

#include "battle/units/EnemyUnit.h"

namespace Vessil::MainGame::UI {

void UnitGaugeStatusData::SetUnit(EnemyUnit& unit, Action<> onUpdate) {
  isBound = true;
  const auto update = [this, &unit, onUpdate] {
    // The first update that finds the unit dead is the last one applied.
    if (!isAlive) return;
    rate = unit.HitPointRate();
    isAlive = unit.IsAlive();
    onUpdate();
  };
  unit.OnReceaveDamageCallback.Subscribe(this, update);
  unit.OnRecoveryCallback.Subscribe(this, update);
  unit.OnSoldierDeadCallback.Subscribe(this, update);
}

}  // namespace Vessil::MainGame::UI
