#pragma once

#include "player/user/RewardPresenters.h"

namespace Vessil::MainGame::UI {

class ItemRewardDialog;
class ItemStatusIconControllerManager;

/// The usual road of a reward that has been granted: the reward dialog, and from there the flight to the counters.
class RewardPresenter : public IRewardPresenter {
 public:
  RewardPresenter(ItemRewardDialog& dialog, ItemStatusIconControllerManager& icons) : dialog(dialog), icons(icons) {}

  void ShowReward(const std::string& title, const AddItemData& item, Action<> onClose) override;
  void ShowRewardList(const std::string& title, const std::vector<AddItemData>& items, Action<> onClose) override;

 private:
  ItemRewardDialog& dialog;
  ItemStatusIconControllerManager& icons;
};

}  // namespace Vessil::MainGame::UI
