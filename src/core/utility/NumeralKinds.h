#pragma once

#include <concepts>
#include <type_traits>

#include "core/Forward.h"
#include "core/Namespaces.h"

namespace Vessil::Utility {

using IReadOnlyNumeralEx = INumeralEx;

template <class T>
concept PlainNumber = std::is_arithmetic_v<T> && !std::same_as<T, bool>;

/// Whatever a numeral can be combined or compared with. Operations are templates over this, and not overloads that
/// rely on conversions, because the operand's own type decides the precision of the result.
template <class T>
concept NumeralOperand =
    PlainNumber<T> || std::same_as<T, NumeralEx> || std::same_as<T, IntegerEx> || std::same_as<T, INumeralEx>;

}  // namespace Vessil::Utility
