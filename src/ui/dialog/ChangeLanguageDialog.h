/*
 * Declares a dialog that pairs each language with its layout button in one table, which drives the
 * wiring, the field names and the highlighting. `Initialize` has to run once the fields are filled
 * and before the player can tap, because it follows every button pointer.
 */
#pragma once

#include <array>

#include "core/localization/LocalizeType.h"
#include "ui/Forward.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil {

/// Lets the player pick a display language. It only reports the choice: applying it, and closing, are the caller's.
class ChangeLanguageDialog : public BaseDialog {
 public:
  void Initialize();
  using BaseDialog::OpenDialog;
  // The inherited overload without arguments keeps the previous selection and action.
  void OpenDialog(LocalizeType localizeType, Action<LocalizeType> onDecided);
  void SetSelectLocalize(LocalizeType localizeType);

  void Fields(FieldList& field) override;

 private:
  struct Choice {
    LocalizeType language;
    const char* field;
    CommonScrollButton* button = nullptr;
  };

  void SetButton(CommonScrollButton& button, LocalizeType buttonLocalize) const;

  // The size must match the number of rows: with fewer rows, the leftover entries would have a
  // null field name and a null button.
  std::array<Choice, 13> choices{{
      {LocalizeType::Japanese, "japaneseButton"},
      {LocalizeType::English, "englishButton"},
      {LocalizeType::Korean, "koreanButton"},
      {LocalizeType::TraditionalChinese, "traditionalChineseButton"},
      {LocalizeType::SimplifiedChinese, "simplifiedChineseButton"},
      {LocalizeType::Spanish, "spanishButton"},
      {LocalizeType::French, "frenchButton"},
      {LocalizeType::Portuguese, "portugueseButton"},
      {LocalizeType::German, "germanButton"},
      {LocalizeType::Italian, "italianButton"},
      {LocalizeType::Vietnamese, "vietnameseButton"},
      {LocalizeType::Thai, "thaiButton"},
      {LocalizeType::Indonesian, "indonesianButton"},
  }};
  const Sprite* selectFrameSprite = nullptr;
  const Sprite* noneSelectFrameSprite = nullptr;
  CommonScrollButton* decisionButton = nullptr;
  // `None` has no row in the table, so with it no button is highlighted.
  LocalizeType selectLocalize = LocalizeType::None;
  Action<LocalizeType> onDecision;
};

}  // namespace Vessil
