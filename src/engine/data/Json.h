#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Engine {

/// A JSON value was not of the kind that its reader needs.
class JsonError : public std::runtime_error {
 public:
  using runtime_error::runtime_error;
};

template <class T>
struct Keyed {
  std::string key;
  T value;

  bool operator==(const Keyed&) const = default;
};

/// A JSON value. Objects keep the order of their members, and 64-bit integers stay exact.
class Json {
 public:
  using Member = Keyed<Json>;
  using Array = std::vector<Json>;
  using Members = std::vector<Member>;

  Json() = default;
  Json(std::nullptr_t) {}
  Json(std::same_as<bool> auto flag) : value(flag) {}
  template <std::integral T>
    requires(!std::same_as<T, bool>)
  Json(T number) : value(static_cast<std::int64_t>(number)) {}
  Json(double number) : value(number) {}
  /// Keeps the float's shortest decimal form, so that 0.1f is written as 0.1.
  Json(float number);
  Json(std::string text) : value(std::move(text)) {}
  Json(std::string_view text) : value(std::string(text)) {}
  Json(const char* text) : value(std::string(text)) {}
  Json(Array items) : value(std::move(items)) {}

  /// `Json::Object({{"id", 3}, {"name", name}})`.
  static Json Object();
  static Json Object(Members members);

  /// Nothing if the text is not JSON; `error` then says where.
  static std::optional<Json> Parse(std::string_view text, std::string* error = nullptr);
  std::string Dump() const;

  bool IsNull() const { return value.index() == 0; }
  bool IsBool() const { return std::holds_alternative<bool>(value); }
  bool IsInteger() const { return std::holds_alternative<std::int64_t>(value); }
  bool IsNumber() const { return IsInteger() || std::holds_alternative<double>(value); }
  bool IsString() const { return std::holds_alternative<std::string>(value); }
  bool IsArray() const { return std::holds_alternative<Array>(value); }
  bool IsObject() const { return std::holds_alternative<Members>(value); }

  // Each of these throws `JsonError` for a value of another kind. Either kind of number reads as the other.
  bool AsBool() const;
  std::int64_t AsInteger() const;
  double AsDouble() const;
  const std::string& AsString() const;
  const Array& AsArray() const;
  const Members& AsObject() const;

  /// Null if this is no object or has no such member.
  const Json* Find(std::string_view key) const;
  /// Throws `JsonError` if there is no such member.
  const Json& At(std::string_view key) const;

  /// Turns null into an object first.
  void Set(std::string_view key, Json member);
  bool Remove(std::string_view key);

  bool operator==(const Json& other) const;

 private:
  template <class T>
  const T& Expect(const char* kind) const;
  void DumpTo(std::string& out) const;

  std::variant<std::monostate, bool, std::int64_t, double, std::string, Array, Members> value;
};

}  // namespace Engine
