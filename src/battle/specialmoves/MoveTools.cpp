/*
 * Wraps the battle's clock, camera and sound and the playing of clips, so that moves need not
 * reach for those services themselves. The functions keep no state, but the clock and the camera
 * need a `BattleUtility` that is already there.
 */
#include "battle/specialmoves/MoveTools.h"

#include "battle/BattleUtility.h"
#include "battle/field/MoveCamera.h"
#include "battle/hits/AttackRelay.h"
#include "battle/units/SoldierUnitBase.h"
#include "core/Director.h"
#include "engine/base/Random.h"
#include "engine/skeleton/SkeletonView.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Battle {

float MoveTools::DeltaTime() { return BattleUtility::I()->Time().DeltaTime(); }

float MoveTools::SpeedUpDeltaTime() { return BattleUtility::I()->Time().SpeedUpDeltaTime(); }

std::shared_ptr<SoundData> MoveTools::PlaySe(SeDefine se, float delayTime, bool isLoop) {
  return Director::I().Sound().PlayMoveSe(se, delayTime, isLoop);
}

void MoveTools::Shake(float time, float strength) { BattleUtility::I()->Camera().Shake(time, strength); }

void MoveTools::Hit(SoldierUnitBase& unit, const IAttackParameter& attack) { unit.ReceaveAttack(AttackRelay(attack)); }

void MoveTools::PlayClip(SkeletonView& skeleton, std::string_view clip, bool isLoop, Action<> onComplete,
                         ClipEventAction onEvent) {
  TrackEntry* entry = skeleton.Play(clip, isLoop);
  // If no clip starts, the callbacks are dropped, so a caller must not count on `onComplete`.
  if (!entry) return;
  if (onComplete) entry->OnComplete.Subscribe(&skeleton, std::move(onComplete));
  if (onEvent) {
    entry->OnEvent.Subscribe(&skeleton, [onEvent](TrackEntry&, const SkeletonEvent& event) { onEvent(event.name); });
  }
  // Comes after the subscriptions, so that the callbacks hear whatever this advance raises.
  skeleton.Advance(0);
}

float MoveTools::RandomSign() { return Random::Shared().Range(0, 2) == 0 ? 1.f : -1.f; }

}  // namespace Vessil::MainGame::Battle
