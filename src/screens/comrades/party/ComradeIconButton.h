#pragma once

#include "mainscreen/rewards/icons/ComradeIcon.h"
#include "rules/comrades/ComradePurse.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// A comrade's card on the comrade tab, marked with the one thing most worth doing for it.
class ComradeIconButton : public CommonButton {
 public:
  void Initialize(ComradeStatusData& comrade, ComradePurse wallet);
  ComradeStatusData& StatusData() const { return *statusData; }
  void Select(bool isSelected);
  void UpdateData();

  void Fields(FieldList& field) override;
  void Enabled() override;

 private:
  void UnlockUpdate();
  void UpdateIcon();

  ComradeKnowledgeIcon* portrait = nullptr;
  TextEx *levelText = nullptr, *evolutionText = nullptr;
  Node *unlockObject = nullptr, *lockImage = nullptr, *whiteCover = nullptr;
  Node *possibleLevelUpObject = nullptr, *possibleEvolutionObject = nullptr, *selectKnowledge = nullptr;
  Animator* unlockAnimator = nullptr;
  ComradeStatusData* statusData = nullptr;
  ComradePurse purse;
};

}  // namespace Vessil::MainGame::UI
