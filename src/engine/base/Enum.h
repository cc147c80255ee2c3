#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

/// The values from `first` to `last`, `step` apart.
struct EnumRun {
  int first, last, step = 1;
};

/// Where an enum's enumerators are known at run time. Specialise it beside an enum that goes beyond.
template <class E>
inline constexpr std::array EnumRuns{EnumRun{-1, 255}};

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

/// Adds the enumerators that the signature of the run's values names.
void ParseEnumerators(std::string_view signature, EnumRun run, std::vector<Enumerator>& enumerators);

template <class E, EnumRun Run>
void ReadRun(std::vector<Enumerator>& enumerators) {
  [&]<int... I>(std::integer_sequence<int, I...>) {
    ParseEnumerators(Signature<static_cast<E>(Run.first + I * Run.step)...>(), Run, enumerators);
  }(std::make_integer_sequence<int, (Run.last - Run.first) / Run.step + 1>{});
}

template <class E>
const std::vector<Enumerator>& Enumerators() {
  static const auto list = []<std::size_t... I>(std::index_sequence<I...>) {
    std::vector<Enumerator> enumerators;
    (ReadRun<E, EnumRuns<E>[I]>(enumerators), ...);
    return enumerators;
  }(std::make_index_sequence<EnumRuns<E>.size()>{});
  return list;
}

}  // namespace Detail

/// The enumerator's name as written in the code; empty for a value that has none.
template <class E>
std::string_view EnumName(E value) {
  const auto& list = Detail::Enumerators<E>();
  const auto found = std::ranges::lower_bound(list, static_cast<int>(value), {}, &Detail::Enumerator::value);
  return found != list.end() && static_cast<E>(found->value) == value ? found->name : std::string_view();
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
