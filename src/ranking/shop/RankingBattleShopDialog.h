#pragma once

#include "data/save/records/RankingBattleSaveData.h"
#include "ranking/shop/RankingBattleDopingPanel.h"
#include "ranking/shop/RankingBattleShopPanel.h"
#include "services/ads/AdButton.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// Doping and the day's lineup, with the button that draws another lineup for those who have its boost.
class RankingBattleShopScroll : public CommonInfinityScroll<RankingBattleShopPanel> {
 public:
  using CommonInfinityScroll::Initialize;
  void Initialize(ItemRewardDialog& rewardDialog, RewardPresenter& presenter, PlayerDataManager& player);
  void SetData();

  void Fields(FieldList& field) override;

 private:
  struct Offer {
    const RankingShopMasterData* row;
    const RankingBattleShopSaveData* state;
  };

  /// The lineup, without tickets for a dungeon that is still locked.
  std::vector<Offer> Offers() const;
  void SetUpdateLineupButton();

  AdButton* updateLineupButton = nullptr;
  CountdownText* updateLineupRemainingTimeText = nullptr;
  RankingBattleDopingPanel* rankingBattleDopingPanel = nullptr;
  RewardPresenter* rewards = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  const SpecialStatusData* rankingBattleShopRefleshData = nullptr;
  std::vector<Offer> offers;
};

class RankingBattleShopDialog : public BaseDialog {
 public:
  void Initialize(ItemRewardDialog& rewardDialog, RewardPresenter& presenter, PlayerDataManager& player) {
    rankingBattleShopScroll->Initialize(rewardDialog, presenter, player);
  }
  void OpenDialog() override;

  void Fields(FieldList& field) override;

 private:
  RankingBattleShopScroll* rankingBattleShopScroll = nullptr;
};

}  // namespace Vessil::MainGame::UI
