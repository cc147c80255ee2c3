/*
 * Measures boosts against the game clock, in Unix seconds.
 */
#include "rules/boosts/SpecialStatusData.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/save/DataStore.h"

namespace Vessil::MainGame::Data {

std::int64_t SpecialStatusData::RemainingTime() const {
  return SaveData().LimitTime - Director::I().UserCommon().NowTimeValue();
}

std::int64_t SpecialStatusData::ExtendedEnd(std::int64_t end, std::int64_t seconds) {
  const std::int64_t now = Director::I().UserCommon().NowTimeValue();
  // With an end of 1000, a clock at 1500 and a latest saved time of 1600, buying 600 seconds gives
  // 2200.
  return (IntegerEx(std::max({end, now, DataStore::Other::LoadLatestTime()})) + seconds).Value();
}

}  // namespace Vessil::MainGame::Data
