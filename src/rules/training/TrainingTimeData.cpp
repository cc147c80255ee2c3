/*
 * Works out when a training ends, what finishing it early costs, and when to announce its end.
 * Each clock change runs `Tick`, which compares the state with the previous one. Shortening moves
 * the timer's own time forward and leaves the end where it is.
 */
#include "rules/training/TrainingTimeData.h"

#include <cmath>
#include <utility>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int GemsPerMinute = 10;

}  // namespace

TrainingTimeData::TrainingTimeData(const TrainingTimeSaveData& saveData, float trainingTimeRate)
    : save(saveData), trainingTimeRate(trainingTimeRate), wasEnded(IsEndTraining()) {
  Director::I().UserCommon().NowTime().OnChange.Subscribe(this, &TrainingTimeData::Tick);
}

std::int64_t TrainingTimeData::TrainingNowTime() const { return Director::I().UserCommon().NowTimeValue() + AddTime(); }

std::int64_t TrainingTimeData::EndTime() const {
  // Started at 1000 with 3600 seconds and a rate of 0.8, it ends at 3880.
  return StartTime() + SaturatingCast<std::int64_t>(std::floor(trainingTimeRate * static_cast<float>(TrainingTime())));
}

int TrainingTimeData::UseGemCount() const {
  // Begun minutes count in full: a minute and a half costs 20 gems. An ended timer costs 0.
  const double minutes = static_cast<double>(TrainingRemainingTime()) / UserCommonManager::Minute;
  return SaturatingCast<int>(std::max(std::ceil(minutes), 0.0) * GemsPerMinute);
}

// It keeps listening after the end, because a boost that runs out can put the end ahead again.
void TrainingTimeData::Tick() {
  const bool isEnded = IsEndTraining();
  // Raises only on the change from running to ended.
  if (!std::exchange(wasEnded, isEnded) && isEnded) OnComplete.Raise();
}

}  // namespace Vessil::MainGame::Data
