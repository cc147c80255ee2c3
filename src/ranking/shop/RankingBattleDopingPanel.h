#pragma once

#include "mainscreen/rewards/ItemRewardDialog.h"
#include "ranking/shop/RankingBattleOfferPanel.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// The shop's standing offer: half an hour of greater damage. While one runs, its time stands in for the price.
class RankingBattleDopingPanel : public RankingBattleOfferPanel {
 public:
  void Initialize(ItemRewardDialog& rewardDialog, PlayerDataManager& player);
  void SetData();

  void Fields(FieldList& field) override;

 private:
  bool IsOnSale() const override;
  void Deliver() override;
  void SetDopingEffectTimer();

  CountdownText* dopingEffectTimeText = nullptr;
  Node* priceContentObject = nullptr;
  ItemRewardDialog* itemRewardDialog = nullptr;
};

}  // namespace Vessil::MainGame::UI
