#pragma once

#include "battle/specialmoves/SpecialMoveInvocationBase.h"

namespace Vessil::MainGame::Battle {

/// A lion fills the sky and roars at every enemy in range. There is one lion, so firings take turns.
class LionInvocation : public SpecialMoveInvocationBase {
 public:
  static constexpr std::string_view StartAnimationName = "Start", LoopAnimationName = "Roop", EndAnimationName = "End";

  using SpecialMoveInvocationBase::SpecialMoveInvocationBase;

  void Reset() override;

 private:
  void Action() override;
  Task<> AttackRoutine(int count);
  void Roar();
  /// Of the roar under way, from 0 to 1.
  float RoarProgress() const;

  AttackParameter attackParameter;
  bool isAnimation = false;
};

}  // namespace Vessil::MainGame::Battle
