/*
 * Lays out a message dialog and decides what its buttons, back key and close button do. Texts and
 * buttons are set before opening, while the back key has to be set afterwards. Each added button
 * may become the action of the close button, and closing runs the caller's action before the
 * manager's cleanup.
 */
#include "ui/dialog/StandardCommonDialog.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/layout/LinearLayout.h"
#include "ui/button/CommonButton.h"
#include "ui/text/TextEx.h"

namespace Vessil {
namespace {

constexpr float PaddingUnderTitle = 70, PaddingWithoutTitle = 55, PaddingUnderButtons = 35;

}  // namespace

void StandardCommonDialog::SetTitle(std::string text) { titleText->SetRichText(std::move(text)); }

void StandardCommonDialog::SetActiveTitle(bool isActive) {
  title->SetActive(isActive);
  // Only the top inset changes, 70 with a title and 55 without, so a bottom inset set by
  // `AddButton` survives.
  Insets padding = verticalLayoutGroup->Padding();
  padding.top = isActive ? PaddingUnderTitle : PaddingWithoutTitle;
  verticalLayoutGroup->SetPadding(padding);
}

// Both text fields receive the text, so the other overload can switch between them later without
// being given it again.
void StandardCommonDialog::SetContent(const std::string& text, bool isTextEx) {
  textExContentText->SetRichText(text);
  legacyContentText->SetText(text);
  SetContent(isTextEx);
}

void StandardCommonDialog::SetContent(bool isTextEx) {
  textExContentText->GetNode().SetActive(isTextEx);
  legacyContentText->GetNode().SetActive(!isTextEx);
}

CommonButton& StandardCommonDialog::AddButton(std::string buttonText, bool isYes, Action<> buttonCallback,
                                              bool isClose) {
  CommonButton& button = Instantiate(*commonButtonTemplate, *buttonRoot);
  button.GetNode().SetName(isYes ? "yesButton" : "noButton");
  button.GetNode().SetActive(true);
  button.SetText(std::move(buttonText));
  button.SetSprite(isYes ? yesButtonSprite : noButtonSprite);
  button.SetClick([this, buttonCallback, isClose] {
    // The callback runs first, since closing can end with this dialog's destruction.
    buttonCallback();
    if (isClose) CloseDialog();
  });
  // The close button takes over the first "no" button, or the latest button while there is no
  // "no". Adding "yes" then "no" gives "no"; adding "yes" twice gives the second. The flag is
  // updated afterwards, so that the first "no" itself is still stored.
  if (!isAddNoButton) addCloseAction = button.ClickCallback();
  isAddNoButton = isAddNoButton || !isYes;

  buttonRoot->SetActive(true);
  Insets padding = verticalLayoutGroup->Padding();
  padding.bottom = PaddingUnderButtons;
  verticalLayoutGroup->SetPadding(padding);
  return *commonButtons.emplace_back(&button);
}

CommonButton& StandardCommonDialog::AddButton(std::string buttonText, Action<> buttonCallback, bool isClose) {
  return AddButton(std::move(buttonText), true, std::move(buttonCallback), isClose);
}

CommonButton* StandardCommonDialog::GetButton(int index) const {
  return index >= 0 && index < std::ssize(commonButtons) ? commonButtons[index] : nullptr;
}

void StandardCommonDialog::SetFullScreenButton(Action<> buttonCallback) {
  // Clearing first keeps a single handler, so setting the action again replaces it.
  fullScreenButton->OnClick.Clear();
  fullScreenButton->OnClick.Subscribe(this, std::move(buttonCallback));
}

void StandardCommonDialog::SetActiveFullScreenButton(bool isActive) { fullScreenButton->GetNode().SetActive(isActive); }

void StandardCommonDialog::SetAndroidBackKey(const Action<>& backKeyCallback) {
  SetBackKey(backKeyCallback);
  SetCloseInput(backKeyCallback);
}

void StandardCommonDialog::OpenDialog() {
  BaseDialog::OpenDialog();
  // A back key set before opening would be lost here, so callers use `SetAndroidBackKey` after
  // this.
  RemoveBackKey();
}

void StandardCommonDialog::OnClickCloseButton() {
  // The dialog closes after this even if the button behind the action was added with `isClose`
  // false.
  addCloseAction();
  CloseDialog();
}

void StandardCommonDialog::OnCloseAction() {
  closeCallback();
  // Comes last because the manager's action destroys the dialog's node.
  standardCloseCallback();
}

void StandardCommonDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("titleText", titleText);
  field("textExContentText", textExContentText);
  field("legacyContentText", legacyContentText);
  field("verticalLayoutGroup", verticalLayoutGroup);
  field("commonButtonTemplate", commonButtonTemplate);
  field("yesButtonSprite", yesButtonSprite);
  field("noButtonSprite", noButtonSprite);
  field("buttonRoot", buttonRoot);
  field("fullScreenButton", fullScreenButton);
  field("ribbon", title);
}

}  // namespace Vessil
