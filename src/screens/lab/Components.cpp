/*
 * Registers the lab's seven component types, split over two calls that add to the same registry.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/lab/UILabContent.h"

namespace Vessil::MainGame::UI {

void RegisterLabComponents(ComponentRegistry& registry) {
  registry.Add<UILabContent, ResearchSpecialMovePanel, ResearchButton>();
  registry.Add<ResearchDialog, ResearchItemStatus, ResearchPanel, ResearchAnimationDialog>();
}

}  // namespace Vessil::MainGame::UI
