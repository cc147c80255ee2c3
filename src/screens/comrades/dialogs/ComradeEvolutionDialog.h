#pragma once

#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "screens/comrades/dialogs/KnowledgeSelectButton.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// What a comrade's next evolution brings, with the new form as a silhouette, and the way into its quest.
class ComradeEvolutionDialog : public BaseDialog {
 public:
  void Initialize(Action<> onStartQuest);
  /// Does nothing for a comrade that has no evolution left.
  void OpenDialog(const ComradeStatusData& comrade);

  void Fields(FieldList& field) override;

 private:
  using BaseDialog::OpenDialog;

  void SetData(const ComradeStatusData& comrade);
  void LoadNextForm();
  void ShowNextForm(const SkeletonData* data);
  void AttackReflesh();

  CharacterSkeletonGraphic* nextForm = nullptr;
  Node* loadingIcon = nullptr;
  ComradeIcon* comradeIcon = nullptr;
  TextEx *nameText = nullptr, *levelText = nullptr, *evolutionText = nullptr, *questNameText = nullptr;
  TextEx *attackText = nullptr, *nextAttackText = nullptr, *attackSpeedText = nullptr, *nextAttackSpeedText = nullptr;
  KnowledgeSelectButton* knowledgeButton = nullptr;
  SelectStatusButton* evolutionButton = nullptr;
  const ComradeStatusData* statusData = nullptr;
};

}  // namespace Vessil::MainGame::UI
