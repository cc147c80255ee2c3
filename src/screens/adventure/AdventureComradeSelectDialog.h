#pragma once

#include <vector>

#include "rules/PlayerDataManager.h"
#include "screens/adventure/AdventureComradeSelectButton.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// Picks the comrades of one area. Every tap is written to the area at once, so closing keeps the change.
class AdventureComradeSelectDialog : public BaseDialog {
 public:
  void Initialize(PlayerDataManager& player);
  using BaseDialog::OpenDialog;
  /// An open dialog only turns to that area.
  void OpenDialog(AdventureData& area, std::string_view okTerm, Action<> okAction);
  void Reflesh();
  /// The room above the dialog, in front of its backdrop.
  Node& BlackPanel() const { return *blackPanel; }

  void Fields(FieldList& field) override;

 private:
  void SetMember(int comradeId);

  Node* blackPanel = nullptr;
  TextEx* titleText = nullptr;
  SelectStatusButton* okButton = nullptr;
  std::vector<AdventureComradeSelectButton*> adventureComradeSelectButtonList;  ///< By comrade id.
  PlayerDataManager* playerDataManager = nullptr;
  AdventureData* adventureData = nullptr;
};

}  // namespace Vessil::MainGame::UI
