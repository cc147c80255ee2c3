/*
 * Adds the tutorial's component types to the registry that the caller passes in.
 */
#include "engine/scene/ComponentRegistry.h"
#include "tutorial/TutorialManager.h"

namespace Vessil::MainGame::UI {

void RegisterTutorialComponents(ComponentRegistry& registry) {
  using namespace Tutorial;
  registry.Add<TutorialManager, GuideBox, Marker, Finger>();
}

}  // namespace Vessil::MainGame::UI
