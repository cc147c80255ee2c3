/*
 * Adds the component types of the hero status, collection and sacred treasure contents to the
 * registry that the caller passes in, one group for each.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/portrait/UIHeroSubStatusManager.h"

namespace Vessil::MainGame::UI {

void RegisterPortraitComponents(ComponentRegistry& registry) {
  registry.Add<UIHeroSubStatusManager, UIHeroStatusContent, SpecialStatusPanel>();
  registry.Add<UICollectionContent, CollectionPanel, CollectionItemIcon, CollectionButton>();
  registry.Add<UISacredTreasureContent, SacredBoxOpenAnimationScroll, SacredBoxOpenAnimation>();
}

}  // namespace Vessil::MainGame::UI
