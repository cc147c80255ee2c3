/*
 * Pays the gem reward for linking an account: the status is saved first, then the gems are added,
 * and the reward list is shown last.
 */
#include "screens/account/AccountLinkReward.h"

#include "core/define/Define.h"
#include "core/define/ItemType.h"
#include "core/localization/Localization.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/RewardPresenters.h"
#include "rules/account/UserStatusManager.h"
#include "screens/account/DataTransferController.h"

namespace Vessil::MainGame::UI {

void GiveAccountLinkReward(PlayerDataManager& player, IRewardPresenter& presenter, Action<> onClose) {
  // The current status is not looked at here, so the caller decides whether the reward is due;
  // each call adds AccountLinkGemReward gems.
  player.UserStatusManager().SaveAccountLinkRewardStatus(AccountLinkRewardStatus::RewardReceave);
  const AddItemData reward(Define::ItemId(ItemType::Gem), DataTransferController::AccountLinkGemReward);
  player.AddItemReal(reward, PaymentType::Free);
  presenter.ShowRewardList(Localization::GetText("DataTransfer/AccountConnectComplete"), {reward}, std::move(onClose));
}

}  // namespace Vessil::MainGame::UI
