#pragma once

#include <cstddef>
#include <functional>
#include <span>
#include <string_view>

#include "core/utility/IntegerEx.h"
#include "core/utility/NumeralEx.h"
#include "engine/text/NumberFormat.h"

// What few users of the numerals need, kept out of the headers that everybody includes.
namespace Vessil::Utility {

/// The exact integer part, however many digits it has.
Engine::DecimalDigits GetValue(const NumeralEx& number);

/// Writes the number in a format of `FormatNumber`; above 1000, its integer part only. False, with nothing written, if
/// the text does not fit.
bool TryFormat(const NumeralEx& number, std::span<char> destination, std::size_t& charsWritten,
               std::string_view format = {});

}  // namespace Vessil::Utility

template <>
struct std::hash<Vessil::Utility::NumeralEx> {
  std::size_t operator()(const Vessil::Utility::NumeralEx& number) const {
    return static_cast<std::size_t>(number.Value()) << 16 ^ static_cast<std::uint16_t>(number.DigitIndex());
  }
};

template <>
struct std::hash<Vessil::Utility::IntegerEx> {
  std::size_t operator()(const Vessil::Utility::IntegerEx& number) const {
    return static_cast<std::size_t>(number.Value());
  }
};
