#pragma once

namespace Engine {
class ComponentRegistry;
}

namespace com::tolvek {

void RegisterDesktopComponents(Engine::ComponentRegistry& registry);

}  // namespace com::tolvek
