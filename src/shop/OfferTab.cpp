/*
 * Runs the shared life of a selling tab: it shows a loading animation until the offers arrive,
 * then has the derived class fill its panels. Later updates reach only an open tab, and opening
 * one catches up on what it missed. `Initialize` has to come before `SetData`, which hides the
 * animation again.
 */
#include "shop/OfferTab.h"

#include "core/Director.h"
#include "engine/scene/FieldList.h"
#include "services/purchase/PurchaseManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void OfferTab::Initialize(const ScreenHost& host, FreeGemKind freeGemKind, Action<ShopItemType> onClick) {
  // Keeps a pointer, so the player data has to outlive the tab.
  playerDataManager = &host.player;
  onClickPurchase = std::move(onClick);
  scroll->OnValueChanged.Subscribe(this, [this](Vec2) { Director::I().Sound().ScrollOnValueChanged(*scroll); });
  loadingAnimationObject->SetActive(true);
  freeGemPanel->Initialize(host.player, host.icons, host.rewardDialog, freeGemKind);
}

void OfferTab::SetData(std::vector<const ShopData*> list) {
  offers = std::move(list);
  loadingAnimationObject->SetActive(false);
  UpdatePanels();
}

void OfferTab::ShopUpdate() {
  if (GetNode().IsActiveSelf()) UpdatePanels();
}

void OfferTab::Open() {
  GetNode().SetActive(true);
  ShopUpdate();
}

void OfferTab::ConnectBadge(NoticeIcon& tabBadge) const {
  freeGemPanel->Badge().AddConnectIcon(tabBadge);
  // Checked right after connecting, so that the tab's badge starts out in the right state.
  freeGemPanel->Badge().ActiveCheck();
}

void OfferTab::Fields(FieldList& field) {
  field("scroll", scroll);
  field("freeGemPanel", freeGemPanel);
  field("loadingAnimationObject", loadingAnimationObject);
}

std::string PriceText(const ShopData& offer) {
  return Director::I().Purchase().GetProduct(offer.ShopItemType()).LocalizedPriceString;
}

}  // namespace Vessil::MainGame::UI
