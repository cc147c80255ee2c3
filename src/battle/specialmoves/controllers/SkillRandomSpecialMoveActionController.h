#pragma once

#include "battle/specialmoves/controllers/SpecialMoveActionControllerBase.h"

namespace Vessil::MainGame::Battle {

/// One of the moves that a `RandomSpecialMoveActionController` draws from. It fires whenever it is told to, even while
/// an earlier firing runs.
class SkillRandomSpecialMoveActionController : public SpecialMoveActionControllerBase {
 public:
  explicit SkillRandomSpecialMoveActionController(const class SpecialMoveStatusData& status)
      : SpecialMoveActionControllerBase(status), status(status) {}

  const class SpecialMoveStatusData& SpecialMoveStatusData() const { return status; }
  /// The player owns the move.
  bool Has() const;

  using SpecialMoveActionControllerBase::EqualData;

  bool IsPossibleAction() const override { return true; }
  bool EqualData(const class SpecialMoveStatusData& other) const override { return &other == &status; }
  void Update() override;
  bool StartAction() override;
  void StatusUpdate() override;

 private:
  const class SpecialMoveStatusData& status;
};

}  // namespace Vessil::MainGame::Battle
