/*
 * Declares the call that adds the unit components to a registry.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"

namespace Vessil::MainGame::Battle {

void RegisterUnitComponents(ComponentRegistry& registry);

}  // namespace Vessil::MainGame::Battle
