#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/skeleton/SkeletonGraphic.h"
#include "mainscreen/levels/LevelCostButton.h"
#include "mainscreen/rewards/equipment/LevelUpEffect.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "mainscreen/skills/SkillRequest.h"
#include "mainscreen/summon/guardian/GuardianSlotButton.h"
#include "rules/guardians/GuardianStatusData.h"
#include "rules/items/ItemStatusData.h"
#include "screens/details/DetailDialog.h"

namespace Vessil::MainGame::UI {

/// A guardian in person, with its values, skills and sub slots. The guardian tab's view has the buttons, and only
/// there can a slot be opened.
class GuardianStatusDialog : public DetailDialog {
 public:
  void Initialize(const ItemStatusData& orbs);
  /// `onLevelUp` repeats while its button is held, and is also called when orbs are lacking.
  void SetCallback(Action<> onLevelUp, Action<> onEquip, Action<> onGotoLeft, Action<> onGotoRight);
  using DetailDialog::OpenDialog;
  void OpenDialog(GuardianStatusData& data, Action<> onCloseAction);
  void OpenEquipDialog(GuardianStatusData& data, bool isLeftButton, bool isRightButton, Action<> onCloseAction);
  /// By slot index.
  void SetEquip(std::map<int, GuardianStatusData*> equipped);
  /// These two do nothing to a closed dialog.
  void StatusUpdate();
  void OnLevelUp();
  void DataReset() override { SetStatusData(nullptr); }

  /// Null while the dialog is closed.
  GuardianStatusData* StatusData() const { return statusData; }
  SelectStatusButton& EquipButton() const { return *equipButton; }
  SelectStatusButton& LevelUpButton() const { return *levelUpButton; }

  void Fields(FieldList& field) override;

 private:
  void Open(GuardianStatusData& data, bool isEquipView, Action<> onClose);
  void SetStatusData(GuardianStatusData* data);
  void LoadSkeleton();
  void ShowSkeleton(const SkeletonData* data);
  void ShowEquipment();
  void ShowValues();
  void ShowSkills();
  void ShowSlots();
  void OpenSlot(int index);
  void LevelUpButtonUpdate();

  Image *shadow = nullptr, *blackCoverImage = nullptr;
  SkeletonGraphic* skeletonGraphic = nullptr;
  Node *loadingIconAnimation = nullptr, *buttonParent = nullptr;
  ItemIcon* itemIcon = nullptr;
  LevelUpEffect* levelUpEffect = nullptr;
  TextEx *equipText = nullptr, *levelText = nullptr, *limitBreakText = nullptr, *guardianOrbText = nullptr;
  TextEx *guardianAttackText = nullptr, *statusAttackValueText = nullptr, *statusHpValueText = nullptr;
  DetailArrows* arrows = nullptr;
  std::vector<GuardianSlotButton*> guardianSlotButtonList;
  std::vector<SkillRequest*> skillRequestList;
  std::vector<TextEx*> skillTextList;
  LevelCostButton* levelUpButton = nullptr;
  SelectStatusButton* equipButton = nullptr;

  GuardianStatusData* statusData = nullptr;
  std::map<int, GuardianStatusData*> guardianEquipDataList;
  const ItemStatusData* guardianOrbItemData = nullptr;
  std::string skeletonName;  ///< Of the one on the stage.
  bool isSlotOpenLock = true;
};

}  // namespace Vessil::MainGame::UI
