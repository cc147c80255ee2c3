#pragma once

#include <string>
#include <vector>

#include "ui/Forward.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil {

/// The message dialog that `DialogManager` builds: a title or none, a body, and any number of buttons. It grows with
/// its text.
class StandardCommonDialog : public BaseDialog {
 public:
  void SetTitle(std::string text);
  void SetActiveTitle(bool isActive);
  /// Tags count if `isTextEx`; otherwise they are shown as typed.
  void SetContent(const std::string& text, bool isTextEx);
  void SetContent(bool isTextEx);

  CommonButton& AddButton(std::string buttonText, bool isYes, Action<> buttonCallback, bool isClose);
  CommonButton& AddButton(std::string buttonText, Action<> buttonCallback, bool isClose);
  /// Null if there is no such button.
  CommonButton* GetButton(int index) const;
  void SetFullScreenButton(Action<> buttonCallback);
  void SetActiveFullScreenButton(bool isActive);
  /// From now on the back key, the close area and the close button all run this.
  void SetAndroidBackKey(const Action<>& backKeyCallback);
  /// Runs after the close action.
  void SetStandardCloseAction(Action<> action) { standardCloseCallback = std::move(action); }

  void OpenDialog() override;
  void OnClickCloseButton() override;
  void OnCloseAction() override;
  void Fields(FieldList& field) override;

 private:
  TextEx* titleText = nullptr;
  TextEx* textExContentText = nullptr;
  TextEx* legacyContentText = nullptr;
  Column* verticalLayoutGroup = nullptr;
  CommonButton* commonButtonTemplate = nullptr;
  const Sprite* yesButtonSprite = nullptr;
  const Sprite* noButtonSprite = nullptr;
  Node* buttonRoot = nullptr;
  Engine::Button* fullScreenButton = nullptr;
  Node* title = nullptr;
  bool isAddNoButton = false;
  Action<> standardCloseCallback, addCloseAction;
  std::vector<CommonButton*> commonButtons;
};

}  // namespace Vessil
