#pragma once

namespace Engine {

class ComponentRegistry;

/// Makes the engine's own components known to templates.
void RegisterEngineComponents(ComponentRegistry& registry);

}  // namespace Engine
