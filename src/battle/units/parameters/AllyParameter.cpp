/*
 * Reads an ally's critical and boss damage figures from the hero's status entries.
 */
#include "battle/units/parameters/AllyParameter.h"

#include "rules/hero/HeroStatusController.h"

namespace Vessil::MainGame::Battle {

// Must run before the getters, which follow these pointers without a check. No values are copied,
// so the entries have to outlive this parameter.
void AllyParameter::Initialize(const HeroStatusController& hero) {
  criticalRateStatus = &hero.GetLevelUpData(HeroStatusType::CriticalRate);
  criticalAttackStatus = &hero.GetLevelUpData(HeroStatusType::CriticalAttack);
  superCriticalRateStatus = &hero.GetLevelUpData(HeroStatusType::SuperCriticalRate);
  superCriticalAttackStatus = &hero.GetLevelUpData(HeroStatusType::SuperCriticalAttack);
  bossDamageStatus = &hero.GetNormalData(HeroStatusType::BossDamage);
  SetHitPointRate(1);
}

// The two chances are stored in percent, so 25 becomes 0.25. The attack and boss damage figures
// are passed on as they stand.
float AllyParameter::CriticalRate() const { return criticalRateStatus->FloatValue() / 100; }
NumeralEx AllyParameter::CriticalAttack() const { return criticalAttackStatus->Value(); }
float AllyParameter::SuperCriticalRate() const { return superCriticalRateStatus->FloatValue() / 100; }
NumeralEx AllyParameter::SuperCriticalAttack() const { return superCriticalAttackStatus->Value(); }
NumeralEx AllyParameter::BossDamageRate() const { return bossDamageStatus->Value(); }

}  // namespace Vessil::MainGame::Battle
