/*
 * Plays a burst made of an animator clip and a skeleton, either of which can be joined part of the
 * way through. StartFrame checks visibility and time and seeks the animator; only if it succeeds
 * does StartBurst show the skeleton and advance it. Both depend on the clip length that Initialize
 * reads.
 */
#include "mainscreen/rewards/equipment/LevelUpEffect.h"

#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::UI {

void PlayLevelStar(Animator& star, float elapsedTime) {
  const AnimatorState* clip = star.FindClip("Animation");
  // An item that never levelled up has an infinite elapsed time and so rests here. Otherwise the
  // time becomes a fraction of the clip: 0.2 s into 0.8 s starts at 0.25.
  if (!clip || elapsedTime >= clip->length) return star.Play("Stay");
  star.Play("Animation", 0, elapsedTime / clip->length);
  star.Update(0);
}

void LevelUpEffect::Initialize() {
  if (std::exchange(isInitialize, true)) return;
  // Without the clip the length stays 0, so no elapsed time from 0 up counts as playing and
  // StartFrame never divides by it.
  if (const AnimatorState* clip = levelUpEffectAnimation->FindClip(AnimationNameLevelUp)) levelUpLength = clip->length;
  Stay();
}

void LevelUpEffect::Stay() {
  if (GetNode().IsActiveInHierarchy()) levelUpEffectAnimation->Play(AnimationNameStay);
  levelUpEffectSkeleton->GetNode().SetActive(false);
}

void LevelUpEffect::StartEffect(float elapsedTime) {
  if (StartFrame(elapsedTime)) StartBurst(*levelUpEffectSkeleton, elapsedTime);
}

bool LevelUpEffect::StartFrame(float elapsedTime) {
  Initialize();
  if (!GetNode().IsActiveInHierarchy() || !IsPlayingAt(elapsedTime)) {
    Stay();
    return false;
  }
  levelUpEffectAnimation->Play(AnimationNameLevelUp, 0, elapsedTime / levelUpLength);
  levelUpEffectAnimation->Update(0);
  return true;
}

void LevelUpEffect::StartBurst(SkeletonGraphic& skeleton, float elapsedTime, Action<> onHide) {
  const auto hide = [&skeleton, onHide] {
    skeleton.GetNode().SetActive(false);
    onHide();
  };
  if (!IsPlayingAt(elapsedTime)) return hide();
  skeleton.GetNode().SetActive(true);
  skeleton.State().ClearTracks();
  // Subscribed before the advance, so that a burst which completes during it is still hidden.
  if (TrackEntry* entry = skeleton.Play("animation", false)) entry->OnComplete.Subscribe(this, hide);
  skeleton.Advance(elapsedTime);
}

void LevelUpEffect::SetSprite(const Sprite* sprite) { levelUpEffectFrame->SetSprite(sprite); }

void LevelUpEffect::Fields(FieldList& field) {
  field("levelUpEffectAnimation", levelUpEffectAnimation);
  field("levelUpEffectSkeleton", levelUpEffectSkeleton);
  field("levelUpEffectFrame", levelUpEffectFrame);
}

}  // namespace Vessil::MainGame::UI
