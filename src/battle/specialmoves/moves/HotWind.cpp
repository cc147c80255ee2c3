/*
 * Blows a wind for a set time and hits the units in range in waves while it lasts. The routine
 * calls Rise, counts down one battle update at a time and then calls Drop. Reset calls Drop too,
 * so a wind cut short also gives up its sound, effect and buff.
 */
#include "battle/specialmoves/moves/HotWind.h"

#include "battle/clock/BattleWaits.h"
#include "battle/specialmoves/summons/SpecialMoveEffect.h"
#include "battle/specialmoves/summons/SpecialMoveSummonUnitManager.h"
#include "ui/sound/SoundData.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr int BuffSource = static_cast<int>(SpecialMoveType::HotWind);
constexpr float Endless = 2147483648.f;

}  // namespace

Task<> HotWindInvocation::AttackRoutine(float firstTimer) {
  // Taken before the wind reinforces fire, so that it does not fan itself.
  AttackParameter attackParameter = MakeAttackParameter();
  if (IsReinforce2()) attackParameter.AddBuff(BuffType::Burn);
  Rise();

  // attackTimer starts full, so the first wave comes on the first step. With steps of 0.05 it
  // reaches 0.25 and keeps 0.05, which brings the next wave at 0.2 seconds.
  for (float timer = firstTimer, attackTimer = AttackInterval; timer > 0;) {
    timer -= MoveTools::SpeedUpDeltaTime();
    attackTimer += MoveTools::SpeedUpDeltaTime();
    SetAttackAmount(timer / firstTimer);
    if (attackTimer >= AttackInterval) {
      attackTimer -= AttackInterval;
      for (SoldierUnitBase* unit : GetAttackRangeUnitList()) MoveTools::Hit(*unit, attackParameter);
    }
    co_await WaitForBattleUpdate::Wait();
  }
  EndAction();
  Drop();
}

void HotWindInvocation::Rise() {
  soundData = MoveTools::PlaySe(SeDefine::HotWindStart);
  if (soundData) {
    // The loop takes the place of the finished sound in soundData, so that Drop has the handle of
    // the one now playing.
    soundData->OnComplete.Subscribe(this, [this] { soundData = MoveTools::PlaySe(SeDefine::HotWindLoop, 0, true); });
  }
  Summons().HotWindEffect().SetActive(*this, true);
  if (IsReinforce4()) {
    // The buff will not run out in practice, so it lasts until Drop ends it under the same
    // category and source.
    HeroUnit().BuffManager().StartBuff(SpecialMoveCategory::Fire, BuffSource, Reinforce4Value() / 100, Endless);
  }
}

void HotWindInvocation::Drop() {
  if (const auto sound = std::exchange(soundData, nullptr)) sound->Stop();
  Summons().HotWindEffect().SetActive(*this, false);
  HeroUnit().BuffManager().EndBuff(SpecialMoveCategory::Fire, BuffSource);
}

void HotWindInvocation::Reset() {
  SpecialMoveInvocationBase::Reset();
  Drop();
}

}  // namespace Vessil::MainGame::Battle
