#pragma once

#include "engine/base/Handle.h"
#include "engine/input/PointerEvents.h"
#include "screens/dungeon/panels/DungeonLevelSelectPanel.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// Dims the screen around a panel while that counts up the floors that one win has jumped. Any touch ends it.
class DungeonJumpDialog : public BaseDialog, public PressHandler {
 public:
  using BaseDialog::OpenDialog;
  void OpenDialog(int startLevel, DungeonLevelSelectPanel& panel);
  /// Only the first call acts.
  void CloseDialog() override;

  void PointerDown(const PointerEvent&) override;
  void Fields(FieldList& field) override;
  void Disabled() override;

 private:
  BaseDialog* dialog = nullptr;  ///< The message.
  Node* front = nullptr;         ///< Lies over the lifted panel, and takes the touches.
  Handle<DungeonLevelSelectPanel> dungeonLevelSelectPanel;
  bool isOpen = false, isClose = false;
};

}  // namespace Vessil::MainGame::UI
