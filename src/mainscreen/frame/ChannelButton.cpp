/*
 * Runs a button that rises when its channel opens and sinks when it closes. A tap on a lowered
 * button goes through the base class, and the clip then calls `OnAnimatorClick`, which selects the
 * button and runs the callback; a tap on a raised one runs the callback at once and lowers it. The
 * owner can also force either position, skipping the callback. `isSelect` is shared by all these
 * paths and guards each against repeats, while the routines let go of the back key and the cover
 * when the animation settles.
 */
#include "mainscreen/frame/ChannelButton.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "data/release/MainGameDefine.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/animation/Animator.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "rules/PlayerDataManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto UpAnimationName = "ChannelButtonUp", TrgDownAnimationName = "trgDown";
constexpr auto ChannelButtonUpStayAnimationState = "Base Layer.ChannelButtonUpStay";
constexpr auto ChannelButtonDownAnimationState = "Base Layer.ChannelButtonDown";
constexpr Color LockedTint{0.5f, 0.5f, 0.5f, 1};

/// Any one of them unlocks the channel.
std::vector<ReleaseRule> RulesOf(ChannelType type) {
  using namespace ReleaseContentDefine;
  switch (type) {
    case ChannelType::HeroStatus: return {WeaponContent()};
    case ChannelType::Dungeon: return {DungeonContent()};
    case ChannelType::ComradeStatus: return {ComradeContent(), GuardianContent()};
    case ChannelType::Shop: return {GachaContentList().at(GachaType::WeaponArmor)};
    case ChannelType::Other: return {TrainingContent(), LabContent()};
    default: return {ReleaseRule{}};
  }
}

std::string LockText(ChannelType type) {
  const std::vector<ReleaseRule> rules = RulesOf(type);
  // Only `Other` quotes two rules, so its list in `RulesOf` must keep at least two entries; the
  // indexing below is unchecked.
  if (type != ChannelType::Other) return MainGameDefine::GetReleaseText(rules[0]);
  using Localization::GetText;
  const std::string either = Format(GetText("Common/EitherOf"), MainGameDefine::GetReleaseText(rules[0], false),
                                    MainGameDefine::GetReleaseText(rules[1], false));
  return Format(GetText("Common/ReleaseRequest"), either);
}

}  // namespace

void ChannelButton::Initialize(const PlayerDataManager& player) {
  lockButton->OnClick.Clear();
  lockButton->OnClick.Subscribe(
      this, [this] { NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::LockContent, LockText(channelType)); });
  const std::vector<ReleaseRule> rules = RulesOf(channelType);
  SetLock(!player.IsReleaseOr(rules));
  // Uses the same list as the test above, so the button unlocks under the condition that kept it
  // locked.
  if (isLock) player.ReleaseCallback(rules, this, [this] { SetLock(false); });
}

void ChannelButton::SetLock(bool value) {
  isLock = value;
  image->GetNode().SetActive(!IsLock());
  lockIcon->SetActive(IsLock());
  lockButton->GetNode().SetActive(IsLock());
  if (noticeIcon) noticeIcon->SetLock(IsLock());
  for (Image* half : {topImage, bottomImage}) half->SetColor(IsLock() ? LockedTint : Color::White());
}

void ChannelButton::OnClick() {
  if (!isSelect) return CommonButton::OnClick();
  buttonAnimator->SetBool(IsDownAnimationName, false);
  clickCallback();
  // In the bar, the callback for the present channel has already lowered this button through
  // `ChangeChannel`; `ButtonDown` then finds `isSelect` false and returns.
  ButtonDown();
}

// Waits for the click clip to start, then for the button to settle, and only then releases the
// input.
Task<> ChannelButton::OnClickRoutine() {
  co_await WaitUntil([this] { return buttonAnimator->IsIn(ClickAnimationState); });
  buttonAnimator->SetBool(IsDownAnimationName, false);
  // The game may force the button down before it is all the way up.
  co_await WaitUntil([this] {
    return buttonAnimator->IsIn(ChannelButtonUpStayAnimationState) || buttonAnimator->IsIn(StayAnimationState);
  });
  ReleaseInput();
}

void ChannelButton::OnAnimatorClick() {
  // Set before the callback, because the callback may switch the channel straight off again.
  // `ButtonDown` then finds the button selected and can lower it, and `ShowSelection` paints the
  // final state.
  isSelect = true;
  clickCallback();
  ShowSelection();
}

void ChannelButton::ButtonDown() {
  if (!std::exchange(isSelect, false)) return;
  ShowSelection();
  // Nothing would release the input of a button whose routine cannot run.
  if (!GetNode().IsActiveInHierarchy()) return;
  // Both holds are registered under `this` and end in `ReleaseInput`, which `DownRoutine` reaches
  // once the button is at rest or has been selected again.
  if (!IsAnimationBackKeyEnabled()) Director::I().Backkey().SetDisabled(this);
  if (IsCover()) Director::I().Overlay().SetEnableCover(this);
  buttonAnimator->SetTrigger(TrgDownAnimationName);
  StartRoutine(DownRoutine());
}

Task<> ChannelButton::DownRoutine() {
  // It may also be forced up again meanwhile.
  co_await WaitUntil([this] { return isSelect || buttonAnimator->IsIn(ChannelButtonDownAnimationState); });
  // The wait above sees the sinking clip begin, this one sees it end. Waiting for the rest state
  // alone might succeed before the trigger has taken effect.
  co_await WaitUntil([this] { return isSelect || buttonAnimator->IsIn(StayAnimationState); });
  ReleaseInput();
}

void ChannelButton::ForceButtonDown() {
  if (!std::exchange(isSelect, false)) return;
  // Must precede `SetTrigger`, since it clears that same trigger.
  ResetAnimatorInput();
  buttonAnimator->SetTrigger(TrgDownAnimationName);
  ShowSelection();
}

void ChannelButton::ForceClickStatus() {
  if (std::exchange(isSelect, true)) return;
  ResetAnimatorInput();
  // A click that is under way will never reach its clip now.
  StopAllRoutines();
  CancelTouch();
  // The routines just stopped can no longer do this, so without it the back key and the cover
  // could stay held.
  ReleaseInput();
  buttonAnimator->Play(UpAnimationName);
  ShowSelection();
}

// Triggers stay set until a transition uses them; a leftover down trigger would sink a button that
// has just been forced up.
void ChannelButton::ResetAnimatorInput() {
  for (const char* trigger : {TrgDownAnimationName, TrgClickAnimationName}) buttonAnimator->ResetTrigger(trigger);
  for (const char* flag : {IsRapidAnimationName, IsDownAnimationName}) buttonAnimator->SetBool(flag, false);
}

void ChannelButton::ReleaseInput() {
  ReleaseBackKey();
  Director::I().Overlay().ResetEnableCover(this);
}

void ChannelButton::ShowSelection() {
  topImage->SetSprite(isSelect ? onTopSprite : offTopSprite);
  bottomImage->SetSprite(isSelect ? onBottomSprite : offBottomSprite);
  arrowIcon->SetActive(isSelect);
}

void ChannelButton::ClipMethods(ClipMethodList& method) {
  // The name must match the event in the animation clip, or a tap would never select the button.
  method("OnAnimatorClick", [this] { OnAnimatorClick(); });
}

void ChannelButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("channelType", channelType);
  field("image", image);
  field("lockIcon", lockIcon);
  field("lockButton", lockButton);
  field("noticeIcon", noticeIcon, Optional{});
  field("topImage", topImage);
  field("offTopSprite", offTopSprite);
  field("onTopSprite", onTopSprite);
  field("bottomImage", bottomImage);
  field("offBottomSprite", offBottomSprite);
  field("onBottomSprite", onBottomSprite);
  field("arrowIcon", arrowIcon);
}

}  // namespace Vessil::MainGame::UI
