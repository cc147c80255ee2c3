/*
 * Does decimal floating-point arithmetic on a mantissa and a power of ten. Sums, products,
 * quotients and powers are worked out in doubles and end in Normalize, which cuts them to nine
 * digits and fits the exponent into 16 bits. Compare relies on that nine-digit form, since it can
 * decide by exponents alone. A zero mantissa reads as exponent -8 through DigitIndex(), whatever
 * is stored, so the field itself is read only where a zero cannot matter.
 */
#include "core/utility/NumeralEx.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <limits>
#include <stdexcept>
#include <utility>

#include "core/utility/INumeralEx.h"
#include "core/utility/NumberUnit.h"

namespace Vessil::Utility {
namespace {

constexpr int64_t SmallestMantissa = 100'000'000;
constexpr int64_t LargestMantissa = 999'999'999;
constexpr int LargestPower = 308;

// Literals, because only they are sure to be the nearest double on every machine.
// clang-format off
#define TEN(p) p##0, p##1, p##2, p##3, p##4, p##5, p##6, p##7, p##8, p##9
// Pastes digits onto the literal: HUNDRED(1e2) grows through 1e20 to 1e200 and ends at 1e299.
#define HUNDRED(p) TEN(p##0), TEN(p##1), TEN(p##2), TEN(p##3), TEN(p##4), \
                   TEN(p##5), TEN(p##6), TEN(p##7), TEN(p##8), TEN(p##9)
constexpr double PositivePowers[] = {HUNDRED(1e0), HUNDRED(1e1), HUNDRED(1e2),
                                     1e300, 1e301, 1e302, 1e303, 1e304, 1e305, 1e306, 1e307, 1e308};
constexpr double NegativePowers[] = {HUNDRED(1e-0), HUNDRED(1e-1), HUNDRED(1e-2),
                                     1e-300, 1e-301, 1e-302, 1e-303, 1e-304, 1e-305, 1e-306, 1e-307, 1e-308};
#undef HUNDRED
#undef TEN
// clang-format on

double Power10(int power) {
  if (power >= 0) return power <= LargestPower ? PositivePowers[power] : std::numeric_limits<double>::infinity();
  // Zero below the table makes the finer operand of AlignedSum vanish when the exponents lie too
  // far apart.
  return power >= -LargestPower ? NegativePowers[-power] : 0;
}

/// The power of ten of the leading digit. The binary exponent narrows it to two candidates.
int Digit(double magnitude) {
  // For 1000 the binary exponent is 9, the estimate 2, and the comparison with 10^3 raises it to
  // 3. The magnitude must be positive and normal, or the shifted bits are not its exponent.
  constexpr int Log10Of2 = 78913;  // In units of 2^-18.
  const int binaryExponent = static_cast<int>(std::bit_cast<uint64_t>(magnitude) >> 52) - 1023;
  const int estimate = (binaryExponent * Log10Of2) >> 18;
  return estimate + (magnitude >= Power10(estimate + 1) ? 1 : 0);
}

/// std::trunc, which is a library call on the baseline x86-64.
double Truncate(double number) {
  // From 2^52 on a double has no fraction, and the cast would be undefined for the largest ones.
  return std::abs(number) < 0x1p52 ? static_cast<double>(static_cast<int64_t>(number)) : number;
}

/// The sum of two mantissas, in whole units of the coarser of their exponents.
double AlignedSum(double left, int leftExponent, double right, int rightExponent) {
  // 123456789 at exponent 0 plus 500000000 at exponent 2 is 1234567.89 + 500000000, cut to
  // 501234567 at exponent 2.
  if (rightExponent > leftExponent) return Truncate(left * Power10(leftExponent - rightExponent) + right);
  return left + Truncate(right * Power10(rightExponent - leftExponent));
}

}  // namespace

NumeralEx::NumeralEx(const IntegerEx& number) : NumeralEx(number.Value()) {}

NumeralEx::NumeralEx(const INumeralEx& number)
    : NumeralEx(number.Visit([](const auto& held) { return NumeralEx(held); })) {}

NumeralEx NumeralEx::Normalize(double number, int exponent) {
  double magnitude = std::abs(number);
  // Written as a negation so that not-a-number, which fails both comparisons, enters the branch
  // too.
  if (!(magnitude >= 1e-290 && magnitude <= std::numeric_limits<double>::max())) [[unlikely]] {
    if (magnitude == 0 || !std::isfinite(magnitude)) return {};
    // The factor that would bring so small a number to nine digits is itself beyond a double.
    magnitude *= 1e100;
    exponent -= 100;
  }
  // 1234.5 has its leading digit at 3, so the shift is -5: the mantissa becomes 123450000 and the
  // exponent drops by 5.
  const int shift = Digit(magnitude) - DigitIndexCount;
  // Dividing by a positive power avoids the inexact negative ones. The range check above keeps
  // both indices inside the table.
  const double scaled = shift > 0 ? magnitude / PositivePowers[shift] : magnitude * PositivePowers[-shift];
  // Rounding can leave the scaled number a hair outside nine digits: 1e29 / 1e21 is 99999999.99999999.
  int64_t mantissa = std::clamp(static_cast<int64_t>(scaled), SmallestMantissa, LargestMantissa);
  exponent += shift;
  // An exponent too small for 16 bits gives zero; one too large gives the largest mantissa and
  // exponent, with the sign kept.
  if (!std::in_range<int16_t>(exponent)) [[unlikely]] {
    if (exponent < 0) return {};
    mantissa = LargestMantissa;
    exponent = std::numeric_limits<int16_t>::max();
  }
  return {number < 0 ? -mantissa : mantissa, static_cast<int16_t>(exponent)};
}

NumeralEx NumeralEx::Sum(NumeralEx left, NumeralEx right) {
  const int a = left.DigitIndex(), b = right.DigitIndex();
  return Normalize(AlignedSum(static_cast<double>(left.value), a, static_cast<double>(right.value), b), std::max(a, b));
}

NumeralEx NumeralEx::Difference(NumeralEx left, NumeralEx right) {
  const int a = left.DigitIndex(), b = right.DigitIndex();
  return Normalize(AlignedSum(static_cast<double>(left.value), a, -static_cast<double>(right.value), b),
                   std::max(a, b));
}

NumeralEx NumeralEx::Product(NumeralEx left, NumeralEx right) {
  // The product can have 18 digits, of which a double holds about 16; Normalize keeps nine.
  return Normalize(static_cast<double>(left.value) * static_cast<double>(right.value),
                   left.digitIndex + right.digitIndex);
}

NumeralEx NumeralEx::Quotient(NumeralEx left, NumeralEx right) {
  if (right.value == 0) return {};
  return Normalize(static_cast<double>(left.value) / static_cast<double>(right.value),
                   left.digitIndex - right.digitIndex);
}

std::weak_ordering NumeralEx::Compare(NumeralEx left, NumeralEx right) {
  const bool isSameSign = (left.value <=> 0) == (right.value <=> 0);
  // With different signs, or with equal exponents, the mantissas alone decide. Two zeros also end
  // here, because both read as exponent -8.
  if (!isSameSign || left.DigitIndex() == right.DigitIndex()) return left.value <=> right.value;
  // With nine digits on both sides the larger exponent means the larger magnitude, which for
  // negative numbers is the smaller value.
  return left.value > 0 ? left.digitIndex <=> right.digitIndex : right.digitIndex <=> left.digitIndex;
}

void NumeralEx::Flooring() { *this = Floor(*this); }

void NumeralEx::Ceiling() { *this = Ceil(*this); }

NumeralEx NumeralEx::Floor(NumeralEx number) {
  // From exponent 0 up the number is already whole. Below it, nine digits stay under 10^8, well
  // within a double. Unlike the integer conversions, this takes -1.5 to -2.
  return number.DigitIndex() < 0 ? NumeralEx(std::floor(number.GetValueD())) : number;
}

NumeralEx NumeralEx::Ceil(NumeralEx number) {
  return number.DigitIndex() < 0 ? NumeralEx(std::ceil(number.GetValueD())) : number;
}

NumeralEx NumeralEx::Pow(NumeralEx base, double pow) {
  const double plainBase = base.GetValueD();
  const double plain = std::pow(plainBase, pow);
  // Also returns not-a-number, as from a negative base with a fractional power, which the
  // conversion to NumeralEx turns into zero.
  if (base.value == 0 || !std::isfinite(pow) || (std::isfinite(plainBase) && !std::isinf(plain))) return plain;

  // The base or the result is beyond a double.
  const double sign = std::pow(base.value < 0 ? -1.0 : 1.0, pow);
  // 10^400 is 100000000 at exponent 392, so its logarithm is 8 + 392. Squared, that gives 800,
  // which Normalize stores as 100000000 at exponent 792.
  const double baseLogarithm = std::log10(std::abs(static_cast<double>(base.value))) + base.digitIndex;
  // The limits keep the cast to int defined, yet lie far outside 16 bits, so Normalize still
  // saturates or returns zero.
  const double logarithm = std::clamp(baseLogarithm * pow, -1e6, 1e6);
  const double whole = std::floor(logarithm);
  return Normalize(sign * std::pow(10.0, logarithm - whole), static_cast<int>(whole));
}

NumeralEx NumeralEx::Lerp(NumeralEx start, NumeralEx end, float rate) {
  return start + (end - start) * std::clamp(rate, 0.0f, 1.0f);
}

float NumeralEx::ShareOf(NumeralEx part) const {
  // A whole of zero gives 0, because Quotient does.
  return static_cast<float>(std::clamp((part / *this).GetValueD(), -1.0, 1.0));
}

// Reading the exponent through DigitIndex() matters for zero: a large stored exponent would
// otherwise multiply 0 by infinity.
double NumeralEx::GetValueD() const {
  // Negative powers of ten are inexact: multiplying by one would read 1000 as 1000.0000000000001.
  const int exponent = DigitIndex();
  const auto mantissa = static_cast<double>(value);
  return exponent < 0 ? mantissa / Power10(-exponent) : mantissa * Power10(exponent);
}

std::optional<int64_t> NumeralEx::ToInt64() const {
  int64_t whole = value;
  // Each division drops one digit toward zero, so -1.5 gives -1. Stopping at 0 keeps very negative
  // exponents cheap.
  for (int exponent = DigitIndex(); exponent < 0 && whole != 0; ++exponent) whole /= 10;
  for (int exponent = DigitIndex(); exponent > 0; --exponent) {
    // 100000000 fits at exponent 10, as 10^18, but overflows at 11.
    if (__builtin_mul_overflow(whole, 10, &whole)) return std::nullopt;
  }
  return whole;
}

NumeralEx::operator int64_t() const {
  if (const auto whole = ToInt64()) return *whole;
  throw std::overflow_error(ToString() + " does not fit in 64 bits");
}

NumeralEx::operator int() const {
  if (const auto whole = ToInt64(); whole && std::in_range<int>(*whole)) return static_cast<int>(*whole);
  throw std::overflow_error(ToString() + " does not fit in 32 bits");
}

bool NumeralEx::Equals(const IntegerEx& other) const { return Equals(other.Value()); }

bool NumeralEx::Equals(const INumeralEx& other) const {
  return other.Visit([this](const auto& held) { return Equals(held); });
}

std::string NumeralEx::ToString() const { return NumberUnit::ToReadableString(*this); }

std::string NumeralEx::ToNormalString() const {
  // This conversion cannot throw, since it only divides. Larger numbers get their zeros as text,
  // so their size is no limit.
  if (DigitIndex() <= 0) return std::to_string(static_cast<int64_t>(*this));
  return std::to_string(value).append(static_cast<size_t>(digitIndex), '0');
}

}  // namespace Vessil::Utility
