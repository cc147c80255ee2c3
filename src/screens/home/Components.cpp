/*
 * Adds the component types of the home list and of the reincarnation dialog to the registry, in
 * two calls. A new home component that a layout should name belongs here too.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/home/BrillianceAttackStatusPanel.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "screens/home/ReincarnationDialog.h"
#include "screens/home/ReincarnationPerformance.h"
#include "screens/home/ReincarnationStatusPanel.h"

namespace Vessil::MainGame::UI {

void RegisterHomeComponents(ComponentRegistry& registry) {
  registry.Add<HeroStatusPanelManager, LevelUpStatusPanel, BrillianceAttackStatusPanel, ReincarnationStatusPanel>();
  registry.Add<ReincarnationDialog, ReincarnationPerformance>();
}

}  // namespace Vessil::MainGame::UI
