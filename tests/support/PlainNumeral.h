#pragma once

#include <cmath>

#include "core/utility/NumeralEx.h"
#include "engine/base/Random.h"

// NumeralEx's arithmetic done the plain way, with log10 and pow: the measure of its results and of its speed.
namespace Testing {

using Vessil::Utility::NumeralEx;

inline NumeralEx PlainNormalForm(int64_t mantissa, int exponent) {
  if (mantissa == 0) return {};
  const auto x = static_cast<double>(mantissa);
  const int shift = static_cast<int>(std::floor(std::log10(std::abs(x)))) - 8;
  if (shift > 0) mantissa = static_cast<int64_t>(x / std::pow(10.0, shift));
  if (shift < 0) mantissa = static_cast<int64_t>(x * std::pow(10.0, -shift));
  return {mantissa, static_cast<int16_t>(exponent + shift)};
}

inline NumeralEx PlainSum(NumeralEx a, NumeralEx b) {
  const int gap = b.DigitIndex() - a.DigitIndex();
  const auto x = static_cast<double>(a.Value()), y = static_cast<double>(b.Value());
  if (gap > 0) return PlainNormalForm(static_cast<int64_t>(x * std::pow(10.0, -gap) + y), b.DigitIndex());
  return PlainNormalForm(a.Value() + static_cast<int64_t>(y * std::pow(10.0, gap)), a.DigitIndex());
}

inline NumeralEx PlainProduct(NumeralEx a, NumeralEx b) {
  return PlainNormalForm(a.Value() * b.Value(), a.DigitIndex() + b.DigitIndex());
}

/// Of either sign, and within ten orders of magnitude of any other.
inline NumeralEx RandomNumeral(Engine::Random& random) {
  const int sign = random.Range(0, 2) * 2 - 1;
  const int mantissa = random.Range(100'000'000, 1'000'000'000);
  return {sign * mantissa, static_cast<int16_t>(random.Range(-5, 5))};
}

}  // namespace Testing
