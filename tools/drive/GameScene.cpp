#include "drive/GameScene.h"

#include "drive/Arguments.h"
#include "engine/base/Handle.h"
#include "engine/scene/World.h"

namespace Drive {

using Vessil::MainGame::MainGameManager;

MainGameManager* FindScene() {
  // The search goes through every screen, which takes longer than a frame does.
  static Engine::Handle<MainGameManager> scene;
  if (!scene) scene = Engine::World::I().SceneRoot().GetComponentInChildren<MainGameManager>();
  return scene && scene->Stage() ? scene.Get() : nullptr;
}

MainGameManager& Scene() {
  if (!FindScene()) throw Failure("the game scene is not running; use start");
  return *FindScene();
}

}  // namespace Drive
