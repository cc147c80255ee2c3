#pragma once

#include <compare>
#include <string>
#include <variant>

#include "core/utility/IntegerEx.h"
#include "core/utility/NumeralEx.h"

namespace Vessil::Utility {

/// An amount of either kind, held by value, so that gold and gems travel through the same code. It keeps its kind
/// through every operation, `Set` included; only assignment changes it. `NumeralEx(amount)` and `IntegerEx(amount)`
/// convert it, and `Define::GetValue` makes one of the kind that an item needs.
class INumeralEx {
 public:
  INumeralEx() = default;
  INumeralEx(const NumeralEx& number) : held(number) {}
  INumeralEx(const IntegerEx& number) : held(number) {}

  bool IsNumeralEx() const { return std::holds_alternative<NumeralEx>(held); }
  /// Calls `visit` with the NumeralEx or IntegerEx inside.
  auto Visit(auto&& visit) const {
    return IsNumeralEx() ? visit(std::get<NumeralEx>(held)) : visit(std::get<IntegerEx>(held));
  }

  void Set(const NumeralOperand auto& other) {
    Change([&](auto& self) { self.Set(other); });
  }
  void Add(const NumeralOperand auto& other) {
    Change([&](auto& self) { self.Add(other); });
  }
  void Subtraction(const NumeralOperand auto& other) {
    Change([&](auto& self) { self.Subtraction(other); });
  }
  void Multipl(const NumeralOperand auto& other) {
    Change([&](auto& self) { self.Multipl(other); });
  }
  void Division(const NumeralOperand auto& other) {
    Change([&](auto& self) { self.Division(other); });
  }

  NumeralEx operator*(const NumeralEx& other) const { return other * *this; }
  NumeralEx operator/(const NumeralEx& other) const { return NumeralEx(*this) / other; }

  std::partial_ordering operator<=>(const NumeralOperand auto& other) const {
    return Visit([&](const auto& self) -> std::partial_ordering { return self.operator<=>(other); });
  }
  bool IsLarge(const NumeralOperand auto& other) const { return *this > other; }
  bool IsSmall(const NumeralOperand auto& other) const { return *this < other; }
  bool operator==(const NumeralOperand auto& other) const { return Equals(other); }
  bool Equals(const NumeralOperand auto& other) const {
    return Visit([&](const auto& self) { return self.Equals(other); });
  }

  static INumeralEx Floor(const INumeralEx& number) {
    return number.IsNumeralEx() ? INumeralEx(NumeralEx::Floor(NumeralEx(number))) : number;
  }

  /// The share that `part` has in this whole, within -1 and 1.
  float Rate01(const INumeralEx& part) const {
    return Visit([&](const auto& self) { return self.Rate01(part); });
  }

  std::string ToString() const {
    return Visit([](const auto& self) { return self.ToString(); });
  }
  std::string ToNormalString() const {
    return Visit([](const auto& self) { return self.ToNormalString(); });
  }

 private:
  void Change(auto&& change) { IsNumeralEx() ? change(std::get<NumeralEx>(held)) : change(std::get<IntegerEx>(held)); }

  std::variant<IntegerEx, NumeralEx> held;
};

}  // namespace Vessil::Utility
