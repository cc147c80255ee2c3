#pragma once

#include "battle/specialmoves/controllers/SpecialMoveCoolTimeActionControllerBase.h"
#include "core/utility/Reference.h"

namespace Vessil::MainGame::Battle {

/// The controller behind one of the player's move buttons. A ready move fires at a press, or by itself while the auto
/// switch is on.
class EquipSpecialMoveActionController : public SpecialMoveCoolTimeActionControllerBase {
 public:
  EquipSpecialMoveActionController(class SpecialMoveStatusData& status, Reference<bool> isAuto)
      : SpecialMoveCoolTimeActionControllerBase(status), status(status), isAuto(std::move(isAuto)) {}

  class SpecialMoveStatusData& SpecialMoveStatusData() const { return status; }
  /// The share of the running move that is still to come.
  float AttackAmount() const;

  using SpecialMoveCoolTimeActionControllerBase::AddCoolTime;
  using SpecialMoveCoolTimeActionControllerBase::AddCoolTimeAmount;
  using SpecialMoveCoolTimeActionControllerBase::EqualData;

  float CoolTime() const override;
  bool IsAuto() const override { return isAuto; }
  bool EqualData(const class SpecialMoveStatusData& other) const override { return &other == &status; }
  void StatusUpdate() override;

 private:
  class SpecialMoveStatusData& status;
  Reference<bool> isAuto;
};

}  // namespace Vessil::MainGame::Battle
