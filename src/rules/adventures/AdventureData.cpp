/*
 * Works out how much an adventure has gathered from its stored start times and the game clock.
 * Changes to the run, the capacity or the automatic repeat go through `AdventureRateCheck`, which
 * recomputes the progress and follows the clock while there is more to gather.
 * `UpdateAdventureRate` counts the present run and turns full ones into repeats. `EndAdventure`
 * adds both up and returns the haul, which the caller must credit.
 */
#include "rules/adventures/AdventureData.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"

namespace Vessil::MainGame::Data {

namespace {

const ReactiveValue<std::int64_t>& Clock() { return Director::I().UserCommon().NowTime(); }
float Hours(std::int64_t seconds) { return static_cast<float>(seconds) / UserCommonManager::Hour; }

}  // namespace

NumeralEx AdventureData::MaxItemCount() const {
  return SpecialStatusAdventureCapacityRateList[capacityLevel] * static_cast<float>(master.MaxItemCount);
}

// The second status counts only together with the first. For a base capacity of 100, the levels 0,
// 1 and 2 give 100, 200 and 400.
void AdventureData::SetAdventureCapacityRate(bool isStatus1, bool isStatus2) {
  capacityLevel = !isStatus1 ? 0 : isStatus2 ? 2 : 1;
  // A larger capacity can make a full run unfinished again, so the clock may have to be followed
  // anew.
  AdventureRateCheck();
  OnChangeCapacityLevel.Raise();
}

bool AdventureData::IsSetComrade() const {
  return std::ranges::any_of(save.AdventureComradeList, [](int id) { return id != NoneComrade; });
}

// A list that does not have exactly one entry for each slot is ignored; an empty slot holds
// `NoneComrade`.
void AdventureData::SetMember(std::vector<int> comradeIds) {
  if (std::ssize(comradeIds) != MaxComradeCount) return;
  save.AdventureComradeList = std::move(comradeIds);
  OnChangeMember.Raise();
  OnChangeStatus.Raise();
}

void AdventureData::StartAdventure() {
  if (save.IsAdventure) return;
  save.StartTime = save.CalculationStartTime = Clock().Value();
  save.AutoAdventureCount = 0;
  save.IsAdventure = true;
  AdventureRateCheck();
  OnStartAdventure.Raise();
  OnChangeStatus.Raise();
}

NumeralEx AdventureData::EndAdventure() {
  if (!save.IsAdventure) return 0;
  UpdateAdventureRate(Clock().Value());
  // Each repeat stands for one full load: with capacity 100, 2 repeats and 30 in the present run,
  // the haul is 230. It must be taken before the run is cleared, as the check below resets
  // `getItemCount`.
  const NumeralEx haul = getItemCount + MaxItemCount() * save.AutoAdventureCount;
  save.IsAdventure = save.IsEfficient = false;
  save.AutoAdventureCount = 0;
  AdventureRateCheck();
  OnEndAdventure.Raise();
  OnChangeStatus.Raise();
  return haul;
}

void AdventureData::EfficientAdventure() {
  if (!save.IsAdventure || save.IsEfficient) return;
  save.IsEfficient = true;
  save.EfficientStartTime = Clock().Value();
  OnEfficientAdventure.Raise();
  OnChangeStatus.Raise();
}

void AdventureData::SetAutoAdventureFlag(bool isOn, bool isReflesh) {
  if (isOn == isAutoAdventure) return;
  const std::int64_t now = Clock().Value();
  // Brings the count up to date while the repeat is still off. A run that is already full then
  // stays full, and the next step can restart it from now.
  if (isOn) UpdateAdventureRate(now);
  isAutoAdventure = isOn;
  if (isReflesh && save.IsAdventure && IsFull() && CanRepeat()) Repeat(now, now);
  AdventureRateCheck();
  OnAutoAdventure.Raise();
}

// Zero if the boost began before the present run, as happens after a repeat.
float AdventureData::HoursBeforeBoost() const {
  return std::max(0.f, Hours(save.EfficientStartTime - save.CalculationStartTime));
}

// Hours before the boost count once and hours after it twice. At 60 an hour, with the boost after
// 1 hour and 3 hours gone, that is 60 + 2 * 120 = 300, rounded down and limited to the capacity.
NumeralEx AdventureData::CalculationItemCount(std::int64_t time) const {
  const auto perHour = static_cast<float>(master.GetItemCount1Hour);
  const std::int64_t start = save.CalculationStartTime;
  const float count = save.IsEfficient ? HoursBeforeBoost() * perHour +
                                             Hours(time - std::max(start, EfficientStartTime())) * perHour * 2
                                       : Hours(time - start) * perHour;
  // A correction from the server can put the clock before the start.
  return NumeralEx::Min(NumeralEx::Floor(std::max(0.f, count)), MaxItemCount());
}

// The inverse of `CalculationItemCount`: at 60 an hour, with the boost after 1 hour and capacity
// 240, the run is full after (240 - 60) / 120 + 1 = 2.5 hours. If it fills before the boost
// begins, the plain rate applies.
std::int64_t AdventureData::CalculationCompleteTiming() const {
  const int perHour = master.GetItemCount1Hour;
  const float slowHours = HoursBeforeBoost();
  const float slowCount = slowHours * static_cast<float>(perHour);
  const NumeralEx hours = save.IsEfficient && MaxItemCount() >= slowCount
                              ? (MaxItemCount() - slowCount) / (2 * perHour) + slowHours
                              : MaxItemCount() / perHour;
  return save.CalculationStartTime + static_cast<std::int64_t>(hours * UserCommonManager::Hour);
}

// Counts the new run up to `now`, so after a long absence it may be full already and the caller's
// loop goes on.
void AdventureData::Repeat(std::int64_t startTime, std::int64_t now) {
  ++save.AutoAdventureCount;
  save.CalculationStartTime = startTime;
  getItemCount = CalculationItemCount(now);
  OnRepeat.Raise();
}

// Each repeat starts when the run before it filled. If a run takes 1 hour and 2.5 have passed, two
// repeats are counted and the third run stands half full.
void AdventureData::UpdateAdventureRate(std::int64_t time) {
  getItemCount = 0;
  rewardRemainingTime = 0;
  if (!save.IsAdventure) return;

  getItemCount = CalculationItemCount(time);
  while (CanRepeat() && IsFull()) Repeat(CalculationCompleteTiming(), time);
  // The waiting time applies to the first run only; after a repeat there is a full load to
  // collect. Started at 1000 and seen at 1120, the run has 1000 + 300 - 1120 = 180 seconds left.
  if (!IsComplete() && save.AutoAdventureCount == 0) {
    const std::int64_t rewardTime = save.StartTime + PossibleGetRewardMinute * UserCommonManager::Minute;
    rewardRemainingTime = std::max<std::int64_t>(0, rewardTime - time);
  }
}

void AdventureData::AdventureRateCheck() {
  // Dropped first, so that repeated calls leave no more than one subscription.
  Clock().Unsubscribe(this);
  UpdateAdventureRate(Clock().Value());
  if (!save.IsAdventure || IsComplete()) return;
  Clock().OnChange.Subscribe(this, [this](std::int64_t time) {
    UpdateAdventureRate(time);
    if (IsComplete()) Clock().Unsubscribe(this);
  });
}

}  // namespace Vessil::MainGame::Data
