#pragma once

#include "core/Namespaces.h"

namespace Engine {
class ComponentRegistry;
}

namespace Vessil::MainGame::Battle {

/// Lets layouts name the components of the battle.
void RegisterBattleComponents(ComponentRegistry& registry);

}  // namespace Vessil::MainGame::Battle
