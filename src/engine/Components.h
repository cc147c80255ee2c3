#pragma once

#include "engine/Forward.h"

namespace Engine {

/// Makes the engine's own components known to templates.
void RegisterEngineComponents(ComponentRegistry& registry);

}  // namespace Engine
