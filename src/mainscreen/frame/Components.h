#pragma once

namespace Engine {
class ComponentRegistry;
}

namespace Vessil::MainGame::UI {

/// Lets layouts name the channel bar, the tabs, the badges and the toast.
void RegisterFrameComponents(Engine::ComponentRegistry& registry);

}  // namespace Vessil::MainGame::UI
