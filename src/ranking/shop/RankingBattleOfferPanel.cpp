/*
 * Runs the purchase shared by the shop's cards. Initialize and SetOffer subscribe the price
 * display to the discount and to the currency's quantity, so either change redraws it. A click
 * pays first and then hands over to the derived card's Deliver.
 */
#include "ranking/shop/RankingBattleOfferPanel.h"

#include "core/define/ColorDefine.h"
#include "engine/scene/FieldList.h"
#include "rules/account/UserStatusManager.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::UI {

void RankingBattleOfferPanel::Initialize(PlayerDataManager& player) {
  playerDataManager = &player;
  rankingBattleShopDiscountStatusData =
      player.UserStatusManager().GetData(SpecialStatusType::RankingBattleShopDiscount);
  rankingBattleShopDiscountStatusData->OnChangeActive.Subscribe(this,
                                                                &RankingBattleOfferPanel::UpdatePriceTextAndButton);
  itemIcon->SetOnceNoneText(true);
  buyButton->SetClick([this] { BuyItem(); });
}

void RankingBattleOfferPanel::SetOffer(IItemStatusData& item, int count, ItemStatusData& currency, int price) {
  itemIcon->SetData(&item, Define::GetValue(item.Id(), count));
  nameText->SetText(item.Name());
  descriptionText->SetRichText(item.Description());

  // A card can be filled again with another currency; without this, changes of the former one
  // would still redraw it.
  if (useItemStatus) useItemStatus->OnChangeGameQuantityCallback.Unsubscribe(this);
  useItemStatus = &currency;
  currency.OnChangeGameQuantityCallback.Subscribe(this, &RankingBattleOfferPanel::UpdatePriceTextAndButton);
  priceIconImage->SetSprite(currency.IconSprite());
  defaultPrice = price;
  UpdatePriceTextAndButton();
}

int RankingBattleOfferPanel::Price() const {
  if (!IsDiscount()) return defaultPrice;
  // The rate is the share left to pay, not the share taken off: 0.7 would turn 100 into about 70.
  return SaturatingCast<int>(RankingBattleDataController::DiscountRate * static_cast<float>(defaultPrice));
}

void RankingBattleOfferPanel::UpdatePriceTextAndButton() {
  // The discount can change between Initialize and the first SetOffer, when there is no currency
  // yet for CanBuy to read.
  if (!useItemStatus) return;
  priceText->SetText(std::to_string(Price()));
  priceText->SetColor(CanBuy() ? Color::White() : ColorDefine::Red);
  beforeDiscountObject->SetActive(IsDiscount());
  beforeDiscountText->SetText(std::to_string(defaultPrice));
  buyButton->SetPossible(CanBuy());
}

void RankingBattleOfferPanel::BuyItem() {
  // Checks again at the click, and delivers just when Use reports that the price was taken.
  if (CanBuy() && useItemStatus->Use(Price())) Deliver();
}

void RankingBattleOfferPanel::Fields(FieldList& field) {
  field("itemIcon", itemIcon);
  field("nameText", nameText);
  field("descriptionText", descriptionText);
  field("buyButton", buyButton);
  field("beforeDiscountObject", beforeDiscountObject);
  field("beforeDiscountText", beforeDiscountText);
  field("priceText", priceText);
  field("priceIconImage", priceIconImage);
}

}  // namespace Vessil::MainGame::UI
