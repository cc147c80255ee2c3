#pragma once

#include <concepts>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// A number as the decimal digits a person would write: 7 significant ones for a float and 15 for a double, so that
/// 0.15f rounds as 0.15 and not as the binary value beside it.
struct DecimalDigits {
  DecimalDigits(std::integral auto value) { Read(std::to_string(value)); }
  DecimalDigits(float value) : DecimalDigits(value, 7) {}
  DecimalDigits(double value) : DecimalDigits(value, 15) {}

  /// Halves go away from zero.
  void Round(int decimals);

  std::string digits;  ///< No leading or trailing zeros; empty for zero.
  int point = 0;       ///< How many of the digits stand before the decimal point; may lie outside them.
  bool isNegative = false;
  std::string_view special;  ///< The whole text of a value that is not finite.

 private:
  DecimalDigits(double value, int precision);
  void Read(std::string_view text);
};

/// Writes a number with "." as its point and "," between thousands, in every language. The specifier is
/// - empty: all digits, no trailing zeros;
/// - "D2": at least two digits; "F1": one decimal; "N0": no decimals, with thousands; "P1": a percentage;
/// - a picture such as "00", "0.##" or "#,0.0%", where "0" is a digit always shown and "#" one shown when it counts.
std::string FormatNumber(DecimalDigits number, std::string_view specifier = {});

}  // namespace Engine
