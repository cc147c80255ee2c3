#pragma once

#include "battle/specialmoves/controllers/SpecialMoveActionControllerBase.h"

namespace Vessil::MainGame::Battle {

/// Fires its move whenever a gauge has filled, through one invocation that it uses again and again. The gauge empties
/// when the move ends, and stands still while the move runs.
class SpecialMoveCoolTimeActionControllerBase : public SpecialMoveActionControllerBase {
 public:
  /// Seconds for the gauge to fill.
  virtual float CoolTime() const = 0;
  /// The move is ready from 1 on; the last step may carry it a little beyond.
  float CoolTimeGaugeAmount() const { return coolTimeGaugeAmount; }
  SpecialMoveInvocationBase& Invocation() const { return *specialMoveInvocationList.front(); }
  bool IsAction() const;
  /// Neither ready nor running.
  bool IsCooling() const { return coolTimeGaugeAmount < 1 && !IsAction(); }

  bool IsPossibleAction() const override { return coolTimeGaugeAmount >= 1 && !IsAction(); }
  void Initialize(const SpecialMoveContext& value) override;
  void Update() override;
  bool StartAction() override;
  void EndAction() override;
  /// Leaves the move ready.
  void Reset() override;

 protected:
  using SpecialMoveActionControllerBase::SpecialMoveActionControllerBase;

  /// Each does nothing unless the move is cooling.
  void AddCoolTime(float seconds);
  void AddCoolTimeAmount(float amount);

  float coolTimeRate = 1;

 private:
  bool HasTarget() const;

  float coolTimeGaugeAmount = 0;
};

}  // namespace Vessil::MainGame::Battle
