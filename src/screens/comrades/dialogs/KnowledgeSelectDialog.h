#pragma once

#include <vector>

#include "mainscreen/Forward.h"
#include "screens/comrades/dialogs/KnowledgeSelectButton.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// One of the two places for a chosen knowledge.
class EquipKnowledgeData : public Component {
 public:
  /// No sprite empties it.
  void SetData(int knowledgeIndex, const Sprite* sprite, bool isAnimation);
  int Index() const { return index; }

  void Fields(FieldList& field) override;

 private:
  Image *iconImage = nullptr, *animationIconImage = nullptr;
  Animator* iconAnimator = nullptr;
  int index = ComradeStatusData::NoneSelect;
};

/// Where the player chooses which knowledges of a comrade are in effect. A choice counts at once; the close button and
/// the backdrop take it back, while OK and the back key keep it.
class KnowledgeSelectDialog : public BaseDialog {
 public:
  void Initialize(Action<> onOkButton);
  void OpenDialog(ComradeStatusData& data);
  void OnClickCloseButton() override;

  /// By knowledge index.
  const std::vector<KnowledgeSelectButton*>& SelectButtonList() const { return totalSelectButtonList; }
  CommonButton& OkButton() const { return *okButton; }

  void Fields(FieldList& field) override;

 private:
  using BaseDialog::OpenDialog;

  void SetButtons();
  void SetInnocenceIcons();
  void SetEquipIcon(bool isAnimation);
  void OnClickButton(const KnowledgeSelectButton& button);

  CharacterFigure* figure = nullptr;
  std::vector<Image*> innocenceIconList;  ///< The first is the pattern of further ones.
  std::vector<EquipKnowledgeData*> equipKnowledgeDataList;
  KnowledgeSelectButton* buttonTemplate = nullptr;
  Node *innocenceIconParent = nullptr, *innocenceButtonParent = nullptr, *otherButtonParent = nullptr;
  CommonButton* okButton = nullptr;
  KnowledgeSprites elements;

  ComradeStatusData* statusData = nullptr;
  std::vector<int> lastIndexList;
  std::vector<KnowledgeSelectButton*> buttonPool, totalSelectButtonList;
};

}  // namespace Vessil::MainGame::UI
