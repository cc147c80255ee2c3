/*
 * Builds the shop's scrolling list: the doping card at the top, then the lineup entries that are
 * of use to the player. SetData rebuilds the whole list, both when the dialog opens and after an
 * ad has drawn a new lineup. The update button follows its boost and its waiting time through
 * SetUpdateLineupButton.
 */
#include "ranking/shop/RankingBattleShopDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/master/MasterDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::UI {

void RankingBattleShopScroll::Initialize(ItemRewardDialog& rewardDialog, RewardPresenter& presenter,
                                         PlayerDataManager& player) {
  rewards = &presenter;
  playerDataManager = &player;
  rankingBattleShopRefleshData = player.UserStatusManager().GetData(SpecialStatusType::RankingBattleShopReflesh);
  rankingBattleShopRefleshData->OnChangeActive.Subscribe(this, &RankingBattleShopScroll::SetUpdateLineupButton);
  rankingBattleDopingPanel->Initialize(rewardDialog, player);
  // The click handler runs for the ad's reward: it draws the lineup first and then calls SetData,
  // since offers still points at the entries from before.
  updateLineupButton->SetClickReward(AdVideo::RankingBattleShop, [this] {
    playerDataManager->RankingBattleDataController().RefleshShopLineup();
    SetData();
  });
}

void RankingBattleShopScroll::SetData() {
  SetUpdateLineupButton();
  rankingBattleDopingPanel->SetData();
  // Kept as a member because the fill callback below reads it whenever the scroll asks for a card.
  offers = Offers();
  // Index 0 belongs to the doping panel, so lineup cards are shifted by one: three offers make a
  // count of 4, and indices 1 to 3 read offers[0] to offers[2].
  Initialize(
      1 + static_cast<int>(offers.size()),
      [this](RankingBattleShopPanel& panel, int index) {
        // IsSale is read through the pointer each time a card is filled, not copied when the list
        // was built.
        panel.SetData(*offers[index - 1].row, offers[index - 1].state->IsSale);
      },
      [this](const std::vector<RankingBattleShopPanel*>& panels) {
        // A card needs its player data from here before SetData can look up the item.
        for (RankingBattleShopPanel* panel : panels) panel->Initialize(*rewards, *playerDataManager);
      },
      {{0, rankingBattleDopingPanel}});
}

auto RankingBattleShopScroll::Offers() const -> std::vector<Offer> {
  const auto& rows = Director::I().MasterData().RankingShopMasterDataList();
  const auto& dungeons = playerDataManager->DungeonDataController().DungeonStatusDataList();
  std::vector<Offer> useful;
  for (const auto& entry : playerDataManager->RankingBattleDataController().RankingBattleShopSaveDataList()) {
    const auto row = std::ranges::find(rows, entry.Id, &RankingShopMasterData::Id);
    // The lineup may have been drawn from an older version's table.
    if (row == rows.end()) continue;
    // True for a dungeon that consumes this very item and is not open. Items that no dungeon
    // consumes never match, so they stay in the list.
    const auto isTicketForNothing = [row](const auto& dungeon) {
      return dungeon->ConsumItemId() == row->SaleItemId && !dungeon->IsOpen();
    };
    if (std::ranges::none_of(dungeons, isTicketForNothing)) useful.push_back({&*row, &entry});
  }
  return useful;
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
  // A countdown is needed just when the player has the boost but still has to wait.
  if (!hasBoost || isPossible) return;
  // The remaining time is added to the present to give an end point; when it is reached, this
  // method runs again and frees the button.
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
  // Refilled on every opening, so purchases and a changed lineup are picked up.
  rankingBattleShopScroll->SetData();
}

void RankingBattleShopDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("rankingBattleShopScroll", rankingBattleShopScroll);
}

}  // namespace Vessil::MainGame::UI
