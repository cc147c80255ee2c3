/*
 * Counts comrade attacks through an event of the ally manager and turns them into owed firings,
 * which Update pays off with a new invocation each. Initialize must come before Clear, which
 * reaches the event through the context.
 */
#include "battle/specialmoves/controllers/ComradeAttackSpecialMoveActionController.h"

#include "battle/sides/AllyUnitManager.h"
#include "rules/skills/SkillContent.h"

namespace Vessil::MainGame::Battle {

void ComradeAttackSpecialMoveActionController::Initialize(const SpecialMoveContext& value) {
  SpecialMoveActionControllerBase::Initialize(value);
  value.allyUnitManager->OnComradeAttackUnit.Subscribe(this, [this] { ComradeAttackUnit(); });
}

void ComradeAttackSpecialMoveActionController::ComradeAttackUnit() {
  // The remainder carries over. With a value of 2.5, the third attack leaves 0.5 and the fifth
  // leaves 0, so five attacks owe two firings.
  if (++count < skillContent->Value()) return;
  count -= skillContent->Value();
  ++invocationCount;
}

void ComradeAttackSpecialMoveActionController::Update() {
  // Firing first gives the new invocation its first update in this same step.
  StartAction();
  SpecialMoveActionControllerBase::Update();
}

bool ComradeAttackSpecialMoveActionController::StartAction() {
  if (!SpecialMoveActionControllerBase::StartAction()) return false;
  --invocationCount;
  StartInvocation(GetInvocation());
  return true;
}

void ComradeAttackSpecialMoveActionController::EndAction() {
  DropEndedInvocations();
  SpecialMoveActionControllerBase::EndAction();
}

void ComradeAttackSpecialMoveActionController::StatusUpdate() {
  SpecialMoveActionControllerBase::StatusUpdate();
  ApplySkillAttackUp();
}

void ComradeAttackSpecialMoveActionController::Reset() {
  SpecialMoveActionControllerBase::Reset();
  count = 0;
  invocationCount = 0;
}

void ComradeAttackSpecialMoveActionController::Clear() {
  Reset();
  Context().allyUnitManager->OnComradeAttackUnit.Unsubscribe(this);
}

}  // namespace Vessil::MainGame::Battle
