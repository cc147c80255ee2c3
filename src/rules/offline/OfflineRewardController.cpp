/*
 * Runs two separate waits, one for the offline reward and one for its ad variant, each as the time
 * of the last claim plus a seed. Claiming restarts the wait, sets the alarms anew and tells the
 * listeners; the amounts are worked out on request from the time away and the rates set from
 * outside. A local notification follows the first wait alone, and changes stay in memory until
 * `SaveOfflineRewardData`.
 */
#include "rules/offline/OfflineRewardController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "rules/PlayerDataManager.h"
#include "rules/Reminder.h"
#include "services/notifications/NotificationManager.h"

namespace Vessil::MainGame::Data {

namespace {

constexpr ReleaseRule Release{ReleaseRequestType::StageProgress, ReleaseContentDefine::OfflineReward};

std::int64_t Now() { return Director::I().UserCommon().NowTimeValue(); }

}  // namespace

void OfflineRewardController::Initialize(const PlayerDataManager& playerData) {
  // Must come first: a first claim further down reaches `SetOfflineRewardNotification`, which uses
  // the player.
  player = &playerData;
  // Reset before the times are checked, so that the waits started below for a new account mark
  // themselves for saving.
  isDirty = false;
  lastOfflineRewardTime = DataStore::Other::LoadOfflineRewardTime();
  lastAdOfflineRewardTime = DataStore::Other::LoadAdOfflineRewardTime();
  offlineRewardSeed = DataStore::Other::LoadOfflineRewardSeed();
  adOfflineRewardSeed = DataStore::Other::LoadAdOfflineRewardSeed();

  // A new account or a new life starts both waits, with `GetRewardInterval` of the ad's already over.
  if (lastOfflineRewardTime == 0) GetOfflineReward(offlineRewardSeed);
  if (lastAdOfflineRewardTime == 0) {
    GetAdOfflineReward(adOfflineRewardSeed);
    lastAdOfflineRewardTime -= GetRewardInterval;
  }
  // Needed even after the claims above, since the ad's alarm was set there before its time was
  // moved back. For a loaded save it sets the alarms for the first time.
  CheckOfflineReward();
  player->ReleaseCallback(Release, this, [this] { SetOfflineRewardNotification(); });
}

bool OfflineRewardController::IsPossibleOfflineReward() const {
  // If the clock stands before the last claim, the difference is negative and the reward simply is
  // not ready.
  return Now() - lastOfflineRewardTime >= GetRewardInterval;
}

bool OfflineRewardController::IsPossibleAdOfflineReward() const {
  return Now() - lastAdOfflineRewardTime >= GetAdRewardInterval;
}

// The rates are per minute away. They are not part of the save, so the dirty flag stays as it is.
void OfflineRewardController::SetRewardRate(float newGoldRate, float newMatatabiRate, int newAddItemCount) {
  goldRate = newGoldRate;
  matatabiRate = newMatatabiRate;
  addItemCount = newAddItemCount;
}

OfflineRewardController::RewardValue OfflineRewardController::GetRewardValue() const {
  // Only whole minutes count: one and a half give 1. The cap is applied in 64 bits, so a very long
  // absence cannot overflow the int.
  const auto minutes =
      static_cast<int>(std::min<std::int64_t>((Now() - lastOfflineRewardTime) / UserCommonManager::Minute, MaxMinute));
  const auto away = static_cast<float>(minutes);
  // The ad's amounts rest on a fixed number of minutes and do not depend on the time away.
  constexpr float Ad = RewardUpMinute;
  return {.RewardMinute = minutes,
          .GoldRate = NumeralEx(goldRate * away),
          .MatatabiRate = NumeralEx(matatabiRate * away),
          .ItemCountRate = away,
          .AdGoldRate = NumeralEx(goldRate * Ad),
          .AdMatatabiRate = NumeralEx(matatabiRate * Ad),
          .AdItemCountRate = Ad,
          .AddItemCount = addItemCount};
}

void OfflineRewardController::GetOfflineReward(int seed) {
  isDirty = true;
  // The time is set before the alarms and the notification, which are computed from it, and before
  // the events, so listeners see the new wait.
  lastOfflineRewardTime = Now();
  offlineRewardSeed = seed;
  CheckOfflineReward();
  OnGetReward.Raise();
  // Raised when the reward is taken as well as when it becomes ready, so a listener has to ask
  // `IsPossibleOfflineReward` which of the two it is.
  OnPossibleOfflineReward.Raise();
  SetOfflineRewardNotification();
}

void OfflineRewardController::GetAdOfflineReward(int seed) {
  isDirty = true;
  lastAdOfflineRewardTime = Now();
  adOfflineRewardSeed = seed;
  // Sets both alarms, the other one again at its unchanged time. The notification is left alone,
  // as it depends only on the offline reward's own time.
  CheckOfflineReward();
  OnGetReward.Raise();
  OnPossibleAdOfflineReward.Raise();
}

void OfflineRewardController::CheckOfflineReward() {
  offlineRewardAlarm.Set(lastOfflineRewardTime + GetRewardInterval, [this] { OnPossibleOfflineReward.Raise(); });
  adOfflineRewardAlarm.Set(lastAdOfflineRewardTime + GetAdRewardInterval,
                           [this] { OnPossibleAdOfflineReward.Raise(); });
}

void OfflineRewardController::SetOfflineRewardNotification() const {
  if (!player->IsRelease(Release)) {
    // A new life has to earn the reward anew.
    return Director::I().Notification().DeleteTypeLocalNotification(NoticeType::OfflineRewared);
  }
  // The moment at which `GetRewardValue` reaches its cap and waiting longer adds nothing, which is
  // later than the reward's first availability if the cap exceeds the interval.
  const std::int64_t fullTime = lastOfflineRewardTime + MaxMinute * UserCommonManager::Minute;
  // Once that moment has passed, no reminder is scheduled until the next claim moves it ahead.
  if (Now() <= fullTime) ScheduleReminder(NoticeType::OfflineRewared, "OfflineReward", fullTime);
}

void OfflineRewardController::SaveOfflineRewardData() {
  // The four values are written together, so a time and its seed always come from the same claim.
  if (!isDirty) return;
  DataStore::Other::SaveOfflineRewardTime(lastOfflineRewardTime);
  DataStore::Other::SaveOfflineRewardSeed(offlineRewardSeed);
  DataStore::Other::SaveAdOfflineRewardTime(lastAdOfflineRewardTime);
  DataStore::Other::SaveAdOfflineRewardSeed(adOfflineRewardSeed);
  isDirty = false;
}

}  // namespace Vessil::MainGame::Data
