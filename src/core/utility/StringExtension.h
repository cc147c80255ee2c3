#pragma once

#include <fmt/format.h>

#include <concepts>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/Namespaces.h"

namespace Vessil::Utility {

/// One entry of a query string, with its value already written as text.
struct QueryParameter {
  QueryParameter(std::string key, std::string_view value = {}) : key(std::move(key)), value(value) {}
  QueryParameter(std::string key, std::same_as<bool> auto value)
      : QueryParameter(std::move(key), value ? "True" : "False") {}
  template <class Number>
    requires(std::is_arithmetic_v<Number> && !std::same_as<Number, bool>)
  QueryParameter(std::string key, Number value) : QueryParameter(std::move(key), fmt::to_string(value)) {}

  std::string key;
  std::string value;
};

namespace StringExtension {

/// Replaces each line break by `replaceString`, then escapes backslashes and double quotes.
std::string ConvertJsonString(std::string_view text, std::string_view replaceString);
/// Pieces of `count` characters, the last one perhaps shorter.
std::vector<std::string> SubstringAtCount(std::string_view text, int count);
/// As in a form: a blank becomes "+", and whatever is not unreserved becomes "%XX".
std::string UrlEncode(std::string_view text);
std::string UrlDecode(std::string_view text);
/// The path, "?" and the encoded parameters; with no list at all, the path alone.
std::string AddQuerieParameter(std::string_view path, const std::optional<std::vector<QueryParameter>>& parameters);

}  // namespace StringExtension
}  // namespace Vessil::Utility
