/*
 * Turns the reward dialog's `onClose` into a task, which keeps its own copies of title and items
 * meanwhile.
 */
#include "rules/account/RewardPresenters.h"

#include "engine/task/CompletionSource.h"

namespace Vessil::MainGame::Data {

Task<> IRewardPresenter::Show(std::string title, std::vector<AddItemData> items) {
  const CompletionSource<> closed;
  ShowRewardList(title, items, [closed] { closed.TrySetResult(); });
  co_await closed;
}

}  // namespace Vessil::MainGame::Data
