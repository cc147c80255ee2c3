#pragma once

#include <string>

#include "core/Namespaces.h"
#include "core/define/SeDefine.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"

namespace Vessil {

/// The button of every screen, written `<Button>` in layouts. A tap plays a sound and an animation, and runs the click
/// action once that has finished; all input is covered meanwhile, which is what rules out double clicks. A long press
/// fires the press action, once or rapidly. A disabled button beeps, and its look is its owner's business.
class CommonButton : public Component, public PressHandler, public HoverHandler {
 public:
  static constexpr float DefaultPressTime = 0.3f;
  static constexpr float RapidTime = 0.04f;

  virtual bool IsEnable() const { return isEnable; }
  virtual void SetIsEnable(bool value) { isEnable = value; }

  virtual void SetClick(Action<> clickAction) { clickCallback = std::move(clickAction); }
  /// Runs at every release that was not cancelled.
  virtual void SetUp(Action<> upAction) { upCallback = std::move(upAction); }
  void SetPress(float time, Action<> pressAction, bool isRapidEnabled = false, Action<> rapidEndAction = {});
  void SetPress(Action<> pressAction, bool isRapidEnabled = false, Action<> rapidEndAction = {});
  const Action<>& ClickCallback() const { return clickCallback; }
  const Action<>& UpCallback() const { return upCallback; }
  const Action<>& PressCallback() const { return pressCallback; }
  const Action<>& RapidEndCallback() const { return rapidEndCallback; }

  // These three do nothing without a label.
  virtual void SetText(std::string text);
  virtual void SetRichText(std::string text);
  virtual void SetTextColor(Color color);
  // The background.
  virtual void SetGrey(bool isGrey);
  void SetColor(Color color);
  void SetSprite(const Sprite* sprite);

  void SetSE(SeDefine value) { se = value; }
  bool IsSe() const { return isSe; }
  void SetIsSe(bool value) { isSe = value; }
  bool IsPressEnabled() const { return pressTime > 0 && isPressEnabled; }
  void SetIsPressEnabled(bool value) { isPressEnabled = value; }
  bool IsRapidEnabled() const { return isRapidEnabled; }
  void SetIsRapidEnabled(bool value) { isRapidEnabled = value; }
  bool IsCover() const { return isCover; }
  void SetIsCover(bool value) { isCover = value; }
  /// Whether the back key works while the button is held or animating.
  bool IsAnimationBackKeyEnabled() const { return isAnimationBackKeyEnabled; }
  void SetIsAnimationBackKeyEnabled(bool value) { isAnimationBackKeyEnabled = value; }

  virtual void OnClick();
  /// Ends a held touch so that its release does nothing.
  void CancelTouch();

  void PointerDown(const PointerEvent& event) override;
  void PointerUp(const PointerEvent& event) override;
  void PointerExit(const PointerEvent&) override { CancelTouch(); }
  void Fields(FieldList& field) override;
  void FocusChanged(bool) override { CancelTouch(); }
  void PauseChanged(bool) override { CancelTouch(); }
  void Disabled() override;

 protected:
  static constexpr auto IsRapidAnimationName = "isRapid", IsDownAnimationName = "isDown";
  static constexpr auto TrgClickAnimationName = "trgClick";
  static constexpr auto ClickAnimationState = "Base Layer.Click", StayAnimationState = "Base Layer.Stay";

  virtual Task<> OnPressRoutine();
  virtual Task<> OnClickRoutine();
  void PlaySe(SeDefine sound) const;
  void ReleaseBackKey() const;

  Animator* buttonAnimator = nullptr;
  TextEx* buttonText = nullptr;
  Image* buttonBackImage = nullptr;
  SeDefine se = SeDefine::CommonButtonOk;
  bool isSe = true, isRapid = false, isEnable = true, isPressEnabled = true, isDown = false;
  float pressTime = 0;  ///< Seconds; 0 for no long press.
  Action<> upCallback, clickCallback, pressCallback, rapidEndCallback;

 private:
  void FirePress();

  bool isRapidEnabled = false, isCover = true, isAnimationBackKeyEnabled = false;
};

}  // namespace Vessil
