#include "mainscreen/rewards/RewardPresenter.h"

#include "engine/task/CompletionSource.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"

namespace Vessil::MainGame::UI {

void RewardPresenter::ShowReward(const std::string& title, const AddItemData& item, Action<> onClose) {
  ShowRewardList(title, {item}, std::move(onClose));
}

void RewardPresenter::ShowRewardList(const std::string& title, const std::vector<AddItemData>& items,
                                     Action<> onClose) {
  // The presenter itself may be gone by then.
  const auto fly = [icons = &icons, from = &dialog.GetNode(), items, onClose] {
    icons->AddItemGame(items, from->WorldPosition(), true);
    onClose();
  };
  dialog.OpenDialog(title, items, Guard(&icons, fly), true);
}

Task<> RewardPresenter::Show(std::string title, std::vector<AddItemData> items) {
  const CompletionSource<> closed;
  ShowRewardList(title, items, [closed] { closed.TrySetResult(); });
  co_await closed;
}

}  // namespace Vessil::MainGame::UI
