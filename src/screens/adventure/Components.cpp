/*
 * Adds the adventure screen's component types to the registry it is handed, grouped by the part of
 * the screen they serve; a new type belongs in these lists.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/adventure/UIAdventureContent.h"

namespace Vessil::MainGame::UI {

void RegisterAdventureComponents(ComponentRegistry& registry) {
  registry.Add<UIAdventureContent, AdventureCarousel, AdventurePanel, AdventureMember, AdventureCounter>();
  registry.Add<AdventureComradeSelectDialog, AdventureComradeSelectButton>();
  registry.Add<AdventureAllSelectDialog, AdventureAllSelectButton>();
  registry.Add<AdventureAnimation, AdventureDepartureScene, AdventureRunner, AdventureNewAreaScene>();
}

}  // namespace Vessil::MainGame::UI
