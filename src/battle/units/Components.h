#pragma once

#include "core/Namespaces.h"

namespace Engine {
class ComponentRegistry;
}

namespace Vessil::MainGame::Battle {

void RegisterUnitComponents(ComponentRegistry& registry);

}  // namespace Vessil::MainGame::Battle
