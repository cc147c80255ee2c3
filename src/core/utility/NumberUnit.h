#pragma once

#include <string>

#include "core/utility/NumeralEx.h"

/// The short text of a number: up to two decimals below 1000, and from there three digits and one letter for each
/// factor of 1000 (1.23A, 45.6B, and after Z, AA).
namespace Vessil::NumberUnit {

/// The most integer digits that can be shown.
inline constexpr int MaxDigit = 512;

std::string ToReadableString(const NumeralEx& number, bool isSign = false, bool isPercent = false);

std::string ToReadableString(const NumeralOperand auto& number, bool isSign = false, bool isPercent = false) {
  return ToReadableString(NumeralEx(number), isSign, isPercent);
}

/// A percentage or a time, to two decimals. They hide what sums of floats leave of a round one: 72.99999 is 73.
std::string ToRateString(float rate);

/// The letters that stand for 1000^index.
std::string GetUnit(int index);

}  // namespace Vessil::NumberUnit
