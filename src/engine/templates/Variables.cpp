/*
 * Copies a text piece by piece, replacing each dollar sign and the name after it by the variable's
 * value. The view shrinks from the front as parts are used up, so what remains is always the
 * unread text.
 */
#include "engine/templates/Variables.h"

#include <algorithm>
#include <cctype>

#include "engine/scene/FieldList.h"

namespace Engine {

std::optional<std::string> Substitute(std::string_view text, const Variables& variables) {
  std::string result;
  for (std::size_t dollar; (dollar = text.find('$')) != text.npos;) {
    result += text.substr(0, dollar);
    text.remove_prefix(dollar + 1);
    if (text.starts_with('$')) {
      result += '$';
      text.remove_prefix(1);
      continue;
    }
    const bool isBraced = text.starts_with('{');
    // The bool counts as 0 or 1 characters. The closing brace below is optional in the same way.
    text.remove_prefix(isBraced);
    const std::string_view name(text.begin(),
                                std::ranges::find_if_not(text, [](unsigned char c) { return std::isalnum(c); }));
    text.remove_prefix(name.size());
    text.remove_prefix(isBraced && text.starts_with('}'));

    const auto found = variables.find(name);
    if (found == variables.end()) RejectField("$" + std::string(name), "a parameter here");
    // Only an empty result with nothing left to read gives none: "$a" without a value does, while
    // "x$a" gives "x".
    if (!found->second && result.empty() && text.empty()) return std::nullopt;
    result += found->second.value_or("");
  }
  return result += text;
}

}  // namespace Engine
