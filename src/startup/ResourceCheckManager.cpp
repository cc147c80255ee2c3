/*
 * Registers what the game scene needs, says what follows, and starts the load.
 */
#include "startup/ResourceCheckManager.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "ui/screen/SceneManager.h"

namespace Vessil {

void ResourceCheckManager::Started() {
  ResourceManager& resource = Director::I().Resource();
  resource.GameNecessaryResourceRegister();
  // Set before StartLoad, so that even a load that finishes at once finds its callback.
  resource.SetCompleteAll(Guard(this, [] { Director::I().Scene().AsyncLoadScene(SceneName::GameScene); }));
  resource.StartLoad();
}

}  // namespace Vessil
