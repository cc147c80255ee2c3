/*
 * Keeps one card per offer, adding or removing cards at the end and then refilling them all.
 */
#include "shop/gems/UIShopContent.h"

#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

void UIShopContent::UpdatePanels() {
  while (shopGemPanelList.size() < offers.size()) GenerateGemPanel();
  // With five cards and three offers, the last two are destroyed and the first three are reused.
  for (; shopGemPanelList.size() > offers.size(); shopGemPanelList.pop_back()) {
    shopGemPanelList.back()->GetNode().Destroy();
  }
  for (std::size_t index = 0; index < offers.size(); ++index) shopGemPanelList[index]->SetData(*offers[index]);
}

void UIShopContent::GenerateGemPanel() {
  ShopGemPanel* panel = &Instantiate(*shopGemPanelTemplate, *gemPanelParent);
  // The offer is looked up at the click, so a reused card sells what it shows now.
  panel->Initialize([this, panel] { onClickPurchase(panel->ShopData().ShopItemType()); });
  shopGemPanelList.push_back(panel);
}

void UIShopContent::Fields(FieldList& field) {
  OfferTab::Fields(field);
  field("shopGemPanelTemplate", shopGemPanelTemplate);
  field("gemPanelParent", gemPanelParent);
}

}  // namespace Vessil::MainGame::UI
