/*
 * Fires the shots of a burst from one routine, which waits between them and ends the run after the
 * last.
 */
#include "battle/specialmoves/patterns/BurstInvocation.h"

#include "battle/clock/BattleWaits.h"

namespace Vessil::MainGame::Battle {

void BurstInvocation::StartBurst(int shotCount, float interval) {
  count = firstCount = shotCount;
  StartAttackRoutine(AttackRoutine(interval));
}

Task<> BurstInvocation::AttackRoutine(float interval) {
  while (count > 0) {
    Shoot();
    --count;
    // The share still to fire: four shots report 0.75, 0.5, 0.25 and 0. A shot added within Shoot
    // raises both numbers first.
    SetAttackAmount(static_cast<float>(count) / static_cast<float>(firstCount));
    if (count > 0) co_await WaitForBattleUpdate::Wait(interval);
  }
  EndAction();
}

}  // namespace Vessil::MainGame::Battle
