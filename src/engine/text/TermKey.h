#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// A term such as "Common/OK" as a component's field. A template that names an unknown one fails to load.
struct TermKey {
  std::string key;
};

void ParseField(TermKey& value, std::string_view text);

}  // namespace Engine
