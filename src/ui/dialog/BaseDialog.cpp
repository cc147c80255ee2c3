/*
 * Takes a dialog through opening and closing. Both start a routine through `Run`, which sets the
 * animator going towards a state, blocks input until it is reached, then runs the matching action.
 * `ShowAtOnce` and `HideAtOnce` skip the routine. Cover and back-key blocks are held in the name
 * of the dialog, while the back-key entry belongs to `obj`, so the two are released separately.
 */
#include "ui/dialog/BaseDialog.h"

#include "core/Director.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Button.h"
#include "ui/button/CommonButton.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {

void BaseDialog::Activate() {
  GetNode().SetActive(true);
  obj->SetActive(true);
  dialogAnimator->SetBool(IsOpenAnimationName, true);
  // The back key calls `CloseDialog` directly, so an override of `OnClickCloseButton` does not see
  // it.
  if (isBakckey) Director::I().Backkey().AddBackKeyCallback(obj, Guard(this, [this] { CloseDialog(); }));
}

void BaseDialog::OpenDialog() {
  Activate();
  Run(OnOpenRoutine());
}

void BaseDialog::ShowAtOnce() {
  routine.Stop();
  Activate();
  dialogAnimator->Play(StayAnimationState);
  dialogAnimator->Update(0);
  // A routine stopped halfway never reaches its own release, so its block is lifted here.
  ReleaseInput();
  OnOpenAction();
}

void BaseDialog::HideAtOnce() {
  RemoveBackKey();
  GetNode().SetActive(false);
}

// An inactive dialog has no animation to wait for, so it goes straight to the close action.
void BaseDialog::CloseDialog() {
  if (GetNode().IsActiveInHierarchy()) {
    dialogAnimator->SetBool(IsOpenAnimationName, false);
    return Run(OnCloseRoutine());
  }
  HideAtOnce();
  OnCloseAction();
}

void BaseDialog::Run(Task<> task) {
  routine.Stop();
  // Before the routine, which ends at once, and releases the key, if the animator is there already.
  if (isBakckey && GetNode().IsActiveInHierarchy()) Director::I().Backkey().SetDisabled(this);
  // A task can finish inside `StartRoutine`, and its action may have opened the dialog again.
  // Storing the finished handle would then overwrite that of the newer run.
  if (const TaskHandle started = StartRoutine(std::move(task)); started.IsRunning()) routine = started;
}

Task<> BaseDialog::OnOpenRoutine() {
  co_await AwaitState(dialogOpenSe, StayAnimationState);
  OnOpenAction();
}

Task<> BaseDialog::OnCloseRoutine() {
  co_await AwaitState(SeDefine::CommonDialogClose, NoneAnimationState);
  GetNode().SetActive(false);
  obj->SetActive(false);
  // Comes last, so that an action which opens the dialog again is not undone by the deactivation
  // above.
  OnCloseAction();
}

Task<> BaseDialog::AwaitState(SeDefine se, const char* state) {
  if (isSound) Director::I().Sound().PlayUISe(se);
  if (isCover) Director::I().Overlay().SetEnableCover(this);
  co_await WaitUntil([this, state] { return dialogAnimator->IsIn(state); });
  ReleaseInput();
}

void BaseDialog::ReleaseInput() {
  Director::I().Overlay().ResetEnableCover(this);
  Director::I().Backkey().ResetDisabled(this);
}

void BaseDialog::SetActiveCloseButton(bool isActive) {
  if (closeButton) closeButton->GetNode().SetActive(isActive);
  if (closeScreenButton) closeScreenButton->SetInteractable(isActive);
}

void BaseDialog::SetActiveBackdrop(bool isActive) {
  if (closeScreenButton) closeScreenButton->GetNode().SetActive(isActive);
}

void BaseDialog::SetCloseInput(const Action<>& action) {
  if (closeButton) closeButton->SetClick(action);
  if (!closeScreenButton) return;
  // Subscriptions add up, so the old ones are cleared to leave a single action on the close area.
  closeScreenButton->OnClick.Clear();
  closeScreenButton->OnClick.Subscribe(this, action);
}

void BaseDialog::SetBackKey(Action<> action) {
  RemoveBackKey();
  Director::I().Backkey().AddBackKeyCallback(obj, std::move(action));
}

void BaseDialog::RemoveBackKey() { Director::I().Backkey().RemoveBackKeyCallback(obj); }

void BaseDialog::Fields(FieldList& field) {
  field("dialogOpenSe", dialogOpenSe);
  field("dialogAnimator", dialogAnimator);
  field("closeScreenButton", closeScreenButton, Optional{});
  field("closeButton", closeButton, Optional{});
  field("obj", obj);
  field("isSound", isSound);
  field("isCover", isCover);
  field("isBakckey", isBakckey);
}

void BaseDialog::Created() {
  SetCloseInput([this] { OnClickCloseButton(); });
}

void BaseDialog::Disabled() {
  if (Director::IsNull()) return;
  ReleaseInput();
  RemoveBackKey();
  // When a parent was switched off, the dialog's own node is still marked active. Clearing that
  // keeps the dialog from reappearing with its parent.
  if (!GetNode().IsActiveInHierarchy()) GetNode().SetActive(false);
}

}  // namespace Vessil
