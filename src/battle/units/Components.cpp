/*
 * Adds the battle's skeleton, figure, shot and unit components to the registry it is given.
 */
#include "battle/units/Components.h"

#include "battle/hits/ShootObject.h"
#include "battle/units/ComradeUnit.h"
#include "battle/units/EnemyComradeUnit.h"
#include "battle/units/EnemyUnit.h"
#include "battle/units/GuardianUnit.h"
#include "battle/units/HeroUnit.h"
#include "engine/scene/ComponentRegistry.h"

namespace Vessil::MainGame::Battle {

void RegisterUnitComponents(ComponentRegistry& registry) {
  registry.Add<BattleSkeletonAnimation, UnitFigure, ShootObject>();
  // `DependUnit` is only a shared base, so its two derived followers are listed instead.
  registry.Add<HeroUnit, ComradeUnit, GuardianUnit, EnemyUnit, EnemyComradeUnit>();
}

}  // namespace Vessil::MainGame::Battle
