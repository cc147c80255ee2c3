/*
 * Plays the scene of a comrade joining. StartComradeAnimation resets what the previous showing
 * left behind and puts the comrade in its waiting motion. From there the clip calls LightUp,
 * ComradeRun and ComradeAttack by name, and the attack also starts a routine that scatters
 * sparkles until the closing. Skip brings light and comrade to their resting state.
 */
#include "mainscreen/summon/comrades/GetComradeAnimation.h"

#include "core/localization/Localization.h"
#include "core/utility/MathEx.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "rules/comrades/ComradeStatusData.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

using Motion = CharacterSkeletonGraphic::AnimationType;

constexpr auto LightAnimationNameStart = "Start", LightAnimationNameEnd = "End", SparkleState = "Light2";

float Whole(int min, int max) { return static_cast<float>(Random::Shared().Range(min, max)); }

}  // namespace

void GetComradeAnimation::Initialize(bool isReincarnation) {
  // The name has a label of its own.
  joinedTheGroupText->SetText(Format(Localization::GetText("Common/JoinedTheGroup"), ""));
  ComradeDirection::Initialize(isReincarnation);
}

void GetComradeAnimation::StartComradeAnimation(const ComradeStatusData& comradeStatus, Action<> onClose) {
  Begin(std::move(onClose), SeDefine::GetComrade);
  // Light and sparkles stay hidden until LightUp and BrilliantRoutine turn them on.
  lightAnimation->GetNode().SetActive(false);
  brilliantAnimation->GetNode().SetActive(false);
  // A routine left from an earlier showing would otherwise move the sparkles alongside the new
  // one.
  brilliantRoutine.Stop();
  comradeAnimation->SetComradeStatusData(&comradeStatus, Motion::Wait);
  // EndAnimation turns these off, so a scene that is shown again needs them back on.
  for (BoneFollower* follower : centerBoneList) follower->SetEnabled(true);
  comradeNameText->SetText(comradeStatus.Name());

  const bool isFlying = comradeStatus.Type() == ComradeType::Comrade12;
  Node& view = comradeAnimation->GetNode();
  view.SetLocalPosition({view.LocalPosition().x, isFlying ? AnimationPhantomPosition : AnimationDefaultPosition});
}

void GetComradeAnimation::EndAnimation() {
  for (BoneFollower* follower : centerBoneList) follower->SetEnabled(false);
  lightAnimation->Play(LightAnimationNameEnd, false);
  ComradeDirection::EndAnimation();
}

void GetComradeAnimation::Skip() {
  ComradeDirection::Skip();
  // Moves the light on by the full length of its current animation, so that it stands at the end.
  lightAnimation->Advance(lightAnimation->State().Current()->AnimationEnd());
  // The skip may come in the middle of a run or an attack.
  comradeAnimation->SetAnimation(Motion::Wait);
}

void GetComradeAnimation::LightUp() {
  lightAnimation->GetNode().SetActive(true);
  lightAnimation->Play(LightAnimationNameStart, false);
}

void GetComradeAnimation::ComradeRun() { comradeAnimation->SetAnimation(Motion::Run); }

void GetComradeAnimation::ComradeAttack() {
  brilliantRoutine = StartRoutine(BrilliantRoutine());
  // The attack plays once, and its callback returns the comrade to waiting.
  comradeAnimation->SetAnimation(Motion::Attack, false,
                                 [this](TrackEntry&) { comradeAnimation->SetAnimation(Motion::Wait); });
}

// Replays the sparkle clip at a new random spot each time it finishes. It looks once per frame and
// ends by itself when the state becomes End; before that, only stopping the handle ends it.
Task<> GetComradeAnimation::BrilliantRoutine() {
  Node& sparkles = brilliantAnimation->GetNode();
  const auto twinkle = [&] {
    brilliantAnimation->Play(SparkleState, 0, 0);
    // Applies the clip's first pose at once, before the sparkles move to their new place.
    brilliantAnimation->Update(0);
    const Vec2 direction = MathEx::GetVector(Whole(0, 360));
    // The random direction is stretched by 75 to 150, which keeps the sparkles in a ring and off
    // the centre.
    sparkles.SetLocalPosition(direction * Whole(75, 150));
  };
  sparkles.SetActive(true);
  twinkle();
  while (State() != AnimationType::End) {
    // A normalized time of 1 means the clip has played through once.
    if (brilliantAnimation->CurrentState().normalizedTime >= 1) {
      twinkle();
      // Turned only on repeats; the first sparkle keeps the rotation it already has.
      sparkles.Child(0).Child(0).SetRotation(Whole(0, 360));
    }
    co_await NextFrame();
  }
}

void GetComradeAnimation::Fields(FieldList& field) {
  ComradeDirection::Fields(field);
  field("lightAnimation", lightAnimation);
  field("comradeAnimation", comradeAnimation);
  field("centerBoneList", centerBoneList);
  field("comradeNameText", comradeNameText);
  field("joinedTheGroupText", joinedTheGroupText);
  field("brilliantAnimation", brilliantAnimation);
}

void GetComradeAnimation::ClipMethods(ClipMethodList& method) {
  method("LightUp", [this] { LightUp(); });
  method("ComradeRun", [this] { ComradeRun(); });
  method("ComradeAttack", [this] { ComradeAttack(); });
}

}  // namespace Vessil::MainGame::UI
