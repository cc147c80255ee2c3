/*
 * Adds the component classes of the startup scenes to the registry that the caller passes in. They
 * go in as three groups: launch and loading, the steps before the game scene, and the developer
 * tools.
 */
#include "startup/Components.h"

#include "engine/scene/ComponentRegistry.h"
#include "startup/BackgroundController.h"
#include "startup/FirstSceneManager.h"
#include "startup/ResourceCheckManager.h"
#include "startup/ScreenShotCapturer.h"
#include "startup/SplashManager.h"
#include "startup/developer/BackUpDataPanel.h"
#include "startup/developer/ChangeBackUpDataManager.h"
#include "startup/developer/ChangeSaveDataManager.h"
#include "startup/developer/DebugTopManager.h"
#include "startup/developer/SaveDataPanel.h"
#include "startup/loading/GameLoadingManager.h"
#include "startup/prologue/PrologueManager.h"

namespace Vessil {

void RegisterStartupComponents(ComponentRegistry& registry) {
  // A new component of this layer needs its header included above and a place in one of these
  // lists.
  registry.Add<FirstSceneManager, SplashManager, GameLoadingManager, BackgroundController, ScreenShotCapturer>();
  registry.Add<PrologueManager, ResourceCheckManager>();
  registry.Add<DebugTopManager, ChangeSaveDataManager, SaveDataPanel, ChangeBackUpDataManager, BackUpDataPanel>();
}

}  // namespace Vessil
