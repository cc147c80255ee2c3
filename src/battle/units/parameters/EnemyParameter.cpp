/*
 * Turns an enemy's row and the factors of its wave into whole hit points and attack, ready for a
 * fight.
 */
#include "battle/units/parameters/EnemyParameter.h"

namespace Vessil::MainGame::Battle {

void EnemyParameter::Initialize(NumeralEx hitPointFactor, NumeralEx attackFactor, EnemyGrade enemyGrade,
                                EnemyType enemyType) {
  SetStatus(hitPointFactor, attackFactor);
  defenceRate = 0;
  grade = enemyGrade;
  type = enemyType;
  // SetStatus leaves the share as it was, so an object that is used again needs this to start
  // full.
  SetHitPointRate(1);
}

void EnemyParameter::SetStatus(NumeralEx hitPointFactor, NumeralEx attackFactor) {
  maxHitPoint = NumeralEx::Ceil(enemyMasterData->MaxHitPoint * hitPointFactor);
  attack = NumeralEx::Ceil(enemyMasterData->Attack * attackFactor);
}

}  // namespace Vessil::MainGame::Battle
