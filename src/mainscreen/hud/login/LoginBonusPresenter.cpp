/*
 * Puts the login bonus board into the task dialog queue; when its turn comes, onTurn runs before
 * the board opens, and onClose is handed to the board.
 */
#include "mainscreen/hud/login/LoginBonusPresenter.h"

#include "mainscreen/frame/TaskDialogManager.h"
#include "mainscreen/hud/login/LoginBonusDialog.h"

namespace Vessil::MainGame::UI {

bool LoginBonusPresenter::IsLoginBonusQueued() const { return taskDialogManager.IsTask(DialogType::LoginBonus); }

void LoginBonusPresenter::QueueLoginBonus(Action<> onTurn, Action<> onClose) {
  taskDialogManager.OpenDialog<LoginBonusDialog>(DialogType::LoginBonus, [onTurn, onClose](LoginBonusDialog* board) {
    onTurn();
    board->OpenDialog(true, onClose);
  });
}

}  // namespace Vessil::MainGame::UI
