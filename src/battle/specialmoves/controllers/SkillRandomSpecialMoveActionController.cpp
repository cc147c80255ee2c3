/*
 * Starts a new invocation at every call of StartAction, so firings can overlap, and Update clears
 * away the ended ones after stepping them.
 */
#include "battle/specialmoves/controllers/SkillRandomSpecialMoveActionController.h"

#include "rules/moves/SpecialMoveStatusData.h"

namespace Vessil::MainGame::Battle {

bool SkillRandomSpecialMoveActionController::Has() const { return status.Has(); }

void SkillRandomSpecialMoveActionController::Update() {
  SpecialMoveActionControllerBase::Update();
  DropEndedInvocations();
}

bool SkillRandomSpecialMoveActionController::StartAction() {
  SpecialMoveActionControllerBase::StartAction();
  StartInvocation(GetInvocation());
  return true;
}

void SkillRandomSpecialMoveActionController::StatusUpdate() {
  // The base sets the damage rate afresh, so the skill bonus has to come after it.
  SpecialMoveActionControllerBase::StatusUpdate();
  ApplySkillAttackUp();
}

}  // namespace Vessil::MainGame::Battle
