#pragma once

#include "engine/task/Task.h"
#include "mainscreen/Forward.h"
#include "rules/account/RewardPresenters.h"

namespace Vessil::MainGame::UI {

/// The usual road of a reward that has been granted: the reward dialog, and from there the flight to the counters.
class RewardPresenter : public IRewardPresenter {
 public:
  RewardPresenter(ItemRewardDialog& dialog, ItemStatusIconControllerManager& icons) : dialog(dialog), icons(icons) {}

  void ShowReward(const std::string& title, const AddItemData& item, Action<> onClose) override;
  void ShowRewardList(const std::string& title, const std::vector<AddItemData>& items, Action<> onClose) override;
  /// Ends when the dialog has closed and the icons are on their way, or at once if there is nothing to show. They fly
  /// even if the awaiting task has been stopped by then.
  Task<> Show(std::string title, std::vector<AddItemData> items);

 private:
  ItemRewardDialog& dialog;
  ItemStatusIconControllerManager& icons;
};

}  // namespace Vessil::MainGame::UI
