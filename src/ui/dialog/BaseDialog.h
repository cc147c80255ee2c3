#pragma once

#include "core/Namespaces.h"
#include "core/define/SeDefine.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"

namespace Vessil {

/// Base of every dialog and panel, written `<Dialog>` in layouts. It owns the opening and the closing: the animation,
/// the sounds, the back-key entry, the blocking of input meanwhile, and the callbacks after. A closed dialog is
/// inactive. One that is deactivated, alone or with its parent, is closed without its close action.
class BaseDialog : public Component {
 public:
  virtual void OpenDialog();
  /// Closing a closed dialog only runs the close action.
  virtual void CloseDialog();
  /// Opens with no animation or sound.
  void ShowAtOnce();
  /// Closes with no animation, sound or close action.
  void HideAtOnce();
  /// The close button and the close area.
  virtual void OnClickCloseButton() { CloseDialog(); }

  virtual void SetOpenAction(Action<> action) { openCallback = std::move(action); }
  virtual void SetCloseAction(Action<> action) { closeCallback = std::move(action); }
  virtual void OnOpenAction() { openCallback(); }
  virtual void OnCloseAction() { closeCallback(); }

  /// Shows or hides the close button, and makes the close area work or not.
  void SetActiveCloseButton(bool isActive);
  /// Without its backdrop a dialog lets taps through to what lies around it.
  void SetActiveBackdrop(bool isActive);
  void SetOpenDialogSe(SeDefine se) { dialogOpenSe = se; }
  bool IsSound() const { return isSound; }
  void SetIsSound(bool value) { isSound = value; }
  bool IsCover() const { return isCover; }
  void SetIsCover(bool value) { isCover = value; }
  bool IsBakckey() const { return isBakckey; }
  void SetIsBakckey(bool value) { isBakckey = value; }

  void Fields(FieldList& field) override;
  void Created() override;
  void Disabled() override;

 protected:
  static constexpr auto IsOpenAnimationName = "isOpen";
  static constexpr auto NoneAnimationState = "Base Layer.None", StayAnimationState = "Base Layer.Stay";

  virtual Task<> OnOpenRoutine();
  virtual Task<> OnCloseRoutine();
  /// Makes the close button and the close area run `action`.
  void SetCloseInput(const Action<>& action);
  /// Replaces the dialog's back-key entry.
  void SetBackKey(Action<> action);
  void RemoveBackKey();

  SeDefine dialogOpenSe = SeDefine::CommonDialogOpen;
  Animator* dialogAnimator = nullptr;
  Engine::Button* closeScreenButton = nullptr;
  CommonButton* closeButton = nullptr;
  Node* obj = nullptr;  ///< The content, and the owner of the back-key entry.
  TaskHandle routine;
  Action<> openCallback, closeCallback;

 private:
  void Activate();
  void Run(Task<> task);
  Task<> AwaitState(SeDefine se, const char* state);
  void ReleaseInput();

  bool isSound = true, isCover = true, isBakckey = true;
};

}  // namespace Vessil
