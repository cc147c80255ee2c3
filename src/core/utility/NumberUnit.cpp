/*
 * Turns numbers into short display texts. `ToReadableString` takes the sign off, lets `SmallText`
 * or `LargeText` write the magnitude and then puts sign and percent mark around it. Only the small
 * form goes through `WithOwnMark`, as does `ToRateString`.
 */
#include "core/utility/NumberUnit.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "core/localization/Localization.h"
#include "engine/text/NumberFormat.h"

namespace Vessil::NumberUnit {
namespace {

constexpr const char* Error = "ERROR";

/// The text of a number, with the decimal mark of the player's language in place of its point.
std::string WithOwnMark(std::string text) {
  switch (Localization::Language()) {
    case LocalizeType::French:
    case LocalizeType::Portuguese:
    case LocalizeType::German:
    case LocalizeType::Italian:
    case LocalizeType::Vietnamese:
    case LocalizeType::Indonesian: std::ranges::replace(text, '.', ','); break;
    default: break;
  }
  return text;
}

std::string SmallText(const NumeralEx& magnitude) {
  const double plain = magnitude.GetValueD();
  // From 100 on the fraction is cut, not rounded, so 999.9 gives 999 and does not grow to four
  // digits.
  if (plain >= 100) return std::to_string(static_cast<int>(plain));

  // Moving the decimal exponent is exact, so that a half is rounded as the half it is.
  const int decimals = plain >= 10 ? 1 : 2;
  const double scaled =
      NumeralEx(magnitude.Value(), static_cast<int16_t>(magnitude.DigitIndex() + decimals)).GetValueD();
  // For 2.345 the scaled value is 234.5, which rounds to 235 and prints as 2.35.
  return fmt::format("{}", std::round(scaled) / (decimals == 1 ? 10 : 100));
}

std::string LargeText(const NumeralEx& magnitude) {
  const fmt::format_int mantissa(magnitude.Value());
  const std::string_view digits(mantissa.data(), mantissa.size());
  const int leadingPower = NumeralEx::Log10(magnitude);
  // One to three digits stand before the point. For 12345 the leading power is 4, so the head is
  // "12", the tail "3" and the unit that of 1000^1: 12.3A. Further digits are cut.
  const size_t headLength = static_cast<size_t>(leadingPower % 3) + 1;
  const std::string_view tail = digits.substr(headLength, 3 - headLength);

  std::string text(digits.substr(0, headLength));
  // A tail of zeros is dropped whole, but a single zero stays: 1000 is 1A, 1200 is 1.20A.
  if (tail.find_first_not_of('0') != std::string_view::npos) text.append(".").append(tail);
  return text + GetUnit(leadingPower / 3);
}

}  // namespace

std::string ToReadableString(const NumeralEx& number, bool isSign, bool isPercent) {
  const bool isNegative = number.Value() < 0;
  const NumeralEx magnitude = number * (isNegative ? -1 : 1);
  // `Log10` is one less than the number of integer digits, so 512 digits still pass.
  if (NumeralEx::Log10(magnitude) >= MaxDigit) return Error;

  std::string text = magnitude < 1000 ? WithOwnMark(SmallText(magnitude)) : LargeText(magnitude);
  // A tiny negative such as -0.001 rounds to "0" and gets no minus.
  if (isNegative && text != "0") text.insert(0, "-");
  if (!isNegative && isSign) text.insert(0, "+");
  if (isPercent) text += '%';
  return text;
}

std::string ToRateString(float rate, std::string_view picture) { return WithOwnMark(FormatNumber(rate, picture)); }

std::string GetUnit(int index) {
  if (index < 0 || index > MaxDigit) return Error;
  std::string letters;
  // The letters count without a zero digit, hence the `- 1`: 1 is A, 26 is Z, 27 is AA and 28 is
  // AB. Index 0 gives no letters.
  for (; index > 0; index = (index - 1) / 26) letters.insert(0, 1, static_cast<char>('A' + (index - 1) % 26));
  return letters;
}

}  // namespace Vessil::NumberUnit
