/*
 * Sells a timed damage boost on top of the base card's price and purchase handling. SetData fills
 * the card, a paid purchase arrives in Deliver, and SetDopingEffectTimer swaps the price for a
 * countdown while the effect runs.
 */
#include "ranking/shop/RankingBattleDopingPanel.h"

#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "rules/items/ItemStatusController.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::UI {

namespace {

// Shared by the count on the card, the length of the effect and the amount in the reward dialog,
// so the three agree.
constexpr int DopingSeconds = RankingBattleDataController::DopingMinute * UserCommonManager::Minute;

}  // namespace

void RankingBattleDopingPanel::Initialize(ItemRewardDialog& rewardDialog, PlayerDataManager& player) {
  RankingBattleOfferPanel::Initialize(player);
  itemRewardDialog = &rewardDialog;
}

void RankingBattleDopingPanel::SetData() {
  SetOffer(playerDataManager->RankingBattleDataController().DopingItemStatusData(), DopingSeconds,
           playerDataManager->ItemStatusController().GemStatusData(), RankingBattleDataController::DopingPrice);
  SetDopingEffectTimer();
}

bool RankingBattleDopingPanel::IsOnSale() const {
  return !playerDataManager->RankingBattleDataController().IsDopingEffect();
}

void RankingBattleDopingPanel::Deliver() {
  RankingBattleDataController& ranking = playerDataManager->RankingBattleDataController();
  // Must start before the timer is set, because IsOnSale reads the running effect; the other way
  // round the card would still show its price.
  ranking.StartDopingEffect(DopingSeconds);
  SetDopingEffectTimer();
  itemRewardDialog->OpenDialog(Localization::GetText("Common/GettingItem"),
                               AddItemData(ranking.DopingItemStatusData().Id(), DopingSeconds), {}, true);
}

void RankingBattleDopingPanel::SetDopingEffectTimer() {
  UpdatePriceTextAndButton();
  priceContentObject->SetActive(IsOnSale());
  // Stops the former countdown first, as this method runs again on each SetData, purchase and
  // expiry.
  dopingEffectTimeText->StopCountdown();
  dopingEffectTimeText->GetNode().SetActive(!IsOnSale());
  if (IsOnSale()) return;
  // At the end the callback comes back here, and once the effect is over the price returns.
  dopingEffectTimeText->CountDownTo(playerDataManager->RankingBattleDataController().DopingEffectEndTime(),
                                    UserCommonManager::GetTimeFormatMinute, [this] { SetDopingEffectTimer(); });
}

void RankingBattleDopingPanel::Fields(FieldList& field) {
  RankingBattleOfferPanel::Fields(field);
  field("dopingEffectTimeText", dopingEffectTimeText);
  field("priceContentObject", priceContentObject);
}

}  // namespace Vessil::MainGame::UI
