#pragma once

#include "battle/specialmoves/SpecialMoveInvocationBase.h"
#include "battle/specialmoves/summons/SpecialMoveSummonUnitManager.h"

namespace Vessil::MainGame::Battle {

/// A move that works through a summoned machine. It holds the machine until it sends it away; from then on the machine
/// sees itself out, and the next firing calls another.
class SummonerInvocation : public SpecialMoveInvocationBase {
 public:
  using SpecialMoveInvocationBase::SpecialMoveInvocationBase;

  void Reset() override {
    SpecialMoveInvocationBase::Reset();
    if (machine) Summons().ReturnUnit(*machine);
  }

 protected:
  using UnitType = SpecialMoveSummonUnit::UnitType;

  SpecialMoveSummonUnit& Summon(UnitType type, Vec3 position) {
    machine = &Summons().GetUnit(type);
    machine->SetPosition(position);
    return *machine;
  }
  /// Null while none is held.
  SpecialMoveSummonUnit* Machine() const { return machine; }
  Vec3 Muzzle() const { return machine->GetBonePosition("Shoot"); }
  void Dismiss(std::string_view exitAnimationName) {
    if (SpecialMoveSummonUnit* leaving = std::exchange(machine, nullptr)) {
      Summons().ReturnUnitAfter(*leaving, exitAnimationName);
    }
  }

 private:
  Handle<SpecialMoveSummonUnit> machine;
};

}  // namespace Vessil::MainGame::Battle
