/*
 * Enters the battle's component types in the registry that it is given, and passes the same
 * registry on to the units and the special moves, which add their own.
 */
#include "battle/Components.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtility.h"
#include "battle/field/FieldManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/objects/DropItemObject.h"
#include "battle/objects/EffectManager.h"
#include "battle/objects/SacredTreasureBoxObjectManager.h"
#include "battle/objects/ShootObjectManager.h"
#include "battle/overlay/BattleUIManager.h"
#include "battle/overlay/DamageUIManager.h"
#include "battle/overlay/HitPointGaugeManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/specialmoves/SpecialMoveTable.h"
#include "battle/units/Components.h"
#include "engine/scene/ComponentRegistry.h"

namespace Vessil::MainGame::Battle {

// A component that a layout is to name has to be added here or in one of the two functions called
// at the end. `BattleTimeManager` is left out because it is a member of `BattleUtility`, not a
// component on a node.
void RegisterBattleComponents(ComponentRegistry& registry) {
  registry.Add<BattleManager, BattleUtility, FieldManager, MoveCamera, AllyUnitManager, EnemyUnitManager>();
  registry.Add<BattleObjectManager, ShootObjectManager, DropItemObject, EffectManager, EffectObject>();
  registry.Add<SacredTreasureBoxObjectManager, SacredTreasureBoxObject>();
  registry.Add<BattleUIManager, DamageUIManager, DamageUI, HitPointGaugeManager, HitPointGauge>();
  RegisterUnitComponents(registry);
  RegisterSpecialMoveComponents(registry);
}

}  // namespace Vessil::MainGame::Battle
