/*
 * Declares the tactics page, which supplies the slotted-item base with its rate, dialog and dialog
 * item. Initialize must run before the page is used, since Rate() dereferences a pointer that
 * starts as null.
 */
#pragma once

#include "rules/tactics/TacticsStatusController.h"
#include "screens/details/TacticsStatusDialog.h"
#include "screens/hero/equipment/UISlottedItemContent.h"

namespace Vessil::MainGame::UI {

/// The tactics and their slots. Its dialog can step through the whole family.
class UITacticsContent : public UISlottedItemContent {
 public:
  void Initialize(TacticsStatusController& controller);
  class TacticsStatusDialog& TacticsStatusDialog() const;

 private:
  const NumeralEx& Rate() const override { return tactics->TacticsRate(); }
  LevelUpItemStatusDialog& Dialog() const override { return TacticsStatusDialog(); }
  LevelUpItemStatusData* DialogItem() const override { return TacticsStatusDialog().StatusData(); }
  void OpenEquipDialog(TacticsStatusData& tactic, Action<> onClose);
  // Takes -1 or 1, and needs an open dialog to step from.
  void Step(int step);

  const TacticsStatusController* tactics = nullptr;
};

}  // namespace Vessil::MainGame::UI
