/*
 * Adds `TabRow` to the component registry that it is given.
 */
#include "engine/scene/ComponentRegistry.h"
#include "mainscreen/kit/TabRow.h"

namespace Vessil::MainGame::UI {

void RegisterKitComponents(ComponentRegistry& registry) { registry.Add<TabRow>(); }

}  // namespace Vessil::MainGame::UI
