#pragma once

#include "battle/specialmoves/SpecialMoveInvocationBase.h"
#include "battle/specialmoves/moves/DestroyMelodyObject.h"

namespace Vessil::MainGame::Battle {

/// Adds notes to the stock of the battle's one performer. The firing is over at once; the notes that hit later may
/// give cool time back.
class DestroyMelodyInvocation : public SpecialMoveInvocationBase {
 public:
  using SpecialMoveInvocationBase::SpecialMoveInvocationBase;

  /// Once the performer is out, notes can wait in its stock for an enemy.
  bool IsForceAction() const override { return hasFired; }
  void Reset() override;

 private:
  void Action() override;
  /// Joins the one that is playing, or calls one, in the move's present form.
  DestroyMelodyObject& Performer();
  void OnHitUnit();

  Handle<DestroyMelodyObject> destroyMelodyObject;
  bool isPoetMelody = false, hasFired = false;
};

}  // namespace Vessil::MainGame::Battle
