#include "app/Components.h"

#include "battle/Components.h"
#include "core/MoveIndex.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/FontManager.h"
#include "engine/scene/ComponentRegistry.h"
#include "gamescene/MainGameManager.h"
#include "hub/Components.h"
#include "mainscreen/frame/Components.h"
#include "mainscreen/hud/Components.h"
#include "mainscreen/rewards/Components.h"
#include "mainscreen/summon/Components.h"
#include "platform/desktop/Components.h"
#include "screens/account/Components.h"
#include "screens/home/Components.h"
#include "services/Components.h"
#include "startup/Components.h"
#include "ui/Components.h"

namespace Vessil {

void RegisterGameComponents() {
  ComponentRegistry& registry = ComponentRegistry::I();
  registry.Add<UserCommonManager, FontManager, MoveIndex>();
  RegisterUiComponents(registry);
  RegisterServiceComponents(registry);
  MainGame::UI::RegisterFrameComponents(registry);
  RegisterStartupComponents(registry);
  RegisterDesktopComponents(registry);
  MainGame::RegisterBattleComponents(registry);
  MainGame::UI::RegisterRewardComponents(registry);
  MainGame::UI::RegisterSummonComponents(registry);
  MainGame::UI::RegisterHudComponents(registry);
  RegisterAccountComponents(registry);
  MainGame::UI::RegisterHomeComponents(registry);
  MainGame::UI::RegisterHubComponents(registry);
  registry.Add<MainGame::MainGameManager>();
}

}  // namespace Vessil
