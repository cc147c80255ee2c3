#pragma once

#include "mainscreen/levels/LevelUpGlow.h"
#include "mainscreen/skills/SkillRequest.h"
#include "mainscreen/skills/SkillText.h"
#include "screens/hero/treasures/HiddenTreasureMarks.h"
#include "screens/hero/treasures/HiddenTreasureScenes.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// One treasure on the dialog's shelf.
class HiddenTreasureSelectEquipButton : public CommonButton {
 public:
  void SetData(class HiddenTreasureStatusData& treasure, bool isEquip, const ItemStatusData& fragments);
  void SetSelect(bool isSelect) { whiteCover->SetActive(isSelect); }
  class HiddenTreasureStatusData* HiddenTreasureStatusData() const { return statusData; }

  void Fields(FieldList& field) override;

 private:
  HiddenTreasureMarks* marks = nullptr;
  Node *whiteCover = nullptr, *equipText = nullptr, *lockImage = nullptr;
  class HiddenTreasureStatusData* statusData = nullptr;
};

/// One group of hidden treasures, in which the player equips one and spends fragments on any.
class HiddenTreasureDialog : public BaseDialog {
 public:
  void Initialize(HiddenTreasureStatusController& controller, ItemStatusData& fragments,
                  const SpecialStatusData& discount);
  /// Selects the group's equipped treasure, or else its first.
  void OpenGroup(int group);
  bool IsAnimation() const { return hiddenTreasureAnimation->IsShown(); }
  /// Of a level, or of the limit break once that is next.
  static NumeralEx NextCost(const HiddenTreasureStatusData& treasure);
  /// It has broken its last limit, and reached the level that this allows.
  static bool IsFinished(const HiddenTreasureStatusData& treasure);

  HiddenTreasureStatusData* SelectData() const { return selectData; }
  const auto& HiddenTreasureSelectEquipButtonList() const { return selectButtons; }
  SelectStatusButton& EquipButton() const { return *equipButton; }

  void Fields(FieldList& field) override;

 private:
  void StepGroup(int step);
  void SetData(int index);
  void Refresh();
  void UpdateData();
  void SetButtonData();
  void LevelUpButtonUpdate();
  bool IsEquipped(const HiddenTreasureStatusData& treasure) const;
  /// It is at its highest level, and another of its group is not yet as high.
  bool IsWaitingForGroup() const;
  void LevelUp();

  TextEx *categoryText = nullptr, *nameText = nullptr, *hiddenTreasureFragmentCountText = nullptr;
  Node *setNowText = nullptr, *notFoundText = nullptr, *maxText = nullptr;
  HiddenTreasureMarks* selectedMarks = nullptr;
  SkillRequest* skillRequest = nullptr;
  SkillText* skillDetailText = nullptr;
  LevelCostButton* levelUpButton = nullptr;
  LevelUpGlow* levelUpGlow = nullptr;
  SelectStatusButton* equipButton = nullptr;
  TextEx* limitBreakTermCover = nullptr;
  HiddenTreasureSelectEquipButton* buttonTemplate = nullptr;
  Node* buttonParent = nullptr;
  HiddenTreasureLimitBreakAnimation* hiddenTreasureAnimation = nullptr;
  CommonButton *rightArrowButton = nullptr, *leftArrowButton = nullptr, *fragmentButton = nullptr;

  HiddenTreasureStatusController* hiddenTreasureStatusController = nullptr;
  FragmentPurse purse;
  std::vector<HiddenTreasureStatusData*> treasures;  ///< Of the group shown.
  HiddenTreasureStatusData* selectData = nullptr;
  std::vector<HiddenTreasureSelectEquipButton*> selectButtons;
};

}  // namespace Vessil::MainGame::UI
