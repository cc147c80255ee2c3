#pragma once

#include <vector>

#include "screens/details/LevelUpItemStatusDialog.h"
#include "screens/details/TacticsSkillPanel.h"

namespace Vessil::MainGame::UI {

/// A tactic, and how far its chain of skills is in effect.
class TacticsStatusDialog : public LevelUpItemStatusDialog {
 public:
  void SetCallback(Action<> onLevelUp, Action<> onEquip, Action<> onGotoLeft, Action<> onGotoRight);
  using LevelUpItemStatusDialog::OpenDialog;
  void OpenDialog(TacticsStatusData& statusData, Action<> onCloseAction);
  void OpenEquipDialog(TacticsStatusData& statusData, bool isLeftButton, bool isRightButton, Action<> onCloseAction);
  /// Null while the dialog is closed.
  TacticsStatusData* StatusData() const { return static_cast<TacticsStatusData*>(Item()); }
  void SetEquip(std::vector<TacticsStatusData*> equipped);

  void Fields(FieldList& field) override;

 private:
  void SetStatus() override;
  bool IsEquipped() const override;

  std::vector<TacticsSkillPanel*> tacticsSkillPanelList;
  DetailArrows* arrows = nullptr;
  std::vector<TacticsStatusData*> tacticsStatusDatas;
};

}  // namespace Vessil::MainGame::UI
