#pragma once

#include <vector>

#include "engine/widgets/Image.h"
#include "mainscreen/rewards/icons/ComradeIcon.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::Option {

/// The portrait of one cat who could be the favourite.
class NyaSelectButton : public CommonButton {
 public:
  void Initialize(const HeroStatusController& hero) { heroStatusController = &hero; }
  void Initialize(const ComradeStatusData& comrade) { comradeStatusData = &comrade; }
  /// 0 for the hero.
  int Id() const { return comradeStatusData ? comradeStatusData->Id() : 0; }
  void UpdateData();
  void SetSelect(bool isSelect);

  void Fields(FieldList& field) override;

 private:
  bool HasJoined() const { return heroStatusController || (comradeStatusData && comradeStatusData->IsOpen()); }

  ComradeIcon* portrait = nullptr;
  Image* iconImage = nullptr;
  TextEx *levelText = nullptr, *evolutionText = nullptr;
  Node *lockImage = nullptr, *shadow = nullptr, *setFrameImage = nullptr, *setText = nullptr;
  const HeroStatusController* heroStatusController = nullptr;
  const ComradeStatusData* comradeStatusData = nullptr;
};

/// Picks the cat whom other players see, among the hero and the comrades who have joined.
class ChangeNyaDialog : public BaseDialog {
 public:
  void Initialize(const HeroStatusController& hero, const ComradeStatusController& comrades);
  using BaseDialog::OpenDialog;
  void OpenDialog(int id, Action<int> onDecision);
  void SetSelect(int id);

  void Fields(FieldList& field) override;

 private:
  std::vector<NyaSelectButton*> nyaSelectButton;  ///< By id.
  CommonButton* decisionButton = nullptr;
  int selectId = 0;
};

}  // namespace Vessil::MainGame::Option
