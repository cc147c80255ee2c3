/*
 * Keeps one language selected among a row of buttons and hands it to the caller on decision. A tap
 * on a language only moves the selection and redraws every button; the decision button passes the
 * current selection on and leaves the dialog open.
 */
#include "ui/dialog/ChangeLanguageDialog.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "ui/button/CommonScrollButton.h"

namespace Vessil {

void ChangeLanguageDialog::Initialize() {
  for (const Choice& choice : choices) {
    choice.button->SetClick([this, language = choice.language] { SetSelectLocalize(language); });
  }
  decisionButton->SetClick([this] { onDecision(selectLocalize); });
}

void ChangeLanguageDialog::OpenDialog(LocalizeType localizeType, Action<LocalizeType> onDecided) {
  onDecision = std::move(onDecided);
  // Selected before opening, so that the right frame shows from the start of the animation.
  SetSelectLocalize(localizeType);
  OpenDialog();
}

void ChangeLanguageDialog::SetSelectLocalize(LocalizeType localizeType) {
  selectLocalize = localizeType;
  for (const Choice& choice : choices) SetButton(*choice.button, choice.language);
}

void ChangeLanguageDialog::SetButton(CommonScrollButton& button, LocalizeType buttonLocalize) const {
  const bool isSelected = buttonLocalize == selectLocalize;
  // The selected language is disabled, so tapping it again does not run its click action.
  button.SetIsEnable(!isSelected);
  button.SetSprite(isSelected ? selectFrameSprite : noneSelectFrameSprite);
}

void ChangeLanguageDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  for (Choice& choice : choices) field(choice.field, choice.button);
  field("selectFrameSprite", selectFrameSprite);
  field("noneSelectFrameSprite", noneSelectFrameSprite);
  field("decisionButton", decisionButton);
}

}  // namespace Vessil
