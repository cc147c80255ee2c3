/*
 * Adds the hero screen's component types to the registry it is given, grouped into the status
 * manager with its contents, the level-up icons, and the hidden treasure views, dialog and
 * animations.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/hero/UIHeroStatusManager.h"

namespace Vessil::MainGame::UI {

void RegisterHeroComponents(ComponentRegistry& registry) {
  registry.Add<UIHeroStatusManager, UIWeaponArmorContent, UISpecialMoveContent, UITacticsContent>();
  registry.Add<SelectEquipLevelUpItemIcon, SelectEquipSpecialMoveItemIcon>();
  registry.Add<UIHiddenTreasureContent, HiddenTreasureGroupButton, HiddenTreasureMarks>();
  registry.Add<HiddenTreasureDialog, HiddenTreasureSelectEquipButton>();
  registry.Add<HiddenTreasureLimitBreakAnimation, HiddenTreasureReleaseAnimation>();
}

}  // namespace Vessil::MainGame::UI
