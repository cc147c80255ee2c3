#pragma once

#include <vector>

#include "rules/moves/SpecialMoveStatusData.h"
#include "screens/details/LevelUpItemStatusDialog.h"

namespace Vessil::MainGame::UI {

/// A special-move category's name on its colour, written `<SpecialMoveCategoryIcon>`.
class SpecialMoveCategoryIcon : public Component {
 public:
  void SetCategory(SpecialMoveCategory specialMoveCategory);

  void Fields(FieldList& field) override;

 private:
  Image* backImage = nullptr;
  TextEx* text = nullptr;
};

/// A special move. The lab's dialog derives from it, and its layout from `<SpecialMoveDetails>`.
class SpecialMoveStatusDialog : public LevelUpItemStatusDialog {
 public:
  using LevelUpItemStatusDialog::OpenDialog;
  void OpenDialog(SpecialMoveStatusData& statusData, Action<> onCloseAction) {
    Open(statusData, false, std::move(onCloseAction));
  }
  void OpenEquipDialog(SpecialMoveStatusData& statusData, Action<> onCloseAction) {
    Open(statusData, true, std::move(onCloseAction));
  }
  /// Null while the dialog is closed.
  SpecialMoveStatusData* StatusData() const { return static_cast<SpecialMoveStatusData*>(Item()); }
  void SetEquip(std::vector<SpecialMoveStatusData*> equipped);

  void Fields(FieldList& field) override;

 protected:
  void SetData() override;
  void SetStatus() override;

 private:
  bool IsEquipped() const override;

  TextEx *discriptionText = nullptr, *statusText = nullptr;
  std::vector<SpecialMoveCategoryIcon*> specialMoveCategoryIconList;
  std::vector<SpecialMoveStatusData*> specialMoveStatusDatas;
};

}  // namespace Vessil::MainGame::UI
