/*
 * Adds the hub's three component types to the registry in one call, so that layouts can create
 * them.
 */
#include "engine/scene/ComponentRegistry.h"
#include "hub/UIManager.h"
#include "hub/menu/EnergyConservationController.h"
#include "hub/menu/MenuDialog.h"

namespace Vessil::MainGame::UI {

void RegisterHubComponents(ComponentRegistry& registry) {
  registry.Add<UIManager, MenuDialog, EnergyConservationController>();
}

}  // namespace Vessil::MainGame::UI
