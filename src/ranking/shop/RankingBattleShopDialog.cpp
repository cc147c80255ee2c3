#include "ranking/shop/RankingBattleShopDialog.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "growth/ranking/RankingBattleDataController.h"
#include "player/user/UserStatusManager.h"

namespace Vessil::MainGame::UI {

void RankingBattleShopScroll::Initialize(ItemRewardDialog& rewardDialog, RewardPresenter& presenter,
                                         PlayerDataManager& player) {
  rewards = &presenter;
  playerDataManager = &player;
  rankingBattleShopRefleshData = player.UserStatusManager().GetData(SpecialStatusType::RankingBattleShopReflesh);
  rankingBattleShopRefleshData->OnChangeActive.Subscribe(this, &RankingBattleShopScroll::SetUpdateLineupButton);
  rankingBattleDopingPanel->Initialize(rewardDialog, player);
  updateLineupButton->SetClickReward(AdVideo::RankingBattleShop, [this] {
    playerDataManager->RankingBattleDataController().RefleshShopLineup();
    SetData();
  });
}

void RankingBattleShopScroll::SetData() {
  SetUpdateLineupButton();
  rankingBattleDopingPanel->SetData();
  const auto& lineup = playerDataManager->RankingBattleDataController().RankingBattleShopSaveDataList();
  Initialize(
      1 + static_cast<int>(lineup.size()),
      [&lineup](RankingBattleShopPanel& panel, int index) { panel.SetData(lineup[index - 1]); },
      [this](const std::vector<RankingBattleShopPanel*>& panels) {
        for (RankingBattleShopPanel* panel : panels) panel->Initialize(*rewards, *playerDataManager);
      },
      {{0, rankingBattleDopingPanel}});
}

void RankingBattleShopScroll::SetUpdateLineupButton() {
  const RankingBattleDataController& ranking = playerDataManager->RankingBattleDataController();
  const bool hasBoost = rankingBattleShopRefleshData->IsActive(), isPossible = ranking.IsPossibleUpdateShopLineup();
  updateLineupRemainingTimeText->StopCountdown();
  updateLineupRemainingTimeText->GetNode().SetActive(!isPossible);
  updateLineupButton->GetNode().SetActive(hasBoost);
  updateLineupButton->SetIsEnable(isPossible);
  updateLineupButton->SetGrey(!isPossible);
  updateLineupButton->SetAd(isPossible);
  if (!hasBoost || isPossible) return;
  updateLineupRemainingTimeText->CountDownTo(
      Director::I().UserCommon().NowTimeValue() + ranking.PossibleUpdateShopLineupRemainingTime(),
      UserCommonManager::GetTimeFormatHour, [this] { SetUpdateLineupButton(); });
}

void RankingBattleShopScroll::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  field("updateLineupButton", updateLineupButton);
  field("updateLineupRemainingTimeText", updateLineupRemainingTimeText);
  field("rankingBattleDopingPanel", rankingBattleDopingPanel);
}

void RankingBattleShopDialog::OpenDialog() {
  BaseDialog::OpenDialog();
  rankingBattleShopScroll->SetData();
}

void RankingBattleShopDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("rankingBattleShopScroll", rankingBattleShopScroll);
}

}  // namespace Vessil::MainGame::UI
