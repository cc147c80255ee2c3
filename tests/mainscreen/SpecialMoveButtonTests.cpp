/*
 * Follows one special move slot from locked to equipped, fired and emptied again, with the button
 * column and a real battle sharing the player's move status. The test changes slots through that
 * status and reads the outcome from the battle's action controller and from what is visible.
 */
#include "battle/BattleManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "battle/specialmoves/controllers/EquipSpecialMoveActionController.h"
#include "data/release/MainGameDefine.h"
#include "engine/templates/Templates.h"
#include "engine/widgets/Image.h"
#include "mainscreen/hud/moves/SpecialMoveButtonController.h"
#include "rules/PlayerControllers.h"
#include "support/PlayerFixture.h"

namespace Vessil::MainGame::UI {
namespace {

class SpecialMoveButtons : public Testing::PlayerFixture {};

TEST_F(SpecialMoveButtons, FollowTheSlotsAndFireAReadyMove) {
  Boot();
  auto& battle = Place<BattleManager>("battle/Battle");
  const Reference<bool> yes([] { return true; });
  battle.Initialize(*player, yes, yes, {});
  SpecialMoveStatusController& moves = player->SpecialMoveStatusController();
  BattleSpecialMoveManager& battleMoves = battle.SpecialMoveManager();
  Place<SpecialMoveButtonController>("SpecialMoveButtons").Initialize(moves, battleMoves);
  EXPECT_FALSE(Visible("moveButton"));

  Tap("lockButton");
  EXPECT_TRUE(Shows("24"));

  const int id = moves.SpecialMoveStatusDataList().front()->Id();
  // The move must be owned before it is equipped, and auto is off so that only a tap can fire it.
  Give(id);
  moves.SetAuto(false);
  moves.AddEquipmentId(id, 0);
  EquipSpecialMoveActionController& move = *battleMoves.EquipSpecialMoveActionControllerList().front();
  // Half a cooldown is not enough, so this tap must be ignored; after Reflesh the same tap fires
  // the move.
  move.AddCoolTimeAmount(0.5f);
  Tap("moveButton");
  EXPECT_FALSE(move.IsAction());
  Shot("moves");

  battleMoves.Reflesh();
  engine.Step();
  Tap("moveButton");
  EXPECT_TRUE(move.IsAction());
  EXPECT_GT(Visible("attackGaugeImage")->GetComponent<Image>()->FillAmount(), 0);

  moves.RemoveEquipmentId(id);
  EXPECT_FALSE(Visible("moveButton"));
}

}  // namespace
}  // namespace Vessil::MainGame::UI
