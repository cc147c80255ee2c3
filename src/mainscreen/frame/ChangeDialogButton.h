#pragma once

#include "core/define/ReleaseRule.h"
#include "mainscreen/Forward.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// A tab of a channel, written `<Tab>` in layouts. It is hidden, locked or usable, and opens up by itself when its rule
/// comes to be met.
class ChangeDialogButton : public CommonButton {
 public:
  void Initialize() { SetLock(false); }
  /// Until the rule is met the tab is hidden, or with `isShownLocked` says what it takes when it is tapped.
  void Initialize(const PlayerDataManager& player, const ReleaseRule& rule, bool isShownLocked);
  void Initialize(const PlayerDataManager& player, ReleaseRequestType type, float value, bool isShownLocked) {
    Initialize(player, {type, value}, isShownLocked);
  }

  bool IsLock() const { return isLock; }
  void SetLock(bool value);
  bool IsActive() const { return isActive; }
  void SetActive(bool value);
  bool IsUsable() const { return isActive && !isLock; }
  bool IsSelect() const { return isSelect; }
  void SetSelect(bool value);
  void FadeOutColor();
  /// Runs when the tab is pressed, before it becomes the selected one.
  void SetColorChange(Action<> callback) { onColorChange = std::move(callback); }
  /// Null if it has none.
  NoticeIcon* Badge() const { return noticeIcon; }

  bool IsEnable() const override { return CommonButton::IsEnable() && IsUsable(); }
  void OnClick() override;
  void Fields(FieldList& field) override;
  void Enabled() override;

 private:
  void FadeInColor();
  /// The clips only flash over these colours, so the tab is right whether or not they run.
  void PaintAtRest();
  void SetTextAnimation();
  void LockBadge();

  GradationController* gradation = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  Engine::Button* lockButton = nullptr;
  Animator* textAnimator = nullptr;
  bool isSelect = false, isActive = true, isLock = false;
  Action<> onColorChange;
};

}  // namespace Vessil::MainGame::UI
