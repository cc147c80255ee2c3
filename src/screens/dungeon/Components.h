/*
 * Declares the function that registers the dungeon screen's components.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/scene/ComponentRegistry.h"

namespace Vessil::MainGame::UI {

void RegisterDungeonComponents(ComponentRegistry& registry);

}  // namespace Vessil::MainGame::UI
