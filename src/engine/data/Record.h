#pragma once

#include <type_traits>
#include <utility>

#include "engine/data/Json.h"

namespace Engine {

/// Marks a field whose absence is an error: `field("id", Id, Required{})`.
struct Required {};

struct FieldWriter;

/// A struct that lists its stored keys once, for reading and writing alike:
///
///     void Fields(auto& field) { field("a", EnemyId); field("b", EnemyCount); }
///
/// Members may be bools, numbers, enums, strings, `Json`, other records, and vectors, arrays or optionals of those.
/// Any other type joins in by specialising `JsonCodec`.
template <class T>
concept Record = requires(T record, FieldWriter& writer) { record.Fields(writer); };

template <class T>
struct JsonCodec;

template <class T>
Json ToJson(const T& value) {
  return JsonCodec<T>::Write(value);
}

/// Fills `value`; members that are missing or null keep what they hold. Throws `JsonError` for a wrong kind.
template <class T>
void ReadJson(const Json& json, T& value) {
  JsonCodec<T>::Read(json, value);
}

template <class T>
T FromJson(const Json& json) {
  T value{};
  ReadJson(json, value);
  return value;
}

struct FieldWriter {
  Json::Members members;

  void operator()(const char* key, const auto& value, Required = {}) { members.push_back({key, ToJson(value)}); }
};

struct FieldReader {
  const Json& object;

  void operator()(const char* key, auto& value) {
    if (const Json* member = object.Find(key); member && !member->IsNull()) (*this)(key, value, Required{});
  }
  void operator()(const char* key, auto& value, Required) {
    const Json& member = object.At(key);
    try {
      ReadJson(member, value);
    } catch (const JsonError& error) {
      throw JsonError(std::string(key) + ": " + error.what());
    }
  }
};

template <class T>
struct JsonCodec {
  static Json Write(const T& value) {
    if constexpr (std::is_enum_v<T>) {
      return static_cast<std::underlying_type_t<T>>(value);
    } else if constexpr (Record<T>) {
      FieldWriter writer;
      const_cast<T&>(value).Fields(writer);
      return Json::Object(std::move(writer.members));
    } else if constexpr (std::convertible_to<T, Json>) {
      return value;
    } else {
      Json::Array items;
      items.reserve(value.size());
      for (const typename T::value_type& item : value) items.push_back(ToJson(item));
      return items;
    }
  }

  static void Read(const Json& json, T& value) {
    if constexpr (std::same_as<T, Json>) {
      value = json;
    } else if constexpr (std::same_as<T, bool>) {
      value = json.AsBool();
    } else if constexpr (std::is_enum_v<T>) {
      value = static_cast<T>(FromJson<std::underlying_type_t<T>>(json));
    } else if constexpr (std::integral<T>) {
      if (!std::in_range<T>(json.AsInteger())) throw JsonError("integer out of range");
      value = static_cast<T>(json.AsInteger());
    } else if constexpr (std::floating_point<T>) {
      value = static_cast<T>(json.AsDouble());
    } else if constexpr (std::same_as<T, std::string>) {
      value = json.AsString();
    } else if constexpr (Record<T>) {
      if (!json.IsObject()) throw JsonError("expected an object");
      FieldReader reader{json};
      value.Fields(reader);
    } else {
      const Json::Array& items = json.AsArray();
      if constexpr (requires { value.resize(0); }) value.resize(items.size());
      for (std::size_t i = 0; i < std::min(items.size(), value.size()); ++i) {
        value[i] = FromJson<typename T::value_type>(items[i]);
      }
    }
  }
};

template <class T>
struct JsonCodec<std::optional<T>> {
  static Json Write(const std::optional<T>& value) { return value ? ToJson(*value) : Json{}; }
  static void Read(const Json& json, std::optional<T>& value) {
    value = json.IsNull() ? std::nullopt : std::optional(FromJson<T>(json));
  }
};

}  // namespace Engine
