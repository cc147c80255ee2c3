/*
 * Shows and hides a screen animation according to who holds it. `SetActive` keeps the set of
 * holders and calls `Show` or `Hide` only when the display has to change; `isActiveStatus`
 * remembers which of them came last. Each effect type has its own chain of clips, linked by
 * completion callbacks, except that the hot wind leaves through a fade task.
 */
#include "battle/specialmoves/summons/SpecialMoveEffect.h"

#include "battle/specialmoves/SpecialMoveInvocationBase.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

using MoveTools::ClipEventAction;
using MoveTools::PlayClip;

void SpecialMoveEffect::Fields(FieldList& field) {
  field("effectType", effectType);
  field("effectAnimation", effectAnimation);
}

void SpecialMoveEffect::SetActive(const SpecialMoveInvocationBase& invocation) {
  SetActive(invocation, invocation.IsAction());
}

void SpecialMoveEffect::SetActive(const SpecialMoveInvocationBase& invocation, bool isActive, Action<> onComplete,
                                  ClipEventAction onEvent) {
  if (isActive) {
    specialMoveInvocationList.insert(&invocation);
  } else {
    specialMoveInvocationList.erase(&invocation);
  }

  // `hasRoared` is set only by `Roar`, so a second holder restarts a lion that has finished, but
  // not one still roaring, nor any other effect that is already up.
  if (isActive && (!isActiveStatus || hasRoared)) {
    Show(onComplete, onEvent);
  } else if (!IsActive() && isActiveStatus) {
    Hide(onComplete, onEvent);
  }
  if (effectType != EffectType::Lion) CoverParent();
}

void SpecialMoveEffect::Clear() {
  specialMoveInvocationList.clear();
  isActiveStatus = false;
  effectAnimation->State().ClearTracks();
  routine.Stop();
  GetNode().SetActive(false);
}

void SpecialMoveEffect::Show(const Action<>& onComplete, const ClipEventAction& onEvent) {
  isActiveStatus = true;
  // A fade still running would go on lowering the alpha and then switch the node off under the new
  // display. The white colour below undoes what it has already faded.
  routine.Stop();
  GetNode().SetActive(true);
  effectAnimation->SetColor(Color::White());
  effectAnimation->State().ClearTracks();
  if (effectType == EffectType::Lion) return Roar(onComplete, onEvent);

  const bool isRain = effectType == EffectType::Rain;
  const auto settle = [=, this] {
    PlayClip(*effectAnimation, isRain ? "RainRoop" : "Roop", true, {}, onEvent);
    onComplete();
  };
  PlayClip(*effectAnimation, isRain ? "RainStart" : "Start", false, settle, onEvent);
}

void SpecialMoveEffect::Roar(const Action<>& onComplete, const ClipEventAction& onEvent) {
  hasRoared = false;
  const auto finish = [=, this] {
    hasRoared = true;
    onComplete();
  };
  const auto end = [=, this] { PlayClip(*effectAnimation, "End", false, finish, onEvent); };
  const auto roar = [=, this] { PlayClip(*effectAnimation, "Roop", false, end, onEvent); };
  PlayClip(*effectAnimation, "Start", false, roar, onEvent);
}

void SpecialMoveEffect::Hide(const Action<>& onComplete, const ClipEventAction& onEvent) {
  isActiveStatus = false;
  if (effectType == EffectType::HotWind) {
    routine = Start(this, HotWindRoutine());
  } else if (TrackEntry* playing = effectAnimation->State().Current(); playing && effectType == EffectType::Rain) {
    const auto vanish = [=, this] {
      GetNode().SetActive(false);
      onComplete();
    };
    // The rain loops, and completion comes at the end of a lap, so the closing clip waits for the
    // current lap instead of cutting into it.
    playing->OnComplete.Subscribe(this, [=, this] { PlayClip(*effectAnimation, "RainEnd", false, vanish, onEvent); });
  } else {
    Clear();
  }
}

// Takes the larger ratio so that no edge stays bare: a 800x600 effect in a 1600x900 parent gets
// max(2, 1.5) = 2 and overlaps in height.
void SpecialMoveEffect::CoverParent() {
  const Vec2 room = GetNode().Parent()->Size(), size = GetNode().Size();
  GetNode().SetScale(std::max(room.x / size.x, room.y / size.y));
}

Task<> SpecialMoveEffect::HotWindRoutine() {
  // In frame time, so that the haze clears even while the battle is held.
  for (float elapsed = 0; elapsed < 1; elapsed += Time::Delta()) {
    effectAnimation->SetAlpha(1 - elapsed);
    co_await NextFrame();
  }
  // The loop ends before it can set zero, as its last pass still had `elapsed` below 1.
  effectAnimation->SetAlpha(0);
  GetNode().SetActive(false);
}

}  // namespace Vessil::MainGame::Battle
