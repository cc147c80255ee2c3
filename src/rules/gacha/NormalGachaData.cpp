/*
 * Handles what sets the gem machines apart: prices, timed ad draws and the return of lost draws.
 */
#include "rules/gacha/NormalGachaData.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Data {

int NormalGachaData::GetGachaNeedGemCount(GachaLotType type) const {
  switch (type) {
    case GachaLotType::LowGacha: return Gacha10NeedGemCount;
    case GachaLotType::HighGacha: return Gacha33NeedGemCount;
    default: return 0;
  }
}

std::int64_t NormalGachaData::AdRemainingTime() const {
  return save.NextAdLotTime - Director::I().UserCommon().NowTimeValue();
}

void NormalGachaData::DailyReset() {
  save.AdRemainingCount = DataStore::Gacha::AdGachaLotteryCount;
  // Zero lies before the present time, so AdRemainingTime is negative and an ad draw is due at
  // once.
  save.NextAdLotTime = 0;
  OnStatusUpdate.Raise();
}

void NormalGachaData::ReconstructionGachaCount() {
  save.AddCount = SaturatingCast<int>(static_cast<double>(save.AddCount) + save.LostGachaCount);
  // Zeroed once added, so that a second call gives nothing more.
  save.LostGachaCount = 0;
  OnStatusUpdate.Raise();
}

void NormalGachaData::SpendDraw(bool isAd) {
  // A gem draw changes nothing in this record; the ad draws alone have a count, a growing size and
  // a waiting time to update.
  if (!isAd) return;
  save.AdGachaLotCount = std::min(save.AdGachaLotCount + 1, DataStore::Gacha::AdGachaMaxCount);
  --save.AdRemainingCount;
  save.NextAdLotTime = Director::I().UserCommon().NowTimeValue() + DataStore::Gacha::AdGachaInterval;
}

}  // namespace Vessil::MainGame::Data
