#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// The parameters and repeat counters that `$name` and `${name}` stand for. A parameter may have no value.
using Variables = std::map<std::string, std::optional<std::string>, std::less<>>;

/// None if the text is nothing but a parameter with no value. `$$` is a dollar sign. Throws `ContentError` for an
/// unknown name.
std::optional<std::string> Substitute(std::string_view text, const Variables& variables);

}  // namespace Engine
