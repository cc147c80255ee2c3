#pragma once

namespace Engine {
class ComponentRegistry;
}

namespace Vessil {

void RegisterServiceComponents(Engine::ComponentRegistry& registry);

}  // namespace Vessil
