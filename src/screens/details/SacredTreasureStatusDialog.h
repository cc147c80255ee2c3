#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "mainscreen/levels/LevelStrip.h"
#include "mainscreen/rewards/equipment/LevelUpEffect.h"
#include "rules/sacredtreasures/SacredTreasureStatusData.h"
#include "screens/details/DetailDialog.h"

namespace Vessil::MainGame::UI {

/// A sacred treasure under a spotlight. The view of its tab has a level-up button and arrows.
class SacredTreasureStatusDialog : public DetailDialog {
 public:
  /// `onLevelUp` repeats while its button is held.
  void SetCallback(Action<> onLevelUp, Action<> onGotoLeft, Action<> onGotoRight);
  using DetailDialog::OpenDialog;
  void OpenDialog(SacredTreasureStatusData& data, Action<> onCloseAction);
  void OpenSelectDialog(SacredTreasureStatusData& data, bool isLeftButton, bool isRightButton, Action<> onCloseAction);
  /// These two do nothing to a closed dialog.
  void StatusUpdate();
  void LevelUp();
  void CloseDialog() override;
  void DataReset() override { statusData = nullptr; }
  /// Null while the dialog is closed.
  SacredTreasureStatusData* StatusData() const { return statusData; }

  void Fields(FieldList& field) override;

 private:
  void Open(SacredTreasureStatusData& data, bool isSelectView, Action<> onClose);

  Image* itemIcon = nullptr;
  LevelUpEffect* levelUpEffect = nullptr;
  TextEx *levelText = nullptr, *skillText = nullptr;
  LevelStrip* levelStrip = nullptr;
  Node* notFoundObject = nullptr;
  DetailArrows* arrows = nullptr;
  SelectStatusButton* levelUpButton = nullptr;
  SkeletonGraphic* spotlightAnimation = nullptr;

  SacredTreasureStatusData* statusData = nullptr;
};

}  // namespace Vessil::MainGame::UI
