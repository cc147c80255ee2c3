/*
 * Runs the opening and closing clips of a celebration and decides what a tap does. The state moves
 * from Start to Stay, then End, then None, and the clip callbacks and OnClick both drive it.
 */
#include "mainscreen/summon/comrades/ComradeDirection.h"

#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "ui/sound/SoundData.h"

namespace Vessil::MainGame::UI {

void ComradeDirection::Initialize(bool isReincarnation) {
  button->OnClick.Clear();
  button->OnClick.Subscribe(this, [this, isReincarnation] { OnClick(isReincarnation); });
}

void ComradeDirection::OnClick(bool canSkip) {
  // Once the opening has finished, a tap closes the scene, whether or not skipping is allowed.
  if (animationType == AnimationType::Stay) return EndAnimation();
  if (animationType != AnimationType::Start || !canSkip) return;
  if (soundData) soundData->Stop();
  // Jumps to the clip's end, and the zero-length update applies that pose now instead of a frame
  // later.
  animator->Play(AnimationNameStart, 0, 1);
  animator->Update(0);
  animationType = AnimationType::Stay;
  Skip();
}

void ComradeDirection::PlayStart() {
  PlayCallback(*animator, AnimationNameStart, [this] {
    // Checked because a skip or the closing may have moved the state on before this callback runs.
    if (animationType == AnimationType::Start) animationType = AnimationType::Stay;
  });
}

void ComradeDirection::PlayEnd(Action<> onClose) {
  // Set before the clip plays, so that OnClick ignores taps during the closing.
  animationType = AnimationType::End;
  PlayCallback(*animator, AnimationNameEnd, [this, onClose] {
    animationType = AnimationType::None;
    GetNode().SetActive(false);
    onClose();
  });
}

void ComradeDirection::Fields(FieldList& field) {
  field("button", button);
  field("animator", animator);
}

}  // namespace Vessil::MainGame::UI
