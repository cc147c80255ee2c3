#pragma once

#include <array>
#include <concepts>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/text/NumberFormat.h"

namespace Engine {

/// One value for `Format`: a text, a number, or anything with a `ToString()`.
class FormatArgument {
 public:
  FormatArgument(const char* text) : value(text) {}
  FormatArgument(std::string_view text) : value(text) {}
  FormatArgument(std::string text) : value(std::move(text)) {}
  FormatArgument(char character) : value(1, character) {}
  FormatArgument(bool) = delete;
  template <class T>
    requires std::is_arithmetic_v<T>
  FormatArgument(T amount) : number(amount) {}
  template <class T>
    requires requires(const T& object) { std::string(object.ToString()); }
  FormatArgument(const T& object) : value(object.ToString()) {}

  /// Only numbers heed the specifier.
  std::string Render(std::string_view specifier) const { return number ? FormatNumber(*number, specifier) : value; }

 private:
  std::string value;
  std::optional<DecimalDigits> number;
};

/// `Format` for a list of arguments made at run time.
std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments);

/// Fills "{0}", "{1:D2}" and "{2,5}" (padded to five characters; on the right when negative) in `pattern`. "{{" and
/// "}}" stand for braces. Patterns come from translators, so nothing here fails: an argument may go unused, and a
/// place with no argument stays as it is written. The specifiers are those of `FormatNumber`.
template <class... Arguments>
std::string Format(std::string_view pattern, const Arguments&... arguments) {
  return FormatList(pattern, std::array<FormatArgument, sizeof...(Arguments)>{FormatArgument(arguments)...});
}

}  // namespace Engine
