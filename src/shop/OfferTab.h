#pragma once

#include <vector>

#include "engine/widgets/ScrollView.h"
#include "mainscreen/frame/IChannelManager.h"
#include "shop/gems/FreeGemPanel.h"

namespace Vessil::MainGame::UI {

/// What the tabs that sell have in common: a scrolling list of offers, which ends in the day's free gems.
class OfferTab : public Component, public IChannelContent {
 public:
  /// Makes the panels now, since there are too many for the frame in which the tab opens.
  void SetData(std::vector<const ShopData*> list);
  /// Brings the panels up to date. A closed tab leaves that until it opens.
  void ShopUpdate();
  void Open() override;
  void Close() override { GetNode().SetActive(false); }
  /// Lets the free gems light the badge of the tab's button.
  void ConnectBadge(NoticeIcon& tabBadge) const;

  void Fields(FieldList& field) override;

 protected:
  void Initialize(const ScreenHost& host, FreeGemKind freeGemKind, Action<ShopItemType> onClick);
  virtual void UpdatePanels() = 0;

  ScrollView* scroll = nullptr;
  FreeGemPanel* freeGemPanel = nullptr;
  std::vector<const ShopData*> offers;
  PlayerDataManager* playerDataManager = nullptr;
  Action<ShopItemType> onClickPurchase;

 private:
  Node* loadingAnimationObject = nullptr;
};

/// The offer's price, as the player's store writes it.
std::string PriceText(const ShopData& offer);

}  // namespace Vessil::MainGame::UI
