/*
 * Enters the component types that make up the ranking battle lobby in the registry it is given:
 * the lobby itself, its player list, and its class, result and shop dialogs with their widgets.
 * All come through the lobby's one header.
 */
#include "engine/scene/ComponentRegistry.h"
#include "ranking/RankingBattleDialog.h"

namespace Vessil::MainGame::UI {

void RegisterRankingComponents(ComponentRegistry& registry) {
  registry.Add<RankingBattleDialog, RankingBattleStartButton, RankingBattleScroll, RankingBattleUserContent>();
  registry.Add<RankingBattleClassChangeDialog, RankingBattleScoreDialog>();
  registry.Add<RankingBattleClassScrollDialog, RankingBattleClassScroll, RankingBattleClassPanel>();
  registry.Add<RankingBattleSelectOtherClassDialog, RankingBattleSelectOtherClassScroll>();
  registry.Add<RankingBattleSelectClassButton>();
  registry.Add<RankingBattleShopDialog, RankingBattleShopScroll, RankingBattleShopPanel, RankingBattleDopingPanel>();
}

}  // namespace Vessil::MainGame::UI
