/*
 * Picks the animator and its first clip anew each time the component is enabled, and does nothing
 * if either is absent.
 */
#include "ui/animation/AnimatorEx.h"

#include "core/utility/AnimatorExtension.h"

namespace Vessil {

void AnimatorEx::Fields(FieldList& field) {
  field("animator", animator, Optional{});
  field("addTime", addTime);
  field("isUnification", isUnification);
}

void AnimatorEx::Enabled() {
  if (!animator) animator = GetNode().GetComponent<Animator>();
  const AnimatorState* clip = animator ? animator->FirstClip() : nullptr;
  if (!clip) return;
  if (isUnification) {
    PlayUnification(*animator, *clip, Animator::AnyLayer);
  } else {
    // The start is passed as a share of the clip: 0.5 seconds into a clip of 2 seconds gives 0.25.
    // A clip of length zero starts at 0, which avoids the division.
    animator->Play(clip->name, 0, clip->length > 0 ? addTime / clip->length : 0);
  }
}

}  // namespace Vessil
