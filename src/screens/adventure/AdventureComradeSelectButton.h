#pragma once

#include "mainscreen/rewards/icons/ComradeIcon.h"
#include "rules/adventures/AdventureData.h"
#include "rules/comrades/ComradeStatusData.h"
#include "ui/button/CommonButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// A comrade in the picker: whether it is free to go to an area, and how well that suits it.
class AdventureComradeSelectButton : public CommonButton {
 public:
  /// `beyond` is the area that the comrade is assigned to, if any.
  void SetAdventure(const ComradeStatusData& comrade, const AdventureData& setting, const AdventureData* beyond);
  /// Only the portrait, and how well the area suits it.
  void SetIcon(const ComradeStatusData& comrade, int areaId);

  void Fields(FieldList& field) override;

 private:
  void StatusUpdate(const ComradeStatusData& comrade);

  ComradeIcon* comradeIcon = nullptr;
  Node* shadow = nullptr;  ///< Whoever is going lies flat in the frame.
  Node* upIcon = nullptr;
  Node* downIcon = nullptr;
  Node* marks = nullptr;  ///< Holds all that follows.
  Node* blackOverCover = nullptr;
  TextEx* adventureText = nullptr;
  Node* lockImage = nullptr;
  TextEx* levelText = nullptr;
  TextEx* evoText = nullptr;
  TextEx* setNowText = nullptr;
  Node* setFrame = nullptr;
};

}  // namespace Vessil::MainGame::UI
