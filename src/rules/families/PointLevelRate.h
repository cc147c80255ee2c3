#pragma once

#include <cmath>

#include "core/utility/NumeralEx.h"

namespace Vessil::MainGame::Data {

/// The multiplier that a family's item-point level gives the hero: 1 + upperRate^level / 10, and just 1 at level 0.
inline NumeralEx PointLevelRate(float upperRate, int level) {
  return level == 0 ? NumeralEx(1) : NumeralEx::Pow(upperRate, level) / 10 + 1;
}

/// The same for the families whose levels stay low enough for a float.
inline float PointLevelFloatRate(float upperRate, int level) {
  return level == 0 ? 1.f : std::pow(upperRate, static_cast<float>(level)) / 10 + 1;
}

}  // namespace Vessil::MainGame::Data
