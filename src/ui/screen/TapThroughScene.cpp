/*
 * Takes a full-screen scene through opening, stay and closing. Begin shows it and plays the start
 * state, Advance skips or closes depending on State, and EndAnimation plays the end state and
 * leaves the rest to Finish, which hides the scene and calls back. The closing handle holds the
 * one routine that waits for the animator.
 */
#include "ui/screen/TapThroughScene.h"

#include "core/Director.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Button.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/sound/SoundData.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {
namespace {

Task<> Once(std::function<bool()> condition, Action<> action) {
  co_await WaitUntil(std::move(condition));
  action();
}

}  // namespace

TapThroughScene::AnimationType TapThroughScene::State() const {
  using enum AnimationType;
  return !IsShown() ? None : isEnding ? End : IsOpening() ? Start : Stay;
}

bool TapThroughScene::IsShown() const { return GetNode().IsActiveInHierarchy(); }

bool TapThroughScene::IsOpening() const { return !animator->IsAtRest(); }

void TapThroughScene::Begin(Action<> onClose, SeDefine fanfare, float fanfareDelay) {
  // A wait left from an earlier showing would otherwise close the new one.
  closing.Stop();
  StopFanfare();
  onCloseAction = std::move(onClose);
  isEnding = false;
  GetNode().SetActive(true);
  // Under an inactive parent the scene stays hidden, so nothing is registered or played.
  if (!IsShown()) return;

  Director::I().Backkey().AddBackKeyCallback(&GetNode(), Guard(this, [this] { Advance(); }));
  if (fanfare != SeDefine::None) soundData = Director::I().Sound().PlayUISe(fanfare, fanfareDelay);
  animator->Play(startState, 0, 0);
  // Applies the start state at once, so that IsOpening doesn't judge by the state before it.
  animator->Update(0);
  if (closesByItself) closing = StartRoutine(Once([this] { return !IsOpening(); }, [this] { EndAnimation(); }));
}

void TapThroughScene::Advance() {
  if (State() == AnimationType::Stay) return EndAnimation();
  if (State() != AnimationType::Start || !CanSkip()) return;
  StopFanfare();
  Skip();
}

void TapThroughScene::Skip() { animator->SkipToRest(); }

void TapThroughScene::EndAnimation() {
  // A hidden scene leaves isEnding alone, and a second call during the closing does nothing.
  if (!IsShown() || std::exchange(isEnding, true)) return;
  if (endState.empty()) return Finish();
  animator->Play(endState, 0, 0);
  animator->Update(0);
  closing = StartRoutine(Once([this] { return animator->IsAtRest(); }, [this] { Finish(); }));
}

void TapThroughScene::Finish() {
  // Taken out first, because the callback may begin the scene again and store a new one.
  const Action<> onClose = std::exchange(onCloseAction, {});
  GetNode().SetActive(false);
  onClose();
}

void TapThroughScene::Cancel() { GetNode().SetActive(false); }

void TapThroughScene::StopFanfare() {
  if (const auto sound = std::exchange(soundData, nullptr)) sound->Stop();
}

void TapThroughScene::Fields(FieldList& field) {
  field("button", button, Optional{});
  field("animator", animator);
  field("startState", startState);
  field("endState", endState);
  field("closesByItself", closesByItself);
}

void TapThroughScene::Created() {
  if (button) button->OnClick.Subscribe(this, &TapThroughScene::Advance);
}

void TapThroughScene::Disabled() {
  if (Director::IsNull()) return;
  Director::I().Backkey().RemoveBackKeyCallback(&GetNode());
  // A scene that closes normally has isEnding set, so its fanfare plays on.
  if (!isEnding) StopFanfare();
  // Hidden through its parent: switching off its own node too keeps it from reappearing with the
  // parent.
  if (!IsShown()) Cancel();
}

}  // namespace Vessil::MainGame::UI
