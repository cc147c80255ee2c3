/*
 * Adds up the rarity weights and builds cumulative thresholds for a draw, with GetRateList taking
 * each weight from GetRate.
 */
#include "data/master/ILotteryData.h"

#include <algorithm>

namespace Vessil::Data {

float ILotteryData::TotalRate() const {
  return CommonRate + UncommonRate + RareRate + EpicRate + LegendRate + UltimateRate + GodRate;
}

float ILotteryData::GetRate(RarityType rarity) const {
  switch (rarity) {
    case RarityType::Common: return CommonRate;
    case RarityType::Uncommon: return UncommonRate;
    case RarityType::Rare: return RareRate;
    case RarityType::Epic: return EpicRate;
    case RarityType::Legend: return LegendRate;
    case RarityType::Ultimate: return UltimateRate;
    case RarityType::God: return GodRate;
    // A sum over every rarity, whatever a caller of GetRateList excludes.
    default: return TotalRate();
  }
}

std::map<RarityType, float> ILotteryData::GetRateList(const std::vector<RarityType>& exclusionRarityList) const {
  using enum RarityType;
  std::map<RarityType, float> thresholds;
  float sum = 0;
  // Rarest first: God 1, Ultimate 2 and Common 7 with the rest 0 give 1 for God, 3 from Ultimate
  // to Uncommon and 10 for Common.
  for (RarityType rarity : {God, Ultimate, Legend, Epic, Rare, Uncommon, Common}) {
    if (std::ranges::count(exclusionRarityList, rarity) > 0) continue;
    sum += GetRate(rarity);
    thresholds[rarity] = sum;
    // Overwritten on each pass, so the last sum stays. If all rarities are excluded, the map is
    // empty and lacks this key too.
    thresholds[None] = sum;
  }
  return thresholds;
}

}  // namespace Vessil::Data
