/*
 * Turns seven rarity weights into fractions of their sum, so a row may be written on whatever
 * scale suits it.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil::Data {

/// The rarity weights of a sacred-box row, and each one's share of their total.
struct SacredBoxWeights {
  float CommonValue = 0;
  float UncommonValue = 0;
  float RareValue = 0;
  float EpicValue = 0;
  float LegendValue = 0;
  float UltimateValue = 0;
  float GodValue = 0;

  float TotalValue() const {
    return CommonValue + UncommonValue + RareValue + EpicValue + LegendValue + UltimateValue + GodValue;
  }
  float CommonRate() const { return ShareOf(CommonValue); }
  float UncommonRate() const { return ShareOf(UncommonValue); }
  float RareRate() const { return ShareOf(RareValue); }
  float EpicRate() const { return ShareOf(EpicValue); }
  float LegendRate() const { return ShareOf(LegendValue); }
  float UltimateRate() const { return ShareOf(UltimateValue); }
  float GodRate() const { return ShareOf(GodValue); }

  // A zero weight returns before the division, so a row of zeros gives 0 for each rate and not
  // NaN. Weights of 3 and 1 with the rest 0 give 0.75 and 0.25.
  float ShareOf(float value) const { return value == 0 ? 0 : value / TotalValue(); }
};

}  // namespace Vessil::Data
