/*
 * Copies an attacker's numbers and scales the attack from an untouched base.
 */
#include "battle/hits/AttackParameter.h"

namespace Vessil::MainGame::Battle {

AttackParameter::AttackParameter(NumeralEx value)
    : baseAttack(value), attack(value), criticalAttackRate(1), superCriticalAttackRate(1), bossDamageRate(1) {}

void AttackParameter::Initialize(const IAttackParameter& attacker) {
  attackRate = 1;
  baseAttack = attack = attacker.Attack();
  criticalRate = attacker.CriticalRate();
  criticalAttackRate = attacker.CriticalAttack();
  superCriticalRate = attacker.SuperCriticalRate();
  superCriticalAttackRate = attacker.SuperCriticalAttack();
  bossDamageRate = attacker.BossDamageRate();
  // A reused parameter would otherwise inflict its former effects.
  buffTypeList.clear();
}

void AttackParameter::SetAttackRate(NumeralEx rate) {
  attackRate = rate;
  // Starting from the base makes rates replace each other: base 100 at 2 and then 3 gives 300, not
  // 600.
  attack = baseAttack * rate;
}

}  // namespace Vessil::MainGame::Battle
