/*
 * Turns a rate into the value of a fixed status and raises the change event only when the result
 * differs from the stored value.
 */
#include "rules/hero/HeroNormalStatusData.h"

namespace Vessil::MainGame::Data {
namespace {

NumeralEx ValueAt(HeroStatusType type, NumeralEx rate) {
  switch (type) {
    // A rate of 0.02 would give 25 * 0.02 = 0.5, which is held at 1.
    case HeroStatusType::AttackRange: return NumeralEx::Max(HeroNormalStatusData::AttackRange * rate, 1);
    case HeroStatusType::MoveSpeed: return NumeralEx::Max(HeroNormalStatusData::MoveSpeed * rate, 1);
    case HeroStatusType::BossDamage: return NumeralEx::Max(rate, 1);
    case HeroStatusType::NormalAttack:
    case HeroStatusType::SpecialMoveDamage: return NumeralEx::Max(rate, 0);
    default: return rate;
  }
}

}  // namespace

void HeroNormalStatusData::SetValueRate(NumeralEx rate) {
  const NumeralEx rated = ValueAt(type, rate);
  if (rated == value) return;
  value = rated;
  OnChangeValue.Raise();
}

}  // namespace Vessil::MainGame::Data
