/*
 * Turns a numeral into decimal digits and formats it into a caller's buffer. Numbers up to 1000
 * are formatted from a double, which keeps their fraction.
 */
#include "core/utility/NumeralDigits.h"

namespace Vessil::Utility {

DecimalDigits GetValue(const NumeralEx& number) {
  if (number.DigitIndex() <= 0) return static_cast<std::int64_t>(number);
  DecimalDigits whole(number.Value());
  // Mantissa 123456789 with index 3 becomes 123456789000, without a double or a 64-bit integer to
  // overflow.
  whole.point += number.DigitIndex();
  return whole;
}

bool TryFormat(const NumeralEx& number, std::span<char> destination, std::size_t& charsWritten,
               std::string_view format) {
  const std::string text = FormatNumber(number > 1000 ? GetValue(number) : number.GetValueD(), format);
  const bool fits = text.size() <= destination.size();
  charsWritten = fits ? text.copy(destination.data(), text.size()) : 0;
  return fits;
}

}  // namespace Vessil::Utility
