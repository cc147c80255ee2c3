/*
 * Chooses a target for each launch of a burst. The base's launch loop asks `PickTarget`, which
 * remembers picked unit numbers until the whole range has had a turn.
 */
#include "battle/specialmoves/patterns/TargetedBurstInvocation.h"

#include "battle/clock/BattleWaits.h"

namespace Vessil::MainGame::Battle {

void TargetedBurstInvocation::StartTargetedBurst(int count) {
  targetUnitNumberList.clear();
  StartLaunches(count);
}

Task<> TargetedBurstInvocation::WaitBetweenLaunches() { return WaitForBattleUpdate::Wait(0.1f); }

SoldierUnitBase* TargetedBurstInvocation::PickTarget() {
  const UnitList candidates = GetAttackRangeUnitList();
  if (candidates.empty()) return nullptr;

  const auto isPicked = [this](const SoldierUnitBase* unit) {
    return std::ranges::find(targetUnitNumberList, unit->Number()) != targetUnitNumberList.end();
  };
  if (std::ranges::all_of(candidates, isPicked)) targetUnitNumberList.clear();
  // False sorts before true, so an unpicked enemy at distance 9 beats a picked one at 2; distance
  // decides only among equals.
  SoldierUnitBase* target = std::ranges::min(candidates, {}, [&](const SoldierUnitBase* unit) {
    return std::pair(isPicked(unit), unit->GetDistance(HeroUnit().Position()));
  });
  targetUnitNumberList.push_back(target->Number());
  return target;
}

}  // namespace Vessil::MainGame::Battle
