/*
 * Fills the one `ComponentRegistry` layer by layer, which has to happen before a template with
 * these components is instantiated, as `Game` does with its "Director" layout.
 */
#include "app/Components.h"

#include "battle/Components.h"
#include "core/MoveIndex.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/FontManager.h"
#include "engine/scene/ComponentRegistry.h"
#include "gamescene/MainGameManager.h"
#include "platform/desktop/Components.h"
#include "services/Components.h"
#include "startup/Components.h"
#include "ui/Components.h"

namespace Vessil {

void RegisterGameComponents() {
  ComponentRegistry& registry = ComponentRegistry::I();
  // `Game` looks for the first two in that layout right after this call.
  registry.Add<UserCommonManager, FontManager, MoveIndex>();
  RegisterUiComponents(registry);
  RegisterServiceComponents(registry);
  RegisterStartupComponents(registry);
  RegisterDesktopComponents(registry);
  MainGame::RegisterBattleComponents(registry);
  MainGame::UI::RegisterScreenComponents(registry);
  registry.Add<MainGame::MainGameManager>();
}

}  // namespace Vessil
