/*
 * Turns pointer events into clicks, long presses and rapid repeats. A touch sets isDown and, if
 * presses are enabled, starts a routine that measures how long it is held. A release before that
 * time makes a click; otherwise the routine fires the press and settles the touch itself. The
 * click callback runs only after the button's animation, and until then the back key and the
 * screen cover can be blocked, depending on the button's settings.
 */
#include "ui/button/CommonButton.h"

#include "core/Director.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil {

void CommonButton::SetPress(float time, Action<> pressAction, bool isRapidOn, Action<> rapidEndAction) {
  pressTime = time;
  pressCallback = std::move(pressAction);
  isRapidEnabled = isRapidOn;
  rapidEndCallback = std::move(rapidEndAction);
}

void CommonButton::SetPress(Action<> pressAction, bool isRapidOn, Action<> rapidEndAction) {
  SetPress(DefaultPressTime, std::move(pressAction), isRapidOn, std::move(rapidEndAction));
}

void CommonButton::SetText(std::string text) {
  if (buttonText) buttonText->SetText(std::move(text));
}

void CommonButton::SetRichText(std::string text) {
  if (buttonText) buttonText->SetRichText(std::move(text));
}

void CommonButton::SetTextColor(Color color) {
  if (buttonText) buttonText->SetColor(color);
}

void CommonButton::SetGrey(bool isGrey) { buttonBackImage->SetGrey(isGrey); }

void CommonButton::SetColor(Color color) { buttonBackImage->SetColor(color); }

void CommonButton::SetSprite(const Sprite* sprite) { buttonBackImage->SetSprite(sprite); }

void CommonButton::PointerDown(const PointerEvent&) {
  if (!IsEnable()) return;
  isDown = true;
  isRapid = false;
  buttonAnimator->SetBool(IsDownAnimationName, true);
  buttonAnimator->SetBool(IsRapidAnimationName, false);
  if (!isAnimationBackKeyEnabled) Director::I().Backkey().SetDisabled(this);
  if (IsPressEnabled()) StartRoutine(OnPressRoutine());
}

void CommonButton::PointerUp(const PointerEvent& event) {
  // After a long press without repeats the flag is already clear, so the release is no click. The
  // beep answers only a disabled button, and not the end of a drag.
  if (std::exchange(isDown, false)) {
    OnClick();
    upCallback();
  } else if (!IsEnable() && !event.isDragging) {
    PlaySe(SeDefine::CommonButtonBeep);
  }
}

void CommonButton::OnClick() {
  PlaySe(se);
  // A release that ends a rapid run comes through here too and must not count as a click.
  if (isRapid) return buttonAnimator->SetBool(IsRapidAnimationName, false);
  // Nothing would release the cover of a button whose routine cannot run.
  if (!GetNode().IsActiveInHierarchy()) return;
  if (isCover) Director::I().Overlay().SetEnableCover(this);
  buttonAnimator->SetTrigger(TrgClickAnimationName);
  StartRoutine(OnClickRoutine());
}

Task<> CommonButton::OnClickRoutine() {
  co_await WaitUntil([this] { return buttonAnimator->IsIn(ClickAnimationState); });
  buttonAnimator->SetBool(IsDownAnimationName, false);
  co_await NextFrame();
  co_await WaitUntil([this] { return buttonAnimator->IsIn(StayAnimationState); });
  ReleaseBackKey();
  Director::I().Overlay().ResetEnableCover(this);
  // Comes after the back key and cover are released, so a callback that blocks them again is not
  // undone by this routine.
  clickCallback();
}

Task<> CommonButton::OnPressRoutine() {
  // With a press time of 0.5 seconds and frames of 0.25 the press fires after two frames. A press
  // time of 0 fires at once.
  for (float held = 0; held < pressTime; held += Time::Delta()) {
    co_await NextFrame();
    if (!isDown) co_return;
  }
  FirePress();
  if (!isRapidEnabled) co_return CancelTouch();

  co_await NextFrame();
  isRapid = true;
  buttonAnimator->SetBool(IsRapidAnimationName, true);
  buttonAnimator->SetBool(IsDownAnimationName, false);
  for (float timer = 0; isDown && IsEnable();) {
    timer += Time::Delta();
    if (timer >= RapidTime) {
      // The remainder is dropped, so a slow frame gives one repeat and not several.
      timer = 0;
      FirePress();
    }
    co_await NextFrame();
  }
  buttonAnimator->SetBool(IsRapidAnimationName, false);
  CancelTouch();
  // After a release PointerUp has already cleared isDown and CancelTouch returns early, so the
  // back key would stay disabled without this call.
  ReleaseBackKey();
  rapidEndCallback();
}

void CommonButton::FirePress() {
  PlaySe(se);
  pressCallback();
}

void CommonButton::CancelTouch() {
  if (!std::exchange(isDown, false)) return;
  buttonAnimator->SetBool(IsDownAnimationName, false);
  ReleaseBackKey();
}

void CommonButton::PlaySe(SeDefine sound) const {
  if (isSe) Director::I().Sound().PlayUISe(sound);
}

void CommonButton::ReleaseBackKey() const {
  if (!isAnimationBackKeyEnabled) Director::I().Backkey().ResetDisabled(this);
}

void CommonButton::Fields(FieldList& field) {
  field("buttonAnimator", buttonAnimator);
  field("buttonText", buttonText, Optional{});
  field("buttonBackImage", buttonBackImage);
  field("se", se);
  field("isSe", isSe);
  field("isEnable", isEnable);
  field("isCover", isCover);
  field("isAnimationBackKeyEnabled", isAnimationBackKeyEnabled);
}

// A button switched off in mid-click may not reach the end of its routine, so the back key and the
// cover are released here. The Director may already be gone by then, hence the test.
void CommonButton::Disabled() {
  isDown = false;
  if (Director::IsNull()) return;
  Director::I().Backkey().ResetDisabled(this);
  Director::I().Overlay().ResetEnableCover(this);
}

}  // namespace Vessil
