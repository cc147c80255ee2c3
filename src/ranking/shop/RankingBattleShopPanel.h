/*
 * Declares the card for a single lineup entry. It adds a sold state and weapon or armour figures
 * to the base card, and gives the base its IsOnSale and Deliver. Initialize comes before SetData,
 * which can be called again for another row.
 */
#pragma once

#include "data/master/RankingShopMasterData.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "ranking/shop/RankingBattleOfferPanel.h"

namespace Vessil::MainGame::UI {

/// One offer of the day's lineup, which can be bought once.
class RankingBattleShopPanel : public RankingBattleOfferPanel {
 public:
  void Initialize(RewardPresenter& presenter, PlayerDataManager& player);
  void SetData(const RankingShopMasterData& row, bool isSold);

  void Fields(FieldList& field) override;

 private:
  bool IsOnSale() const override { return !isSale; }
  void Deliver() override;
  void Describe(const IItemStatusData& item);
  // The term is a localization key, not the text to show.
  void ShowStatus(const Sprite* icon, const char* term, float value);
  const Sprite* KindMark(ItemKind kind) const;
  void SetSold(bool isSold);

  Image* itemTypeIconImage = nullptr;
  const Sprite *weaponTypeIconSprite = nullptr, *armorTypeIconSprite = nullptr, *itemTypeIconSprite = nullptr,
               *specialMoveTypeIconSprite = nullptr, *tacticsTypeIconSprite = nullptr;
  Node* statusObject = nullptr;
  Image* statusIconImage = nullptr;
  TextEx *statusNameText = nullptr, *statusValueText = nullptr;
  const Sprite *attackIconSprite = nullptr, *heartIconSprite = nullptr;
  Node *alreadyBuyObject = nullptr, *blackCoverObject = nullptr;
  RewardPresenter* rewards = nullptr;
  // Points at the row given to SetData and is read again on purchase, so the row must outlive the
  // card's use of it.
  const RankingShopMasterData* rankingShopData = nullptr;
  bool isSale = false;  ///< Already bought.
};

}  // namespace Vessil::MainGame::UI
