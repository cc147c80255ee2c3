/*
 * Declares the common part of a shop card: the derived class says through IsOnSale whether it can
 * be sold and through Deliver what a purchase does. A derived class calls Initialize once the
 * widgets are bound, then SetOffer to fill the card.
 */
#pragma once

#include "engine/widgets/Image.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "rules/PlayerDataManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/items/ItemStatusData.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// Base of the ranking shop's cards: an item, and a button whose price follows the purse and the discount.
class RankingBattleOfferPanel : public Component {
 public:
  int Price() const;
  bool IsDiscount() const { return rankingBattleShopDiscountStatusData->IsActive(); }

  void Fields(FieldList& field) override;

 protected:
  void Initialize(PlayerDataManager& player);
  void SetOffer(IItemStatusData& item, int count, ItemStatusData& currency, int price);
  void UpdatePriceTextAndButton();
  // Asked on each price update, so the state behind it must be set before SetOffer or
  // UpdatePriceTextAndButton is called.
  virtual bool IsOnSale() const = 0;
  /// The price has been paid.
  virtual void Deliver() = 0;

  TextEx *nameText = nullptr, *descriptionText = nullptr;
  SelectStatusButton* buyButton = nullptr;
  PlayerDataManager* playerDataManager = nullptr;

 private:
  // Needs a currency from SetOffer, unless IsOnSale is already false.
  bool CanBuy() const { return IsOnSale() && useItemStatus->Quantity() >= Price(); }
  void BuyItem();

  ItemCountIcon* itemIcon = nullptr;
  Node* beforeDiscountObject = nullptr;
  TextEx *beforeDiscountText = nullptr, *priceText = nullptr;
  Image* priceIconImage = nullptr;
  const SpecialStatusData* rankingBattleShopDiscountStatusData = nullptr;
  ItemStatusData* useItemStatus = nullptr;
  int defaultPrice = 0;
};

}  // namespace Vessil::MainGame::UI
