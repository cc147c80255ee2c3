/*
 * Writes numbers from their decimal digits instead of doing sums on the binary value.
 * `DecimalDigits` holds the digits and the place of the point, so scaling by a hundred only moves
 * the point and rounding only cuts the string. `FormatNumber` reads the specifier as a letter with
 * a count or else as a picture, and both give a `Picture`. The percent shift must come before
 * rounding, because the picture counts decimals of the shifted number.
 */
#include "engine/text/NumberFormat.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {
namespace {

/// What a specifier asks for.
struct Picture {
  // 400 decimals never cause rounding: even 5e-324 has its point at -323, which leaves 77 places
  // for 15 digits.
  int minWhole = 1, minDecimals = 0, maxDecimals = 400;
  bool hasThousands = false;
  std::string_view prefix, suffix;
};

// Needs a specifier that is not empty. A letter alone means one digit for "D" and two decimals for
// the others.
std::optional<Picture> ReadStandard(std::string_view specifier) {
  const char* const end = specifier.data() + specifier.size();
  std::uint8_t count = 2;
  const bool hasCount = specifier.size() > 1;
  // Anything but digits after the letter makes it a picture: "P0.0" becomes the prefix "P" before
  // "0.0".
  if (hasCount && std::from_chars(specifier.data() + 1, end, count).ptr != end) return {};
  switch (specifier.front()) {
    case 'D':
    case 'd': return Picture{hasCount ? count : 1, 0, 0, false, "", ""};
    case 'F':
    case 'f': return Picture{1, count, count, false, "", ""};
    case 'N':
    case 'n': return Picture{1, count, count, true, "", ""};
    case 'P':
    case 'p': return Picture{1, count, count, true, "", "%"};
    default: return {};
  }
}

// "#,0.0%" splits into the whole part "#,0", the decimals "0" and the suffix "%", which gives one
// whole digit, one decimal and thousands.
Picture ReadPicture(std::string_view specifier) {
  const std::size_t first = specifier.find_first_of("0#.");
  if (first == specifier.npos) return {};
  const std::size_t end = specifier.find_last_of("0#.") + 1;
  const std::string_view body = specifier.substr(first, end - first);
  const std::string_view whole = body.substr(0, body.find('.'));
  // Without a point the whole part fills the body, and one past it would make `substr` throw.
  const std::string_view decimals = body.substr(std::min(whole.size() + 1, body.size()));
  const std::string_view padded = whole.substr(std::min(whole.find('0'), whole.size()));
  return {.minWhole = static_cast<int>(padded.size() - std::ranges::count(padded, ',')),
          .minDecimals = static_cast<int>(decimals.rfind('0') + 1),
          .maxDecimals = static_cast<int>(decimals.size()),
          .hasThousands = whole.find(',') != whole.npos,
          .prefix = specifier.substr(0, first),
          .suffix = specifier.substr(end)};
}

// Cutting trailing zeros leaves `point` alone, as it counts from the left. When nothing is left
// the sign goes too, so -0.001 at two decimals prints "0.00".
void TrimZeros(DecimalDigits& number) {
  number.digits.erase(number.digits.find_last_not_of('0') + 1);
  if (!number.digits.empty()) return;
  number.point = 0;
  number.isNegative = false;
}

}  // namespace

DecimalDigits::DecimalDigits(double value, int precision) {
  if (!std::isfinite(value)) {
    special = std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity";
    return;
  }
  // 0.15f gives "1.500000e-01", hence the digits "15" and the point 0.
  std::string text = fmt::format("{:.{}e}", value, precision - 1);
  const std::size_t exponentAt = text.find('e');
  const int exponent = std::stoi(text.substr(exponentAt + 1));
  text.erase(exponentAt);
  std::erase(text, '.');
  Read(text);
  // `Read` took the text for a whole number, so its point is replaced, except for zero, which
  // keeps 0.
  if (!digits.empty()) point = exponent + 1;
}

void DecimalDigits::Read(std::string_view text) {
  isNegative = text.starts_with('-');
  digits = text.substr(isNegative ? 1 : 0);
  point = static_cast<int>(digits.size());
  TrimZeros(*this);
}

// 0.996 at two decimals keeps "99" and rounds up: the nines fall away as zeros, "1" takes their
// place and the point moves to 1. A negative `kept` means that even the first digit lies too far
// right to round up.
void DecimalDigits::Round(int decimals) {
  const int kept = point + decimals;
  if (kept >= std::ssize(digits)) return;
  const bool isUp = kept >= 0 && digits[kept] >= '5';
  digits.resize(std::max(kept, 0));
  if (isUp) {
    digits.erase(digits.find_last_not_of('9') + 1);
    if (digits.empty()) {
      digits = "1";
      ++point;
    } else {
      ++digits.back();
    }
  }
  TrimZeros(*this);
}

std::string FormatNumber(DecimalDigits number, std::string_view specifier) {
  if (!number.special.empty()) return std::string(number.special);
  const Picture picture = specifier.empty() ? Picture{} : ReadStandard(specifier).value_or(ReadPicture(specifier));
  // 0.256 becomes 25.6 by moving the point from 0 to 2. Zero has no digits to move and would print
  // as "00%".
  if (picture.suffix.find('%') != std::string_view::npos && !number.digits.empty()) number.point += 2;
  number.Round(picture.maxDecimals);

  const int count = static_cast<int>(number.digits.size());
  const auto digitAt = [&](int index) { return index >= 0 && index < count ? number.digits[index] : '0'; };
  std::string text = number.isNegative ? "-" : "";
  text += picture.prefix;
  // `left` counts the whole digits still to write, so 1234567 gets its commas after 7 and 4 are
  // reached. Places outside the digits read as '0'.
  for (int left = std::max(number.point, picture.minWhole); left > 0; --left) {
    text += digitAt(number.point - left);
    if (picture.hasThousands && left > 1 && left % 3 == 1) text += ',';
  }
  const int decimals = std::max(count - number.point, picture.minDecimals);
  if (decimals > 0) text += '.';
  for (int place = 0; place < decimals; ++place) text += digitAt(number.point + place);
  text += picture.suffix;
  return text;
}

}  // namespace Engine
