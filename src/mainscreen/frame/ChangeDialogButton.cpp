/*
 * Drives a tab's three independent states: shown, locked and selected. Being shown and locked
 * decides whether the tab is usable and whether its badge is held back, while selection decides
 * its colours and animations. A tap first runs the callback that lets the owner fade out the old
 * tab, then selects this one. Colours are set directly on each change, and clips are played only
 * while the tab is active.
 */
#include "mainscreen/frame/ChangeDialogButton.h"

#include "data/release/MainGameDefine.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "rules/PlayerDataManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/decoration/GradationController.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr Color SelectColor1{76 / 255.f, 195 / 255.f, 1, 1}, SelectColor2{102 / 255.f, 229 / 255.f, 1, 1};
constexpr Color DefaultColor{86 / 255.f, 156 / 255.f, 191 / 255.f, 1};
constexpr auto FadeInColorAnimationName = "FadeInColor", TrgColorAnimationName = "trgColor";

}  // namespace

void ChangeDialogButton::Initialize(const PlayerDataManager& player, const ReleaseRule& rule, bool isShownLocked) {
  const bool isReleased = player.IsRelease(rule);
  // With the rule unmet, `isShownLocked` true gives a visible locked tab, and false gives a hidden
  // one that is not locked. With the rule met, the tab is visible and unlocked either way.
  SetLock(isShownLocked && !isReleased);
  SetActive(isShownLocked || isReleased);
  if (isReleased) return;

  lockButton->OnClick.Clear();
  lockButton->OnClick.Subscribe(this, [this, text = MainGameDefine::GetReleaseText(rule)] {
    NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::LockContent, text);
  });
  // Undoes just the state chosen above: a locked tab is unlocked, a hidden one is shown.
  player.ReleaseCallback(rule, this, [this, isShownLocked] { isShownLocked ? SetLock(false) : SetActive(true); });
}

void ChangeDialogButton::SetLock(bool value) {
  isLock = value;
  lockButton->GetNode().SetActive(isLock);
  if (buttonText) buttonText->GetNode().SetActive(!isLock);
  LockBadge();
  SetTextAnimation();
}

void ChangeDialogButton::SetActive(bool value) {
  isActive = value;
  GetNode().SetActive(isActive);
  LockBadge();
}

void ChangeDialogButton::LockBadge() {
  if (noticeIcon) noticeIcon->SetLock(!IsUsable());
}

void ChangeDialogButton::SetSelect(bool value) {
  // `exchange` returns the old value, so selecting a selected tab again does not restart its clip.
  if (std::exchange(isSelect, value) == value) return;
  if (!isSelect) return FadeOutColor();
  FadeInColor();
}

void ChangeDialogButton::FadeInColor() {
  isSelect = true;
  PaintAtRest();
  if (buttonAnimator->IsActiveAndEnabled()) {
    // A fade-out trigger that is still pending would otherwise fire during the fade-in.
    buttonAnimator->ResetTrigger(TrgColorAnimationName);
    buttonAnimator->Play(FadeInColorAnimationName);
  }
  SetTextAnimation();
}

void ChangeDialogButton::FadeOutColor() {
  isSelect = false;
  PaintAtRest();
  if (buttonAnimator->IsActiveAndEnabled()) buttonAnimator->SetTrigger(TrgColorAnimationName);
  SetTextAnimation();
}

void ChangeDialogButton::PaintAtRest() {
  isSelect ? gradation->SetColor(SelectColor1, SelectColor2) : gradation->SetColor(DefaultColor);
}

void ChangeDialogButton::SetTextAnimation() {
  if (GetNode().IsActiveInHierarchy()) textAnimator->Play(isSelect ? "Move" : "Stay");
}

void ChangeDialogButton::OnClick() {
  CommonButton::OnClick();
  if (isRapid) return;
  // Must come before `FadeInColor`: `ChannelPanel` fades out the tab of its present page here, and
  // if that is this very tab, the reverse order would leave it unselected.
  onColorChange();
  FadeInColor();
}

void ChangeDialogButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("gradation", gradation);
  field("noticeIcon", noticeIcon, Optional{});
  field("lockButton", lockButton);
  field("textAnimator", textAnimator);
}

// Selection may have changed while the tab was inactive, when the clips are skipped, so both looks
// are applied again.
void ChangeDialogButton::Enabled() {
  PaintAtRest();
  SetTextAnimation();
}

}  // namespace Vessil::MainGame::UI
