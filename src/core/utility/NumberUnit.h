#pragma once

#include <string>
#include <string_view>

#include "core/utility/NumeralEx.h"

/// The short text of a number: up to two decimals below 1000, with the point or comma of the player's language, and
/// from there three digits and one letter for each factor of 1000, always with a point (1.23A, 45.6B, and after Z, AA).
namespace Vessil::NumberUnit {

/// The most integer digits that can be shown.
inline constexpr int MaxDigit = 512;

std::string ToReadableString(const NumeralEx& number, bool isSign = false, bool isPercent = false);

std::string ToReadableString(const NumeralOperand auto& number, bool isSign = false, bool isPercent = false) {
  return ToReadableString(NumeralEx(number), isSign, isPercent);
}

/// A percentage, a time or a multiplier; `picture` is as for `FormatNumber`. Two decimals hide what sums of floats
/// leave of a round one: 72.99999 is 73.
std::string ToRateString(float rate, std::string_view picture = "0.##");

/// The letters that stand for 1000^index.
std::string GetUnit(int index);

}  // namespace Vessil::NumberUnit
