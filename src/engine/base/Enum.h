#pragma once

#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

/// Enumerators from -1 up to this value have names at run time. Specialise it beside an enum that goes higher.
template <class E>
inline constexpr int EnumLimit = 255;

namespace Detail {

struct Enumerator {
  int value;
  std::string_view name;
};

/// The compiler spells out each argument in the signature: by name if it has one, else as a cast.
template <auto... Values>
const char* Signature() {
  return __PRETTY_FUNCTION__;
}

std::vector<Enumerator> ParseEnumerators(std::string_view signature, int firstValue);

template <class E>
const std::vector<Enumerator>& Enumerators() {
  static const auto list = []<int... I>(std::integer_sequence<int, I...>) {
    return ParseEnumerators(Signature<static_cast<E>(I - 1)...>(), -1);
  }(std::make_integer_sequence<int, EnumLimit<E> + 2>{});
  return list;
}

}  // namespace Detail

/// The enumerator's name as written in the code; empty for a value that has none.
template <class E>
std::string_view EnumName(E value) {
  for (const auto& entry : Detail::Enumerators<E>()) {
    if (static_cast<E>(entry.value) == value) return entry.name;
  }
  return {};
}

/// The enumerator of that name, in any letter case.
template <class E>
std::optional<E> ParseEnum(std::string_view name) {
  const auto sameLetter = [](char a, char b) { return (a | 0x20) == (b | 0x20); };
  for (const auto& entry : Detail::Enumerators<E>()) {
    if (std::equal(name.begin(), name.end(), entry.name.begin(), entry.name.end(), sameLetter)) {
      return static_cast<E>(entry.value);
    }
  }
  return std::nullopt;
}

/// Every enumerator, ascending.
template <class E>
std::vector<E> EnumValues() {
  std::vector<E> values;
  for (const auto& entry : Detail::Enumerators<E>()) values.push_back(static_cast<E>(entry.value));
  return values;
}

}  // namespace Engine
