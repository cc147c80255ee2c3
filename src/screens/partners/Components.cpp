/*
 * Registers the dialogs, lists and panels of the partner screens. Of the question dialogs it adds
 * the four concrete ones, not the base class they share.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/partners/AppCooperationDialog.h"

namespace Vessil::MainGame::UI {

void RegisterPartnersComponents(ComponentRegistry& registry) {
  registry.Add<AppCooperationDialog, AppCooperationPanelScroll, AppCooperationPanel>();
  registry.Add<AppCooperationIdInputDialog, SelectAppCooperationCheckDialog, CancelAppCooperationDialog>();
  registry.Add<SelectAppNameCooperationDialog>();
  registry.Add<AppCooperationMissionDialog, AppCooperationMissionPanelScroll, AppCooperationMissionPanel>();
}

}  // namespace Vessil::MainGame::UI
