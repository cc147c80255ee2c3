#pragma once

#include <vector>

#include "core/define/ShopItemType.h"
#include "engine/task/Task.h"
#include "mainscreen/frame/ScreenHost.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "rules/PlayerDataManager.h"
#include "services/purchase/PurchaseData.h"

namespace Vessil::MainGame::UI {

/// Leads from a price button to the goods. While it lives, the store delivers to it; and the store keeps a purchase
/// until the goods are in the saved game.
class PurchaseFlow : public Object {
 public:
  explicit PurchaseFlow(const ScreenHost& host);

  /// Asks about each item that would pass its cap, and then goes to the store.
  void Request(ShopItemType type) { Start(this, ConfirmAndBuy(type)); }

 private:
  Task<> ConfirmAndBuy(ShopItemType type);
  /// Whether the goods are granted and saved.
  bool OnPurchase(ShopItemType type, const PurchaseProduct& product);
  Task<> Present(std::vector<AddItemData> items);

  PlayerDataManager& player;
  RewardPresenter& rewards;
  const ItemRewardDialog& rewardDialog;
};

}  // namespace Vessil::MainGame::UI
