/*
 * Plays the shared lion effect once per shot and hits the units in range when its attack event
 * arrives. Action fills the attack parameter before it starts the routine, because Roar reads it
 * later. The routine waits for a free lion, then follows each roar through isAnimation, which the
 * completion callback clears.
 */
#include "battle/specialmoves/moves/Lion.h"

#include "battle/specialmoves/summons/SpecialMoveEffect.h"
#include "battle/specialmoves/summons/SpecialMoveSummonUnitManager.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

void LionInvocation::Action() {
  attackParameter = MakeAttackParameter();
  if (IsReinforce1()) attackParameter.AddBuff(BuffType::Fright);
  if (IsReinforce2()) attackParameter.AddAttackRate(3.4f);
  StartAttackRoutine(AttackRoutine(ShotCount()));
}

void LionInvocation::Reset() {
  SpecialMoveInvocationBase::Reset();
  Summons().LionEffect().SetActive(*this);
}

Task<> LionInvocation::AttackRoutine(int count) {
  SpecialMoveEffect& lion = Summons().LionEffect();
  while (lion.IsActive()) co_await NextFrame();

  const auto onComplete = ForThisRun([this] { isAnimation = false; });
  const auto onEvent = ForThisRun([this](const std::string& event) {
    if (event == "Attack") Roar();
  });
  for (int finished = 0; finished < count; ++finished) {
    // Set before the effect starts, so that it cannot overwrite a completion that comes at once.
    isAnimation = true;
    lion.SetActive(*this, true, onComplete, onEvent);
    while (isAnimation) {
      // The routine waits on plain frames, not battle updates, so it has to freeze the lion itself
      // while the battle is not running.
      lion.EffectAnimation().SetTimeScale(BattleUtility::I()->IsBattle() ? 1 : 0);
      // Halfway through the second of two roars, 1 - 1.5 / 2 leaves 0.25.
      SetAttackAmount(1 - (static_cast<float>(finished) + RoarProgress()) / static_cast<float>(count));
      co_await NextFrame();
    }
  }
  EndAction();
  lion.SetActive(*this, false);
}

void LionInvocation::Roar() {
  MoveTools::PlaySe(SeDefine::Lion);
  for (SoldierUnitBase* unit : GetAttackRangeUnitList()) {
    MoveTools::Hit(*unit, attackParameter);
    if (IsReinforce3()) unit->SetKnockBack(20);
  }
  MoveTools::Shake(0.5f, 0.1f);
}

float LionInvocation::RoarProgress() const {
  SkeletonGraphic& lion = Summons().LionEffect().EffectAnimation();
  const TrackEntry* playing = lion.State().Current();
  float elapsed = 0, total = 0;
  for (const std::string_view phase : {StartAnimationName, LoopAnimationName, EndAnimationName}) {
    // With clips of 1, 2 and 1 seconds, half a second into the middle one gives 1.5 / 4 = 0.375.
    // If none of them is playing, the result is 0.
    if (playing && playing->Name() == phase) elapsed = total + playing->TrackTime();
    total += lion.FindClip(phase)->duration;
  }
  return Clamp01(elapsed / total);
}

}  // namespace Vessil::MainGame::Battle
