#pragma once

#include <charconv>
#include <optional>
#include <string>
#include <string_view>

#include "core/Namespaces.h"
#include "engine/data/Record.h"

// Readers of what a server sends. Those that insist on something throw `JsonError` when it is not there.
namespace Vessil::Network {

/// Nothing unless the whole text is a decimal integer that fits.
template <class T>
std::optional<T> ParseNumber(std::string_view text) {
  T number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  return error == std::errc{} && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

/// A member as text, whatever its kind; empty if it is missing or null.
inline std::string TextOf(const Json& object, std::string_view key) {
  const Json* member = object.Find(key);
  if (!member || member->IsNull()) return {};
  return member->IsString() ? member->AsString() : member->Dump();
}

/// Reads an integer that may come as a number or as text.
template <class T>
auto NumberIn(const char* key, T fallback = 0) {
  return [=](const Json& payload) { return ParseNumber<T>(TextOf(payload, key)).value_or(fallback); };
}

/// Reads a member that must be there.
template <class T>
auto MemberIn(const char* key) {
  return [=](const Json& payload) { return FromJson<T>(payload.At(key)); };
}

/// Reads a list that is empty if the member is no array.
template <class T>
auto ListIn(const char* key) {
  return [=](const Json& payload) {
    const Json* list = payload.Find(key);
    return list && list->IsArray() ? FromJson<std::vector<T>>(*list) : std::vector<T>();
  };
}

}  // namespace Vessil::Network
