/*
 * Runs a switch whose state changes at once while its knob follows. A tap either reports the
 * present state or flips it and starts a short slide, which blocks input and the back key and
 * reports at the end. Disabling puts the knob where the state says and lifts the block.
 */
#include "ui/button/SliderButton.h"

#include "core/Director.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Gauge.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil {

void SliderButton::SetOn(bool value) {
  isOn = value;
  slider->SetValue(value ? 1 : 0);
}

void SliderButton::SetOnSlider(bool value) {
  isOn = value;
  StartRoutine(SliderAnimation(value));
}

Task<> SliderButton::SliderAnimation(bool value) {
  // The knob decides here, not `isOn`, which the caller has already changed.
  if (value == (slider->Value() >= 1)) co_return;
  Director::I().Overlay().SetEnableCover(this);
  Director::I().Backkey().SetDisabled(this);
  const float end = value ? 1 : 0;
  for (float time = Time::UnscaledDelta(); time < AnimationTime; time += Time::UnscaledDelta()) {
    // Starts fast and slows towards the end. Halfway, at 0.05 s, `left` is -0.5 and the progress
    // 0.75, so the knob is at 0.75 when switching on and at 0.25 when switching off.
    const float left = time / AnimationTime - 1;
    slider->SetValue(Lerp(1 - end, end, 1 - left * left));
    co_await NextFrame();
  }
  // The loop stops short of the end, so the exact value is set here; the next call's check for 1
  // relies on it.
  slider->SetValue(end);
  ReleaseInput();
  onClickButton(isOn);
}

void SliderButton::ReleaseInput() const {
  Director::I().Overlay().ResetEnableCover(this);
  Director::I().Backkey().ResetDisabled(this);
}

void SliderButton::Fields(FieldList& field) {
  field("button", button);
  field("slider", slider);
  field("isNormalButton", isNormalButton);
}

void SliderButton::Started() {
  button->OnClick.Subscribe(this, [this] { isNormalButton ? onClickButton(isOn) : SetOnSlider(!isOn); });
}

void SliderButton::Disabled() {
  SetOn(isOn);
  if (!Director::IsNull()) ReleaseInput();
}

}  // namespace Vessil
