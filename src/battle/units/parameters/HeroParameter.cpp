/*
 * Looks up each of the hero's statuses once and then reads its value at each call, so a level-up
 * in battle counts without another Initialize.
 */
#include "battle/units/parameters/HeroParameter.h"

#include "rules/hero/HeroStatusController.h"

namespace Vessil::MainGame::Battle {

void HeroParameter::Initialize(const HeroStatusController& hero) {
  // Only addresses are kept, so the status objects must stay where they are for as long as this
  // object is used.
  maxHitPointStatus = &hero.GetLevelUpData(HeroStatusType::HitPoint);
  hitPointRecoveryStatus = &hero.GetLevelUpData(HeroStatusType::HitPointRecovery);
  attackStatus = &hero.GetLevelUpData(HeroStatusType::Attack);
  attackSpeedStatus = &hero.GetLevelUpData(HeroStatusType::AttackSpeed);
  moveSpeedStatus = &hero.GetNormalData(HeroStatusType::MoveSpeed);
  attackRangeStatus = &hero.GetNormalData(HeroStatusType::AttackRange);
  normalDamageStatus = &hero.GetNormalData(HeroStatusType::NormalAttack);
  defenceStatus = &hero.GetNormalData(HeroStatusType::Defence);
  // Comes last, so that MaxHitPoint() already has its status when the base fills the hit points.
  AllyParameter::Initialize(hero);
}

NumeralEx HeroParameter::MaxHitPoint() const { return maxHitPointStatus->Value(); }
NumeralEx HeroParameter::HitPointRecovery() const { return hitPointRecoveryStatus->Value(); }
NumeralEx HeroParameter::Attack() const { return attackStatus->Value(); }
float HeroParameter::AttackSpeed() const { return attackSpeedStatus->FloatValue(); }
float HeroParameter::AttackRange() const { return attackRangeStatus->FloatValue(); }
// The status holds the share of damage that gets through, while callers expect the share taken
// away: 0.75 becomes 0.25.
float HeroParameter::DefenceRate() const { return 1 - defenceStatus->FloatValue(); }
float HeroParameter::MoveSpeed() const { return moveSpeedStatus->FloatValue(); }
NumeralEx HeroParameter::NormalAttackDamageRate() const { return normalDamageStatus->Value(); }

}  // namespace Vessil::MainGame::Battle
