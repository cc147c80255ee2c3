/*
 * Covers and uncovers the field between stages, either by ramping a black image or by playing a
 * wipe clip. A request is compared with lastFadeAnimation, runs the matching routine if it changes
 * anything, and then calls back. ShowCovers sets both covers together, so starting a black fade
 * also hides the wipe and thereby ends the waits on it. The banners are put away once a cover is
 * complete.
 */
#include "mainscreen/hud/stage/StageFade.h"

#include "core/Director.h"
#include "core/utility/AnimatorExtension.h"
#include "core/utility/TransformExtension.h"
#include "engine/animation/Animator.h"
#include "engine/base/Enum.h"
#include "engine/base/Handle.h"
#include "engine/scene/FieldList.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "mainscreen/hud/stage/BattleBossAppearanceDirection.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr float WipeScalePerHeight = 0.6f / 600;

}  // namespace

void StageFade::Initialize(const PlayerDataManager& playerDataManager) {
  battleBossAppearanceDirection->Initialize(playerDataManager);
  timeupAnimation->GetNode().SetActive(false);
}

void StageFade::Started() { StartRoutine(FitWipe()); }

Task<> StageFade::FitWipe() {
  // The height is read one frame after the start; 600 gives a scale of 0.6 and 1200 gives 1.2.
  co_await NextFrame();
  Node& wipe = skeletonGraphic->GetNode();
  SetLocalScaleY(wipe, wipe.Size().y * WipeScalePerHeight);
}

void StageFade::StartAnimation(FadeAnimation fadeAnimation, Action<> callback) {
  Start(this, StartAnimationRoutine(fadeAnimation, std::move(callback)));
}

Task<> StageFade::StartAnimationRoutine(FadeAnimation fadeAnimation, Action<> callback) {
  using enum FadeAnimation;
  // The sum finds a request with the same effect as the last: RightOut after FadeOut is 4 + 96 =
  // 100, the value of None, so no wipe runs. LeftIn after FadeOut is 101 and does run. After None
  // each sum exceeds 100, so nothing is skipped.
  const int sum = static_cast<int>(fadeAnimation) + static_cast<int>(lastFadeAnimation);
  if (fadeAnimation == None) {
    skeletonGraphic->State().ClearTracks();
    ShowCovers(false, false);
    lastFadeAnimation = None;
  } else if (fadeAnimation != lastFadeAnimation && sum != static_cast<int>(None)) {
    // Set before the wait, so that a request arriving during the transition is compared with this
    // one.
    lastFadeAnimation = fadeAnimation;
    if (fadeAnimation == FadeOut || fadeAnimation == FadeIn) {
      co_await FadeAnimationRoutine(fadeAnimation == FadeIn);
    } else {
      co_await MoveFadeAnimationRoutine(fadeAnimation);
    }
  } else if (lastFadeAnimation == FadeOut) {
    // The flow that began the fade may have been replaced half way through it.
    fadeImage->SetAlpha(1);
    HideBanners();
  } else if (lastFadeAnimation == FadeIn) {
    ShowCovers(false, false);
  }
  callback();
}

Task<> StageFade::FadeAnimationRoutine(bool isFadeIn) {
  ShowCovers(true, false);
  for (float timer = FadeAnimationTime; timer > 0;) {
    timer -= Time::Delta();
    // The clamp makes an overshooting last frame end at 0. With 0.05 of the 0.2 seconds gone, left
    // is 0.75, so a fade in shows alpha 0.75 and a fade out 0.25.
    const float left = Clamp01(timer / FadeAnimationTime);
    fadeImage->SetAlpha(isFadeIn ? left : 1 - left);
    co_await NextFrame();
  }
  if (isFadeIn) {
    ShowCovers(false, false);
  } else {
    HideBanners();
  }
}

Task<> StageFade::MoveFadeAnimationRoutine(FadeAnimation fadeAnimation) {
  // The node has to be active first, since IsOver takes an inactive graphic for a finished wipe.
  ShowCovers(false, true);
  const Handle<TrackEntry> wipe = skeletonGraphic->Play(EnumName(fadeAnimation), false);
  // On its own, since a wave that falls during the wipe replaces the flow that is waiting here.
  Start(this, TidyAfterWipe(wipe, fadeAnimation));
  co_await WaitUntil([this, wipe] { return IsOver(wipe); });
}

// A hidden graphic counts as over so that the waiting routines are released when another
// transition turns the wipe off before its clip completes.
bool StageFade::IsOver(const Handle<TrackEntry>& wipe) const {
  return !wipe || wipe->IsComplete() || !skeletonGraphic->IsActiveAndEnabled();
}

Task<> StageFade::TidyAfterWipe(Handle<TrackEntry> wipe, FadeAnimation fadeAnimation) {
  co_await WaitUntil([this, wipe] { return IsOver(wipe); });
  // A wipe that another transition has cut short leaves the covers to that one.
  if (!wipe || !wipe->IsComplete()) co_return;
  // After LeftIn the field is open and the wipe can go; after RightOut the wipe stays on as the
  // cover.
  if (fadeAnimation == FadeAnimation::LeftIn) {
    ShowCovers(false, false);
  } else {
    HideBanners();
  }
}

void StageFade::StageFadeOutComplete() {
  ShowCovers(true, false);
  fadeImage->SetAlpha(1);
}

Task<> StageFade::StartTimeupAnimation() {
  timeupAnimation->GetNode().SetActive(true);
  Director::I().Sound().PlayUISe(SeDefine::TimeUp);
  co_await PlayRoutine(timeupAnimation, "TimeUpAnimation");
}

Task<> StageFade::StartDirection(EnemyType enemyType, const SkeletonData* enemySkeletonData,
                                 std::vector<RarityType> rarityTypeList, Action<> onStartBackgroundFade) {
  return battleBossAppearanceDirection->StartDirection(enemyType, enemySkeletonData, std::move(rarityTypeList),
                                                       std::move(onStartBackgroundFade));
}

// Reads the entrance's own node, so it also turns false when HideBanners cuts the entrance off.
bool StageFade::IsBossEntering() const { return battleBossAppearanceDirection->GetNode().IsActiveInHierarchy(); }

void StageFade::ShowCovers(bool isBlack, bool isWipe) {
  fadeImage->GetNode().SetActive(isBlack);
  skeletonGraphic->GetNode().SetActive(isWipe);
}

void StageFade::HideBanners() {
  battleBossAppearanceDirection->GetNode().SetActive(false);
  timeupAnimation->GetNode().SetActive(false);
}

void StageFade::Fields(FieldList& field) {
  field("fadeImage", fadeImage);
  field("skeletonGraphic", skeletonGraphic);
  field("timeupAnimation", timeupAnimation);
  field("battleBossAppearanceDirection", battleBossAppearanceDirection);
}

}  // namespace Vessil::MainGame::UI
