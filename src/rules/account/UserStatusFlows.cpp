/*
 * Hands out the login bonus, the mackerel gift and the daily gems, and picks the notices to show.
 * Each gift task first tests its flag, and ends only when its dialog has closed. The two gifts
 * shown by the reward presenter are granted and flagged before their dialog opens, while the login
 * bonus is granted by a callback given to its presenter.
 */
#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/task/CompletionSource.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/RewardPresenters.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusData.h"

namespace Vessil::MainGame::Data {

Task<bool> UserStatusManager::CheckLoginBonus(PlayerDataManager* playerDataManager, ILoginBonusPresenter* presenter) {
  if (!isPossibleReceaveLoginBonus || presenter->IsLoginBonusQueued()) co_return false;

  const auto& days = Director::I().MasterData().LoginBonusMasterDataList();
  // Days are counted from one: with 6 bonuses taken, the row for day 7 is due. No such row means
  // that the calendar is used up.
  const auto today = std::ranges::find(days, loginBonusCount + 1, &LoginBonusMasterData::Day);
  if (today == days.end()) {
    CompleteLoginBonus();
    co_return true;
  }

  // The item list is copied into the closure, which thus does not depend on the master row.
  // `AddLoginBonusCount` also clears the flag that let this task start.
  const auto grant = [this, playerDataManager, items = today->LoginBonusItemDataList] {
    for (const auto& item : items) playerDataManager->AddItem(AddItemData(item.Id, item.Count), PaymentType::Free);
    AddLoginBonusCount();
  };
  const CompletionSource closed;
  presenter->QueueLoginBonus(Guard(this, grant), [closed] { closed.TrySetResult(); });
  co_await closed;
  co_return true;
}

Task<> UserStatusManager::CheckReceaveBoiledMackerel(int reincarnationCount, ItemStatusData* boiledMackerel,
                                                     IRewardPresenter* presenter) {
  if (!canReceaveBoiledMackerel) co_return;
  // Half the reincarnations, rounded up, plus 9: a count of 0 gives 9, and 5 gives 3 + 9 = 12.
  const int count = CeilToInt(static_cast<float>(reincarnationCount) * 0.5f) + 9;
  boiledMackerel->AddReal(count, PaymentType::Free);
  // Cleared before the dialog is awaited, so leaving the game while it is open does not bring the
  // gift back.
  DataStore::Other::SaveReceaveBoiledMackerelFlag(canReceaveBoiledMackerel = false);

  co_await presenter->Show(Localization::GetText("Reincarnation/ReincarnationReward"), {{boiledMackerel->Id(), count}});
}

Task<> UserStatusManager::CheckGemProvidedDaily(ItemStatusData* gemStatusData, IRewardPresenter* presenter) {
  const SpecialStatusData& pass = *GetData(SpecialStatusType::GemProvidedDaily);
  if (isGemProvidedDaily || !pass.IsActive()) co_return;
  gemStatusData->AddReal(GemProvidedDailyCount, PaymentType::Free);
  SetGemProvidedDailyFlag(true);

  co_await presenter->Show(pass.Name(), {{gemStatusData->Id(), GemProvidedDailyCount}});
}

std::vector<NoticeData> UserStatusManager::NoticesToShow(bool isForce) const {
  // Filters a copy, since `OpenNoticeDataAsync` still needs the full list afterwards.
  std::vector<NoticeData> notices = noticeDataList;
  if (isForce) {
    std::erase_if(notices, [this](const NoticeData& notice) {
      return !notice.IsForce || std::ranges::count(alreadyNoticeInfoIdList, notice.Id) > 0;
    });
  }
  return notices;
}

}  // namespace Vessil::MainGame::Data
