/*
 * Runs the launches one after another, then waits for their objects before ending the action.
 */
#include "battle/specialmoves/patterns/TrackedInvocation.h"

#include "battle/clock/BattleWaits.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

Task<> TrackedInvocation::AttackRoutine(int count, float delay) {
  for (int launch = 0; launch < count; ++launch) {
    co_await (launch == 0 ? WaitForBattleUpdate::Wait(delay) : WaitBetweenLaunches());
    Launch();
  }
  // Tested only after the last launch, so early finishers cannot end the run.
  if (count > 0) co_await WaitUntil([this] { return AttackAmount() <= 0; });
  EndAction();
  Finished();
}

}  // namespace Vessil::MainGame::Battle
