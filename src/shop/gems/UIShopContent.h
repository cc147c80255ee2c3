/*
 * Declares the gem tab, which reuses its cards between updates.
 */
#pragma once

#include "shop/OfferTab.h"
#include "shop/gems/ShopGemPanel.h"

namespace Vessil::MainGame::UI {

/// The tab that sells gems.
class UIShopContent : public OfferTab {
 public:
  void Initialize(const ScreenHost& host, Action<ShopItemType> onClick) {
    // The kind selects which free gift flag this tab uses.
    OfferTab::Initialize(host, FreeGemKind::Shop, std::move(onClick));
  }

  void Fields(FieldList& field) override;

 private:
  void UpdatePanels() override;
  void GenerateGemPanel();

  ShopGemPanel* shopGemPanelTemplate = nullptr;
  Node* gemPanelParent = nullptr;
  // After UpdatePanels, the card at each index shows the offer at that index.
  std::vector<ShopGemPanel*> shopGemPanelList;
};

}  // namespace Vessil::MainGame::UI
