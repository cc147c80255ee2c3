#pragma once

#include <compare>
#include <cstdint>
#include <string>

#include "core/utility/NumeralEx.h"

namespace Vessil::Utility {

/// The exact sibling of NumeralEx, for counts that stay within 64 bits. With an integer it computes exactly; with a
/// float or double it computes in that precision and truncates; a NumeralEx counts as its integer part. Dividing by
/// zero gives zero, and a result beyond 64 bits stops at the limit.
class IntegerEx {
 public:
  constexpr IntegerEx() = default;
  constexpr IntegerEx(std::integral auto number) : value(static_cast<int64_t>(number)) {}
  IntegerEx(std::floating_point auto number) : value(Truncate(number)) {}
  /// Both throw std::overflow_error when the integer part does not fit.
  explicit IntegerEx(const NumeralEx& number) : value(static_cast<int64_t>(number)) {}
  explicit IntegerEx(const INumeralEx& number);

  int64_t Value() const { return value; }
  void SetValue(int64_t number) { value = number; }

  void Set(const NumeralOperand auto& other) { *this = IntegerEx().With(Operation::Add, other); }
  void Add(const NumeralOperand auto& other) { *this += other; }
  void Subtraction(const NumeralOperand auto& other) { *this -= other; }
  void Multipl(const NumeralOperand auto& other) { *this *= other; }
  void Division(const NumeralOperand auto& other) { *this /= other; }

  IntegerEx operator+(const NumeralOperand auto& other) const { return With(Operation::Add, other); }
  IntegerEx operator-(const NumeralOperand auto& other) const { return With(Operation::Subtract, other); }
  IntegerEx operator*(const NumeralOperand auto& other) const { return With(Operation::Multiply, other); }
  IntegerEx operator/(const NumeralOperand auto& other) const { return With(Operation::Divide, other); }
  IntegerEx& operator+=(const NumeralOperand auto& other) { return *this = *this + other; }
  IntegerEx& operator-=(const NumeralOperand auto& other) { return *this = *this - other; }
  IntegerEx& operator*=(const NumeralOperand auto& other) { return *this = *this * other; }
  IntegerEx& operator/=(const NumeralOperand auto& other) { return *this = *this / other; }
  IntegerEx operator+() const { return *this; }
  IntegerEx operator-() const { return IntegerEx() - *this; }

  /// Ordered as doubles, or as big numbers against a NumeralEx; only equality is exact.
  std::partial_ordering operator<=>(const NumeralOperand auto& other) const { return Compare(other); }
  bool IsLarge(const NumeralOperand auto& other) const { return *this > other; }
  bool IsSmall(const NumeralOperand auto& other) const { return *this < other; }

  bool operator==(const NumeralOperand auto& other) const { return Equals(other); }
  bool Equals(std::integral auto other) const { return value == static_cast<int64_t>(other); }
  bool Equals(std::floating_point auto other) const { return static_cast<decltype(other)>(value) == other; }
  bool Equals(const IntegerEx& other) const { return value == other.value; }
  bool Equals(const NumeralEx& other) const { return other.Equals(value); }
  bool Equals(const INumeralEx& other) const;

  static IntegerEx Min(IntegerEx value1, IntegerEx value2) { return value1.Compare(value2) > 0 ? value2 : value1; }
  static IntegerEx Max(IntegerEx value1, IntegerEx value2) { return value1.Compare(value2) > 0 ? value1 : value2; }
  static IntegerEx Clamp(IntegerEx number, IntegerEx min, IntegerEx max) { return Max(Min(number, max), min); }
  static IntegerEx Lerp(IntegerEx start, IntegerEx end, float rate);

  /// The share that `part` has in this whole, within -1 and 1. Between two integers it is a whole quotient.
  float Rate01(const NumeralEx& part) const { return NumeralEx(value).Rate01(part); }
  float Rate01(const IntegerEx& part) const;
  float Rate01(const INumeralEx& part) const;

  /// The low 32 bits.
  explicit operator int() const { return static_cast<int>(value); }
  explicit operator int64_t() const { return value; }
  explicit operator float() const { return static_cast<float>(value); }
  explicit operator double() const { return static_cast<double>(value); }

  std::string ToString() const { return std::to_string(value); }
  std::string ToNormalString() const { return ToString(); }

  void Fields(auto& field) { field("a", value); }

 private:
  enum class Operation { Add, Subtract, Multiply, Divide };

  static int64_t Truncate(double number);

  IntegerEx With(Operation operation, std::integral auto other) const { return With(operation, IntegerEx(other)); }
  IntegerEx With(Operation operation, float other) const;
  IntegerEx With(Operation operation, double other) const;
  IntegerEx With(Operation operation, const IntegerEx& other) const;
  IntegerEx With(Operation operation, const NumeralEx& other) const;
  IntegerEx With(Operation operation, const INumeralEx& other) const;
  template <class Number>
  static Number Apply(Operation operation, Number left, Number right);

  std::partial_ordering Compare(PlainNumber auto other) const {
    return static_cast<double>(value) <=> static_cast<double>(other);
  }
  std::partial_ordering Compare(const IntegerEx& other) const { return Compare(other.value); }
  std::partial_ordering Compare(const NumeralEx& other) const { return NumeralEx(value) <=> other; }
  std::partial_ordering Compare(const INumeralEx& other) const;

  int64_t value = 0;
};

}  // namespace Vessil::Utility
