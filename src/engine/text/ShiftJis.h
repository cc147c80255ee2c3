#pragma once

#include <string_view>

namespace Engine {

/// How many bytes the text takes in Shift_JIS. A character the encoding lacks counts as the "?" that replaces it.
int ShiftJisByteCount(std::string_view text);

}  // namespace Engine
