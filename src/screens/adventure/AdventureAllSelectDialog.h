#pragma once

#include <vector>

#include "engine/widgets/Image.h"
#include "screens/adventure/AdventureComradeSelectDialog.h"

namespace Vessil::MainGame::UI {

/// An idle area in the send-all dialog, with its item and its comrades.
class AdventureAllSelectButton : public CommonButton {
 public:
  void SetData(const AdventureData& area, const PlayerDataManager& player);
  void Fields(FieldList& field) override;

 private:
  Image* stageIconImage = nullptr;
  std::vector<const Sprite*> stageSpriteList;
  TextEx* stageNameText = nullptr;
  Image* itemIconImage = nullptr;
  TextEx* itemNameText = nullptr;
  std::vector<AdventureComradeSelectButton*> adventureComradeSelectIconList;
  Node* overlapImage = nullptr;
};

/// Lists the idle areas, lets each be manned through the picker, and sends off all that are.
class AdventureAllSelectDialog : public BaseDialog {
 public:
  void Initialize(PlayerDataManager& player, Action<> onOkCallback);
  void OpenDialog() override;

  void Fields(FieldList& field) override;

 private:
  void Refresh();
  void Pick(AdventureData& area);

  SelectStatusButton* okButton = nullptr;
  std::vector<AdventureAllSelectButton*> adventureAllSelectButtonList;
  AdventureComradeSelectDialog* adventureComradeSelectDialog = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
