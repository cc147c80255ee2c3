/*
 * Carries out the arithmetic behind the operators of `IntegerEx`. The type of the other operand
 * selects a `With` overload, which picks the number type to compute in and leaves the operation to
 * `Apply`. An `INumeralEx` is first unwrapped by `Visit` and sent on to the overload for the kind
 * inside.
 */
#include "core/utility/IntegerEx.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "core/utility/INumeralEx.h"
#include "engine/base/Math.h"

namespace Vessil::Utility {

IntegerEx::IntegerEx(const INumeralEx& number)
    : IntegerEx(number.Visit([](const auto& held) { return IntegerEx(held); })) {}

int64_t IntegerEx::Truncate(double number) { return SaturatingCast<int64_t>(number); }

template <class Number>
Number IntegerEx::Apply(Operation operation, Number left, Number right) {
  switch (operation) {
    case Operation::Add: return left + right;
    case Operation::Subtract: return left - right;
    case Operation::Multiply: return left * right;
    // The check covers integers, where dividing by zero is undefined, and floating point, where it
    // would give infinity or NaN.
    case Operation::Divide: return right == 0 ? 0 : left / right;
  }
  return left;
}

IntegerEx IntegerEx::With(Operation operation, float other) const {
  // A float has 24 significant bits, so a large value is rounded even before the operation:
  // 16777217 + 0.0f gives 16777216.
  return Apply(operation, static_cast<float>(value), other);
}

IntegerEx IntegerEx::With(Operation operation, double other) const {
  return Apply(operation, static_cast<double>(value), other);
}

IntegerEx IntegerEx::With(Operation operation, const IntegerEx& other) const {
  using Limits = std::numeric_limits<int64_t>;
  // Any sum, difference, product or quotient of two 64-bit values fits in 128 bits, so nothing
  // overflows before the clamp.
  const auto exact = Apply<__int128>(operation, value, other.value);
  return static_cast<int64_t>(std::clamp<__int128>(exact, Limits::min(), Limits::max()));
}

IntegerEx IntegerEx::With(Operation operation, const NumeralEx& other) const {
  // Cutting the operand first matters: 10 times a NumeralEx of 2.5 is 20, while 10 times the
  // double 2.5 is 25.
  return With(operation, std::trunc(other.GetValueD()));
}

IntegerEx IntegerEx::With(Operation operation, const INumeralEx& other) const {
  return other.Visit([&](const auto& held) { return With(operation, held); });
}

std::partial_ordering IntegerEx::Compare(const INumeralEx& other) const {
  return other.Visit([this](const auto& held) { return Compare(held); });
}

bool IntegerEx::Equals(const INumeralEx& other) const {
  return other.Visit([this](const auto& held) { return Equals(held); });
}

IntegerEx IntegerEx::Lerp(IntegerEx start, IntegerEx end, float rate) {
  // The scaled step is truncated: from 0 to 10 at rate 0.25 gives 2.
  return start + (end - start) * std::clamp(rate, 0.0f, 1.0f);
}

// The quotient is truncated before the clamp: 5 of 10 gives 0, 10 of 10 gives 1, and 25 of 10
// gives 2, clamped to 1. A whole of zero gives 0.
float IntegerEx::Rate01(const IntegerEx& part) const { return static_cast<float>(Clamp(part / *this, -1, 1)); }

float IntegerEx::Rate01(const INumeralEx& part) const {
  return part.Visit([this](const auto& held) { return Rate01(held); });
}

}  // namespace Vessil::Utility
