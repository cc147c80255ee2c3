/*
 * Gives the component registry the classes of the heads-up display, so that layouts can name them.
 * It creates none of them, and has to run before a layout that uses one is built. A new component
 * of this kind needs its header above and its class in one of the lists, which are grouped by
 * subject.
 */
#include "engine/scene/ComponentRegistry.h"
#include "mainscreen/hud/ads/AdVideoIcon.h"
#include "mainscreen/hud/ads/LimitedAdSkipIcon.h"
#include "mainscreen/hud/cans/CanningDialog.h"
#include "mainscreen/hud/cans/CanningPanel.h"
#include "mainscreen/hud/defeat/HeroDeadAnimation.h"
#include "mainscreen/hud/delivery/DeliveryItemBox.h"
#include "mainscreen/hud/delivery/DeliveryItemDialog.h"
#include "mainscreen/hud/hero/HeroLevelPanel.h"
#include "mainscreen/hud/hero/UICombatPoint.h"
#include "mainscreen/hud/login/LoginBonusDialog.h"
#include "mainscreen/hud/login/LoginBonusPanel.h"
#include "mainscreen/hud/mission/MissionButton.h"
#include "mainscreen/hud/moves/SpecialMoveButton.h"
#include "mainscreen/hud/moves/SpecialMoveButtonController.h"
#include "mainscreen/hud/offline/OfflineRewardDialog.h"
#include "mainscreen/hud/speed/GameSpeedUpAnimation.h"
#include "mainscreen/hud/speed/SpeedUpButton.h"
#include "mainscreen/hud/stage/BattleBossAppearanceDirection.h"
#include "mainscreen/hud/stage/StageFade.h"
#include "mainscreen/hud/stage/StageGauge.h"
#include "mainscreen/hud/status/BattleStatusPanel.h"
#include "mainscreen/hud/status/ComradeEvolutionBattleStatus.h"
#include "mainscreen/hud/status/DungeonBattleStatus.h"
#include "mainscreen/hud/status/NormalBattleStatus.h"
#include "mainscreen/hud/status/RankingBattleStatus.h"

namespace Vessil::MainGame::UI {

void RegisterHudComponents(ComponentRegistry& registry) {
  registry.Add<StageFade, StageGauge, BattleBossAppearanceDirection, HeroDeadAnimation>();
  // The panel is registered together with the four kinds of battle status, since each is a
  // component of its own.
  registry.Add<BattleStatusPanel, NormalBattleStatus, ComradeEvolutionBattleStatus, DungeonBattleStatus,
               RankingBattleStatus>();
  registry.Add<UICombatPoint, HeroLevelPanel, SpeedUpButton, GameSpeedUpAnimation, MissionButton>();
  registry.Add<SpecialMoveButton, SpecialMoveButtonController, AdVideoIcon, LimitedAdSkipIcon>();
  // Dialogs come with the parts they are built from: the canning dialog, for one, takes three
  // CanningPanel fields from its layout, so that class must be known as well.
  registry.Add<CanningDialog, CanningPanel, DeliveryItemBox, DeliveryItemDialog, OfflineRewardDialog, LoginBonusDialog,
               LoginBonusPanel>();
}

}  // namespace Vessil::MainGame::UI
