#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "core/utility/NumeralEx.h"
#include "data/master/AdventureMasterData.h"
#include "data/save/records/AdventureSaveData.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// An area where comrades gather one item until its capacity is full. Progress is computed from stored times, so a run
/// goes on while the game is closed. Times are Unix seconds of the game clock.
class AdventureData : public Object {
 public:
  static constexpr int MaxAutoAdventureCount = 3;
  static constexpr std::array<float, 3> SpecialStatusAdventureCapacityRateList{1, 2, 4};
  static constexpr int NoneComrade = 0;
  static constexpr int MaxComradeCount = 2;
  static constexpr float ForteRewardRate = 0.4f;
  static constexpr float WeakRewardRate = -0.15f;
  static constexpr int PossibleGetRewardMinute = 5;

  /// A saved run is taken up by the first `SetAdventureCapacityRate`.
  AdventureData(const AdventureMasterData& masterData, AdventureSaveData saveData)
      : master(masterData), save(std::move(saveData)) {}

  const AdventureMasterData& MasterData() const { return master; }
  const AdventureSaveData& SaveData() const { return save; }
  int Id() const { return master.Id; }
  std::string Name() const { return master.Name(); }
  int GetItemId() const { return master.ItemId; }
  int OpenItemCount() const { return master.OpenItemCount; }
  bool IsOpen() const { return isOpen; }
  void SetAdventureLevel(int level) { isOpen = level >= Id(); }

  /// The capacity without boosts.
  int ItemCount() const { return master.MaxItemCount; }
  NumeralEx MaxItemCount() const;
  int CapacityLevel() const { return capacityLevel; }
  void SetAdventureCapacityRate(bool isStatus1, bool isStatus2);
  int GetItemCount1Hour() const { return master.GetItemCount1Hour; }
  int EfficientGetItemCount1Hour() const { return GetItemCount1Hour() * (IsEfficient() ? 2 : 1); }

  /// Comrade ids, one for each slot.
  const std::vector<int>& AdventureComradeList() const { return save.AdventureComradeList; }
  bool IsSetComrade() const;
  void SetMember(std::vector<int> comradeIds);

  bool IsAdventure() const { return save.IsAdventure; }
  std::int64_t StartTime() const { return save.StartTime; }
  std::int64_t CalculationStartTime() const { return save.CalculationStartTime; }
  /// What the present run has gathered, without the repeats before it.
  const NumeralEx& GetItemCount() const { return getItemCount; }
  bool IsComplete() const { return !CanRepeat() && IsFull(); }
  bool IsPossibleGetReward() const { return IsAdventure() && rewardRemainingTime == 0; }
  std::int64_t PossibleGetRewardRemainingTime() const { return rewardRemainingTime; }
  void StartAdventure();
  /// Gives the haul of the run and of its repeats.
  NumeralEx EndAdventure();

  bool IsEfficient() const { return save.IsEfficient; }
  std::int64_t EfficientStartTime() const { return save.EfficientStartTime; }
  /// Doubles the speed from now until the adventure ends.
  void EfficientAdventure();

  int AutoAdventureCount() const { return save.AutoAdventureCount; }
  /// With `isReflesh`, a run that stood full repeats from now, and not from when it filled.
  void SetAutoAdventureFlag(bool isOn, bool isReflesh);

  Event<> OnChangeMember;
  Event<> OnStartAdventure;
  Event<> OnEndAdventure;
  Event<> OnEfficientAdventure;
  Event<> OnChangeStatus;
  Event<> OnChangeCapacityLevel;
  Event<> OnAutoAdventure;  ///< The automatic repeat was switched.
  Event<> OnRepeat;         ///< A full run was counted and the next begun.

 private:
  bool IsFull() const { return getItemCount >= MaxItemCount(); }
  bool CanRepeat() const { return isAutoAdventure && save.AutoAdventureCount < MaxAutoAdventureCount; }
  float HoursBeforeBoost() const;
  NumeralEx CalculationItemCount(std::int64_t time) const;
  std::int64_t CalculationCompleteTiming() const;
  void Repeat(std::int64_t startTime, std::int64_t now);
  void UpdateAdventureRate(std::int64_t time);
  void AdventureRateCheck();

  const AdventureMasterData& master;
  AdventureSaveData save;
  bool isOpen = false;
  bool isAutoAdventure = false;
  int capacityLevel = 0;
  NumeralEx getItemCount;
  std::int64_t rewardRemainingTime = 0;
};

}  // namespace Vessil::MainGame::Data
