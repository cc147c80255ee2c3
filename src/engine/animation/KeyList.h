#pragma once

#include <string_view>

#include "engine/animation/AnimatorGraph.h"

namespace Engine {

/// Reads keys of the form `[time:] value [ease]`, apart by commas, for a clip of that length. Keys without a time are
/// spread evenly between their neighbours, the first at the start and the last at the end. Throws `ContentError`.
AnimatorState::Track ParseKeyList(std::string_view text, float length);

}  // namespace Engine
