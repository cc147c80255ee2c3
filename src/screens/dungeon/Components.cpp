/*
 * Adds the dungeon screen's component classes to the registry that the caller passes in: the
 * manager and its content, the panels, and the dialogs with the skip animation. The panels have no
 * include of their own here; their declarations arrive through the headers below.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/dungeon/UIDungeonManager.h"
#include "screens/dungeon/dialogs/ChallengeDungeonRewardDialog.h"
#include "screens/dungeon/dialogs/DungeonJumpDialog.h"
#include "screens/dungeon/dialogs/DungeonSkipAnimation.h"
#include "screens/dungeon/dialogs/DungeonSkipCountDialog.h"
#include "screens/dungeon/dialogs/NormalDungeonRewardDialog.h"
#include "screens/dungeon/dialogs/PreviousLifeDungeonReward.h"

namespace Vessil::MainGame::UI {

void RegisterDungeonComponents(ComponentRegistry& registry) {
  registry.Add<UIDungeonManager, UIDungeonContent>();
  registry.Add<DungeonLevelSelectPanel, DungeonChallengePanel, PreviousLifeDungeonPanel>();
  registry.Add<DungeonDialog, NormalDungeonRewardDialog, ChallengeDungeonRewardDialog, PreviousLifeDungeonReward>();
  registry.Add<DungeonSkipCountDialog, DungeonSkipAnimation, DungeonJumpDialog>();
}

}  // namespace Vessil::MainGame::UI
