#include "startup/Components.h"

#include "engine/scene/ComponentRegistry.h"
#include "startup/BackgroundController.h"
#include "startup/FirstSceneManager.h"
#include "startup/ResourceCheckManager.h"
#include "startup/SplashManager.h"
#include "startup/loading/GameLoadingManager.h"
#include "startup/prologue/PrologueManager.h"

namespace Vessil {

void RegisterStartupComponents(ComponentRegistry& registry) {
  registry.Add<FirstSceneManager, SplashManager, GameLoadingManager, BackgroundController>();
  registry.Add<PrologueManager, ResourceCheckManager>();
}

}  // namespace Vessil
