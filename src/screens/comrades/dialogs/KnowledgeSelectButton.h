#pragma once

#include "mainscreen/rewards/icons/ComradeIcon.h"
#include "rules/comrades/ComradeStatusData.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// One of a comrade's knowledges: its element and skill, and whether it is in effect or what opens it.
class KnowledgeSelectButton : public CommonButton {
 public:
  virtual void SetData(const ComradeStatusData& comradeStatusData, int knowledgeIndex);
  /// After a change of the comrade's choice.
  void ButtonUpdate();

  const KnowledgeStatusData& StatusData() const { return *comrade->KnowledgeStatusDataList().at(index); }
  int Index() const { return index; }

  void Fields(FieldList& field) override;

 private:
  Image *frameImage = nullptr, *knowledgeImage = nullptr;
  const Sprite *whiteFrameImage = nullptr, *yellowFrameImage = nullptr;
  Node *eqiopFrameImage = nullptr, *blackOverlapImage = nullptr;
  TextEx *skillDetailText = nullptr, *setNowText = nullptr, *evolutionCountText = nullptr, *termText = nullptr;
  KnowledgeSprites elements;
  const ComradeStatusData* comrade = nullptr;
  int index = 0;
};

/// The same, paled while the knowledge is open but not in effect.
class EquipKnowledgeButton : public KnowledgeSelectButton {
 public:
  void SetData(const ComradeStatusData& comradeStatusData, int knowledgeIndex) override;

  void Fields(FieldList& field) override;

 private:
  Node* noEquipOverlapImage = nullptr;
};

}  // namespace Vessil::MainGame::UI
