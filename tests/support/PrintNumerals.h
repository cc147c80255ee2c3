#pragma once

#include <ostream>

#include "core/utility/INumeralEx.h"

// Makes failed expectations show numbers in place of bytes.
namespace Vessil::Utility {

inline void PrintTo(const NumeralEx& number, std::ostream* out) {
  *out << number.Value() << 'e' << number.DigitIndex();
}
inline void PrintTo(const IntegerEx& number, std::ostream* out) { *out << number.Value(); }
inline void PrintTo(const INumeralEx& number, std::ostream* out) {
  number.Visit([out](const auto& held) { PrintTo(held, out); });
}

}  // namespace Vessil::Utility
