#pragma once

namespace Engine {
class ComponentRegistry;
}

namespace Vessil::MainGame::UI {

/// Lets layouts name the home list and the reincarnation dialog.
void RegisterHomeComponents(Engine::ComponentRegistry& registry);

}  // namespace Vessil::MainGame::UI
