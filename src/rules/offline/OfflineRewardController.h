#pragma once

#include <cstdint>

#include "core/clock/UserCommonManager.h"
#include "core/utility/NumeralEx.h"
#include "rules/ClockAlarm.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// The clockwork of the two offline rewards: one pays for the minutes since its last claim, the other a fixed length
/// for an ad. It tells when each can be claimed and what to multiply the stage's income by; the dialog does the paying.
class OfflineRewardController : public Object {
 public:
  // Seconds between claims.
  static constexpr std::int64_t GetRewardInterval = 5 * UserCommonManager::Minute;
  static constexpr std::int64_t GetAdRewardInterval = UserCommonManager::Hour;
  static constexpr int MaxMinute = UserCommonManager::Hour * 10 / UserCommonManager::Minute;
  /// What the ad reward pays for.
  static constexpr int RewardUpMinute = MaxMinute / 2;

  /// Multipliers for the stage's income per minute.
  struct RewardValue {
    int RewardMinute = 0;  ///< Negative if the clock has been set back.
    NumeralEx GoldRate, MatatabiRate;
    float ItemCountRate = 0;
    NumeralEx AdGoldRate, AdMatatabiRate;
    float AdItemCountRate = 0;
    int AddItemCount = 0;
  };

  void Initialize(const PlayerDataManager& playerData);

  std::int64_t LastOfflineRewardTime() const { return lastOfflineRewardTime; }
  std::int64_t LastAdOfflineRewardTime() const { return lastAdOfflineRewardTime; }
  // The seeds of the next item draws, so that reopening the dialog shows the same items.
  int OfflineRewardSeed() const { return offlineRewardSeed; }
  int AdOfflineRewardSeed() const { return adOfflineRewardSeed; }
  bool IsPossibleOfflineReward() const;
  bool IsPossibleAdOfflineReward() const;

  float GoldRate() const { return goldRate; }
  float MatatabiRate() const { return matatabiRate; }
  int AddItemCount() const { return addItemCount; }
  void SetRewardRate(float newGoldRate, float newMatatabiRate, int newAddItemCount);
  RewardValue GetRewardValue() const;

  // Each records a claim, with the seed for the next draw.
  void GetOfflineReward(int seed);
  void GetAdOfflineReward(int seed);

  /// Raises each reward's event now if it can be claimed, and else when it can.
  void CheckOfflineReward();
  /// Announces the moment when the reward is full, unless the player is still to hear of it.
  void SetOfflineRewardNotification() const;
  void SaveOfflineRewardData();

  Event<> OnGetReward;
  // The reward has become claimable, or has just been claimed.
  Event<> OnPossibleOfflineReward;
  Event<> OnPossibleAdOfflineReward;

 private:
  const PlayerDataManager* player = nullptr;
  float goldRate = 1, matatabiRate = 1;
  int addItemCount = 1;
  std::int64_t lastOfflineRewardTime = 0, lastAdOfflineRewardTime = 0;
  int offlineRewardSeed = 0, adOfflineRewardSeed = 0;
  bool isDirty = false;
  ClockAlarm offlineRewardAlarm, adOfflineRewardAlarm;
};

}  // namespace Vessil::MainGame::Data
