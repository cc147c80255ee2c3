#pragma once

#include <gtest/gtest.h>

#include <ostream>

#include "core/utility/INumeralEx.h"
#include "engine/base/Enum.h"

// Makes failed expectations show numbers and names in place of bytes. It is precompiled into every test.

namespace Vessil::Utility {

inline void PrintTo(const NumeralEx& number, std::ostream* out) {
  *out << number.Value() << 'e' << number.DigitIndex();
}
inline void PrintTo(const IntegerEx& number, std::ostream* out) { *out << number.Value(); }
inline void PrintTo(const INumeralEx& number, std::ostream* out) {
  number.Visit([out](const auto& held) { PrintTo(held, out); });
}

}  // namespace Vessil::Utility

/// Enums of any namespace.
template <class E>
  requires(std::is_enum_v<E> && !std::is_convertible_v<E, int>)
class testing::internal::UniversalPrinter<E> {
 public:
  static void Print(E value, std::ostream* out) {
    const std::string_view name = Engine::EnumName(value);
    name.empty() ? *out << static_cast<int>(value) : *out << name;
  }
};
