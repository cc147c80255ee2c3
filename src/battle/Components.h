#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"

namespace Vessil::MainGame::Battle {

/// Lets layouts name the components of the battle.
void RegisterBattleComponents(ComponentRegistry& registry);

}  // namespace Vessil::MainGame::Battle
