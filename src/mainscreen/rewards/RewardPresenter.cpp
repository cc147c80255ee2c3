/*
 * Opens the reward dialog with a callback that launches the icons from the dialog's place and then
 * tells the caller.
 */
#include "mainscreen/rewards/RewardPresenter.h"

#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"

namespace Vessil::MainGame::UI {

void RewardPresenter::ShowRewardList(const std::string& title, const std::vector<AddItemData>& items,
                                     Action<> onClose) {
  // The presenter itself may be gone by then.
  const auto fly = [icons = &icons, from = &dialog.GetNode(), items, onClose] {
    // The position is read when the callback runs, not when the dialog opens.
    icons->AddItemGame(items, from->WorldPosition(), true);
    onClose();
  };
  dialog.OpenDialog(title, items, Guard(&icons, fly), true);
}

}  // namespace Vessil::MainGame::UI
