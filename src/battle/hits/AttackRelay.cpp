/*
 * Draws avoidance, critical and super critical in turn, then multiplies the attack by the factors
 * that apply and keeps the result for the getters.
 */
#include "battle/hits/AttackRelay.h"

#include "battle/hits/buffs/BuffManager.h"
#include "battle/units/parameters/SoldierParameterBase.h"
#include "core/utility/RandomEx.h"

namespace Vessil::MainGame::Battle {

NumeralEx AttackRelay::GetDamage(const SoldierParameterBase& defender, const BuffManager& defenderEffects) {
  isAvoidance = RandomEx::Lottery(defender.Avoidance());
  isCritical = !isAvoidance && RandomEx::Lottery(attackParameter->CriticalRate());
  isSuperCritical = isCritical && RandomEx::Lottery(attackParameter->SuperCriticalRate());
  if (isAvoidance) return damage = 0;

  damage = attackParameter->Attack();
  if (isCritical) damage *= attackParameter->CriticalAttack();
  if (isSuperCritical) damage *= attackParameter->SuperCriticalAttack();
  damage *= defenderEffects.GetSuffDamageRate();
  if (defender.IsBoss()) damage *= attackParameter->BossDamageRate();
  // An attack of 100 with a critical of 2 against a defence of 0.25 gives 150.
  damage *= 1 - defender.DefenceRate();
  damage.Flooring();
  // A fraction floored to 0, or a defence of 1 or more, still costs 1.
  if (damage <= 0) damage = 1;
  return damage;
}

}  // namespace Vessil::MainGame::Battle
