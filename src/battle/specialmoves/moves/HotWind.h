#pragma once

#include "battle/specialmoves/SpecialMoveInvocationBase.h"

namespace Vessil::MainGame::Battle {

/// A scorching wind over the whole view, which hits every enemy in range for as long as it blows.
class HotWindInvocation : public SpecialMoveInvocationBase {
 public:
  /// Seconds between two waves of hits.
  static constexpr float AttackInterval = 0.2f;

  using SpecialMoveInvocationBase::SpecialMoveInvocationBase;

  float AttackRange() const override { return SpecialMoveInvocationBase::AttackRange() * (IsReinforce1() ? 1.4f : 1); }
  void Reset() override;

 private:
  void Action() override { StartAttackRoutine(AttackRoutine(Duration() * (IsReinforce3() ? 2.f : 1.f))); }
  Task<> AttackRoutine(float firstTimer);
  /// Each covers the sound, the screen effect and the reinforcement.
  void Rise();
  void Drop();

  std::shared_ptr<SoundData> soundData;
};

}  // namespace Vessil::MainGame::Battle
