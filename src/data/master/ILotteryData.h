#pragma once

#include <map>
#include <vector>

#include "core/define/RarityType.h"

namespace Vessil::Data {

/// One weight for each rarity; the base of every row that a rarity is drawn from. The weights are relative, and need
/// not add up to anything.
struct ILotteryData {
  float CommonRate = 0;
  float UncommonRate = 0;
  float RareRate = 0;
  float EpicRate = 0;
  float LegendRate = 0;
  float UltimateRate = 0;
  float GodRate = 0;

  float TotalRate() const;
  /// The total for `None`.
  float GetRate(RarityType rarity) const;
  /// For each rarity that is not excluded, its weight plus those of the rarer ones; under `None`, the sum of them all.
  std::map<RarityType, float> GetRateList(const std::vector<RarityType>& exclusionRarityList = {}) const;
};

}  // namespace Vessil::Data
