#pragma once

#include "mainscreen/frame/ScreenHost.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "rules/shop/ShopDataController.h"
#include "ui/button/SelectStatusButton.h"

namespace Vessil::MainGame::UI {

/// A tab's free gems of the day and, once they are taken, the way to the offer wall.
class FreeGemPanel : public Component {
 public:
  void Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons, ItemRewardDialog& rewardDialog,
                  FreeGemKind kind);
  void SetPanel();
  /// Shows while the gems are to be had.
  NoticeIcon& Badge() const { return *freeGemButton->Badge(); }

  void Fields(FieldList& field) override;

 private:
  void Claim(ItemStatusIconControllerManager& icons, ItemRewardDialog& rewardDialog);

  Node* claimPanel = nullptr;
  ItemCountIcon* freeGemCountIcon = nullptr;
  TextEx* freeGemText = nullptr;
  SelectStatusButton* freeGemButton = nullptr;
  Node* offerwallPanel = nullptr;
  CommonScrollButton* offerwallPanelButton = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  FreeGemKind freeGemKind = FreeGemKind::Shop;
};

}  // namespace Vessil::MainGame::UI
