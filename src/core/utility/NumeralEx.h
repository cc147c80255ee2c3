#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>

#include "core/utility/NumeralKinds.h"

namespace Vessil::Utility {

/// The number of the whole economy: a decimal mantissa of nine digits times a 16-bit power of ten. Every result is
/// truncated back to nine digits. Nothing fails but the conversions to integers: dividing by zero, infinity and
/// not-a-number all give zero.
class NumeralEx {
 public:
  static const NumeralEx MaxValue;
  static const NumeralEx MinValue;

  constexpr NumeralEx() = default;
  NumeralEx(PlainNumber auto number) : NumeralEx(Normalize(static_cast<double>(number), 0)) {}
  explicit NumeralEx(const IntegerEx& number);
  explicit NumeralEx(const INumeralEx& number);
  /// Takes both parts as they are; comparisons are right only if the mantissa has nine digits.
  constexpr NumeralEx(int64_t value, int16_t digitIndex) : value(value), digitIndex(digitIndex) {}

  /// The mantissa.
  int64_t Value() const { return value; }
  void SetValue(int64_t mantissa) { value = mantissa; }
  /// The power of ten of the mantissa's last digit.
  int16_t DigitIndex() const { return value == 0 ? static_cast<int16_t>(-DigitIndexCount) : digitIndex; }
  void SetDigitIndex(int16_t exponent) { digitIndex = exponent; }

  void Set(const NumeralOperand auto& other) { *this = NumeralEx(other); }
  void Add(const NumeralOperand auto& other) { *this = Sum(*this, NumeralEx(other)); }
  void Subtraction(const NumeralOperand auto& other) { *this = Difference(*this, NumeralEx(other)); }
  void Multipl(const NumeralOperand auto& other) { *this = Product(*this, NumeralEx(other)); }
  void Division(const NumeralOperand auto& other) { *this = Quotient(*this, NumeralEx(other)); }
  void Flooring();
  void Ceiling();

  NumeralEx operator+(const NumeralOperand auto& other) const { return Sum(*this, NumeralEx(other)); }
  NumeralEx operator-(const NumeralOperand auto& other) const { return Difference(*this, NumeralEx(other)); }
  NumeralEx operator*(const NumeralOperand auto& other) const { return Product(*this, NumeralEx(other)); }
  NumeralEx operator/(const NumeralOperand auto& other) const { return Quotient(*this, NumeralEx(other)); }
  friend NumeralEx operator+(PlainNumber auto left, const std::same_as<NumeralEx> auto& right) {
    return NumeralEx(left) + right;
  }
  friend NumeralEx operator-(PlainNumber auto left, const std::same_as<NumeralEx> auto& right) {
    return NumeralEx(left) - right;
  }
  friend NumeralEx operator*(PlainNumber auto left, const std::same_as<NumeralEx> auto& right) {
    return NumeralEx(left) * right;
  }
  friend NumeralEx operator/(PlainNumber auto left, const std::same_as<NumeralEx> auto& right) {
    return NumeralEx(left) / right;
  }
  NumeralEx& operator+=(const NumeralOperand auto& other) { return *this = *this + other; }
  NumeralEx& operator-=(const NumeralOperand auto& other) { return *this = *this - other; }
  NumeralEx& operator*=(const NumeralOperand auto& other) { return *this = *this * other; }
  NumeralEx& operator/=(const NumeralOperand auto& other) { return *this = *this / other; }
  NumeralEx operator+() const { return *this; }
  NumeralEx operator-() const { return *this * -1; }

  std::weak_ordering operator<=>(const NumeralOperand auto& other) const { return Compare(*this, NumeralEx(other)); }
  bool IsLarge(const NumeralOperand auto& other) const { return *this > other; }
  bool IsSmall(const NumeralOperand auto& other) const { return *this < other; }

  /// Against an integer only the integer part counts: 1.5 equals 1, but not 1.0.
  bool operator==(const NumeralOperand auto& other) const { return Equals(other); }
  bool Equals(std::integral auto other) const { return ToInt64() == static_cast<int64_t>(other); }
  bool Equals(std::floating_point auto other) const { return GetValueD() == other; }
  bool Equals(const NumeralEx& other) const { return value == other.value && DigitIndex() == other.DigitIndex(); }
  bool Equals(const IntegerEx& other) const;
  bool Equals(const INumeralEx& other) const;
  /// Whether both agree in their first nine digits.
  bool Equal(double other) const { return Equals(NumeralEx(other)); }

  static NumeralEx Min(NumeralEx value1, NumeralEx value2) { return value1 > value2 ? value2 : value1; }
  static NumeralEx Max(NumeralEx value1, NumeralEx value2) { return value1 > value2 ? value1 : value2; }
  static NumeralEx Floor(NumeralEx number);
  static NumeralEx Ceil(NumeralEx number);
  /// The power of ten of the leading digit; 0 for zero.
  static int Log10(const NumeralOperand auto& number) { return DigitIndexCount + NumeralEx(number).DigitIndex(); }
  static NumeralEx Pow(NumeralEx base, double pow);
  static NumeralEx Lerp(NumeralEx start, NumeralEx end, float rate);

  /// The share that `part` has in this whole, within -1 and 1.
  float Rate01(const NumeralOperand auto& part) const { return ShareOf(NumeralEx(part)); }

  /// Infinite beyond the range of a double.
  double GetValueD() const;
  /// The integer part, if it fits.
  std::optional<int64_t> ToInt64() const;
  /// Both throw std::overflow_error when the integer part does not fit.
  explicit operator int() const;
  explicit operator int64_t() const;
  explicit operator float() const { return static_cast<float>(GetValueD()); }
  explicit operator double() const { return GetValueD(); }

  /// The short text of the screens, such as "1.23B".
  std::string ToString() const;
  /// Every digit of the integer part.
  std::string ToNormalString() const;

  void Fields(auto& field) {
    field("a", value);
    field("b", digitIndex);
  }

 private:
  static constexpr int16_t DigitIndexCount = 8;

  /// The normal form of number × 10^exponent.
  static NumeralEx Normalize(double number, int exponent);
  static NumeralEx Sum(NumeralEx left, NumeralEx right);
  static NumeralEx Difference(NumeralEx left, NumeralEx right);
  static NumeralEx Product(NumeralEx left, NumeralEx right);
  static NumeralEx Quotient(NumeralEx left, NumeralEx right);
  static std::weak_ordering Compare(NumeralEx left, NumeralEx right);
  float ShareOf(NumeralEx part) const;

  int64_t value = 0;
  int16_t digitIndex = -DigitIndexCount;
};

inline constexpr NumeralEx NumeralEx::MaxValue{99999999, 32767};
inline constexpr NumeralEx NumeralEx::MinValue{-99999999, 32767};

}  // namespace Vessil::Utility
