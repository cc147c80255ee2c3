/*
 * Lifts the caller's panel above the dialog and lets it count up from startLevel; when that ends
 * the message opens, and its timer closes the whole. A touch may cut this short, so touch and
 * timer share CloseDialog. The panel is held by a handle and tested before use, as it may be gone
 * by then.
 */
#include "screens/dungeon/dialogs/DungeonJumpDialog.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "mainscreen/frame/FullScreen.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr int PanelOrder = SortingOrderOf(ScreenLayer::Dialogs) + 1;
constexpr double MessageTime = 3;

}  // namespace

void DungeonJumpDialog::OpenDialog(int startLevel, DungeonLevelSelectPanel& panel) {
  dungeonLevelSelectPanel = &panel;
  isOpen = isClose = false;
  panel.GetNode().SetSortingOrder(PanelOrder);
  front->SetSortingOrder(PanelOrder + 1);
  dialog->HideAtOnce();
  dialog->SetOpenAction([this] { StartRoutine(Delay(MessageTime, [this] { CloseDialog(); })); });
  SetOpenAction(Guard(&panel, [this, startLevel] {
    isOpen = true;
    dungeonLevelSelectPanel->StartJumpLevelupEffect(startLevel, [this] { dialog->OpenDialog(); });
  }));
  SetIsCover(false);
  OpenDialog();
}

void DungeonJumpDialog::PointerDown(const PointerEvent&) {
  // Hidden first, it closes without its animation.
  if (!isOpen) HideAtOnce();
  CloseDialog();
}

void DungeonJumpDialog::CloseDialog() {
  if (std::exchange(isClose, true)) return;
  if (dungeonLevelSelectPanel) {
    // Stopping the count and then selecting the level leaves the panel in the same state, whether
    // the count had finished or was cut short.
    dungeonLevelSelectPanel->StopLevelup();
    dungeonLevelSelectPanel->SetSelectPossibleChallengeMaxLevel();
  }
  if (dialog->GetNode().IsActiveSelf()) dialog->CloseDialog();
  SetIsCover(true);
  BaseDialog::CloseDialog();
}

void DungeonJumpDialog::Disabled() {
  BaseDialog::Disabled();
  // Done here and not in CloseDialog, so the panel stays lifted until the dialog is disabled,
  // whichever way it was hidden.
  if (dungeonLevelSelectPanel) dungeonLevelSelectPanel->GetNode().SetSortingOrder(std::nullopt);
}

void DungeonJumpDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("dialog", dialog);
  field("front", front);
}

}  // namespace Vessil::MainGame::UI
