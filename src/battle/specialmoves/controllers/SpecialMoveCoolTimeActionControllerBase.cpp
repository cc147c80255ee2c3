/*
 * Fires one lasting invocation again and again, with a gauge that empties when the move ends and
 * refills over the cool time. Initialize makes that invocation, so it must precede the other
 * calls.
 */
#include "battle/specialmoves/controllers/SpecialMoveCoolTimeActionControllerBase.h"

#include "battle/sides/AllyUnitManager.h"
#include "battle/specialmoves/SpecialMoveInvocationBase.h"

namespace Vessil::MainGame::Battle {

bool SpecialMoveCoolTimeActionControllerBase::IsAction() const { return Invocation().IsAction(); }

void SpecialMoveCoolTimeActionControllerBase::Initialize(const SpecialMoveContext& value) {
  SpecialMoveActionControllerBase::Initialize(value);
  GetInvocation();
}

void SpecialMoveCoolTimeActionControllerBase::Update() {
  // The target search comes last, so it is skipped when the move is not ready, not automatic or
  // needs no target.
  if (IsPossibleAction() && IsAuto() && (Invocation().IsForceAction() || HasTarget())) StartAction();
  SpecialMoveActionControllerBase::Update();
  AddCoolTime(MoveTools::DeltaTime());
}

bool SpecialMoveCoolTimeActionControllerBase::StartAction() {
  if (!SpecialMoveActionControllerBase::StartAction()) return false;
  StartInvocation(Invocation());
  return true;
}

void SpecialMoveCoolTimeActionControllerBase::EndAction() {
  coolTimeGaugeAmount = 0;
  SpecialMoveActionControllerBase::EndAction();
}

void SpecialMoveCoolTimeActionControllerBase::Reset() {
  SpecialMoveActionControllerBase::Reset();
  // Must follow the base's Reset, whose EndAction empties the gauge.
  coolTimeGaugeAmount = 1;
}

void SpecialMoveCoolTimeActionControllerBase::AddCoolTime(float seconds) {
  if (!IsCooling()) return;
  const float coolTime = CoolTime();
  // At 8 seconds, a step of 0.5 adds 0.0625. A cool time of zero fills the gauge at once instead
  // of dividing by it.
  coolTimeGaugeAmount = coolTime > 0 ? coolTimeGaugeAmount + seconds / coolTime : 1;
}

void SpecialMoveCoolTimeActionControllerBase::AddCoolTimeAmount(float amount) {
  if (IsCooling()) coolTimeGaugeAmount += amount;
}

bool SpecialMoveCoolTimeActionControllerBase::HasTarget() const {
  const HeroUnit& hero = *Context().allyUnitManager->HeroUnit();
  return Context().opponentUnitManager->GetLeaderUnit(hero, Invocation().AttackRange()) != nullptr;
}

}  // namespace Vessil::MainGame::Battle
