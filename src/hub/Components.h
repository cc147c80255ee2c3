#pragma once

namespace Engine {
class ComponentRegistry;
}

namespace Vessil::MainGame::UI {

/// Lets layouts name the hub, its buttons, the menu and the battery saver.
void RegisterHubComponents(Engine::ComponentRegistry& registry);

}  // namespace Vessil::MainGame::UI
